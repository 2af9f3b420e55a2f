import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { QuestAction, QuestPeriod, QuestRow } from "@/lib/sup/questRows";
import { trackUsageEvent } from "@/lib/usage/usageEvents";
import { Button } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { ProgressBar } from "@/ui/progressBar";
import { Note, Paragraph } from "@/ui/text";
import { TickMark } from "@/ui/tick";
import { useRevozTone } from "@/ui/tones";
import { Type, TypeSize } from "@/ui/type";

import { SupChip } from "./supChip";

export function QuestCard({ row, period }: { row: QuestRow; period: QuestPeriod }) {
  const { t } = useI18n();
  const { tick, onTick, accentSoft } = useRevozTone();
  const { done, action, progress } = row;
  const title = t(row.title);

  const start = ({ href }: QuestAction) => {
    void trackUsageEvent({ name: "quest", quest: row.id, period, result: "started" });
    open(href);
  };

  return (
    <ThemeGlass padding={14} radius={22} style={[styles.card, done && styles.faded]}>
      <TickMark checked={done} fill={tick} ink={onTick} size={46} style={{ backgroundColor: accentSoft }}>
        <Text aria-hidden style={styles.emoji}>
          {row.emoji}
        </Text>
      </TickMark>
      <View style={styles.words}>
        <Paragraph numberOfLines={2} style={Type.bodyStrong}>
          {title}
        </Paragraph>
        <Note numberOfLines={2}>{t(row.body, row.values ?? {})}</Note>
        {progress && !done && <QuestBar {...progress} label={title} />}
        <View style={styles.foot}>
          <SupChip amount={row.amount} style={[styles.centred, done && styles.dimmed]} />
          {done && <Tag label={t("questCompleted")} style={styles.centred} />}
          {!done && action && (
            <Button
              accessibilityLabel={`${t(action.label)}, ${title}`}
              label={t(action.label)}
              onPress={() => start(action)}
              size="compact"
            />
          )}
        </View>
      </View>
    </ThemeGlass>
  );
}

function QuestBar({ value, goal, label }: { value: number; goal: number; label: string }) {
  return (
    <View
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      accessible
      aria-valuemax={goal}
      aria-valuemin={0}
      aria-valuenow={value}
      style={styles.bar}
    >
      <ProgressBar progress={value / goal} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "flex-start", gap: 12 },
  faded: { opacity: 0.85 },
  emoji: { fontSize: TypeSize.heading },
  words: { flex: 1, gap: 3 },
  foot: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 8, marginTop: 3 },
  centred: { alignSelf: "center" },
  dimmed: { opacity: 0.6 },
  bar: { marginVertical: 3 },
});
