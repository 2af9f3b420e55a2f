import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { memberOf } from "@/lib/dorm/rules";
import type { Dorm, DormNightCard } from "@/lib/dorm/types";
import { isDormCardCaption } from "@/lib/dorm/vocabulary";
import { captionText, figures } from "@/lib/dorm/wording";
import { Pressable } from "@/ui/pressable";
import { Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";

import { DormAvatar, DormCard, DormHeading } from "./dormKit";
import { useRowStyles } from "./rowStyles";

type NightCardsProps = {
  dorm: Dorm;
  busy: boolean;
  onCheer: (card: DormNightCard) => void;
  onRemove: (card: DormNightCard) => void;
};

export function NightCards(props: NightCardsProps) {
  const { t } = useI18n();
  const { cards } = props.dorm;
  if (!cards.some(({ caption }) => isDormCardCaption(caption))) return null;
  return (
    <DormCard>
      <DormHeading meta={t("dmxCardsMeta")} title={t("dmxCardsTitle")} />
      {cards.map((card) => (
        <NightCard key={card.id} {...props} card={card} />
      ))}
    </DormCard>
  );
}

function NightCard({ card, dorm, busy, onCheer, onRemove }: NightCardsProps & { card: DormNightCard }) {
  const i18n = useI18n();
  const { t, formatTime } = i18n;
  const rows = useRowStyles();
  const { brand, textMuted } = usePalette();
  if (!isDormCardCaption(card.caption)) return null;
  const disabled = busy || (!card.you && dorm.you.cheersLeft <= 0);
  return (
    <View style={rows.item}>
      <View style={rows.row}>
        <DormAvatar member={memberOf(dorm, card.from)} size={28} />
        <Text numberOfLines={1} style={[rows.strong, rows.grow]}>
          {t("dmxCardWho", { value0: card.fromName })}
        </Text>
        <Text style={rows.small}>{formatTime(new Date(card.at))}</Text>
      </View>
      <Text style={rows.name}>{captionText(i18n, card.caption)}</Text>
      <Note>{t("dmxCardCounts", figures(i18n, card.snore, card.talk, card.cough))}</Note>
      <Pressable
        accessibilityRole="button"
        disabled={disabled}
        hitSlop={8}
        onPress={() => (card.you ? onRemove(card) : onCheer(card))}
        style={[styles.action, disabled && styles.disabled]}
      >
        <Text style={[rows.strong, { color: card.you ? textMuted : brand }]}>
          {t(card.you ? "dmxCardRemove" : "dmxCardCheer")}
        </Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  action: { alignSelf: "flex-start", paddingVertical: 5 },
  disabled: { opacity: 0.45 },
});
