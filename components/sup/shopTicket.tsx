import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { ShopItemId } from "@/lib/challenge/rewardRules";
import { SHOP_CARDS, supShort, usesLeft } from "@/lib/sup/shop";
import type { ShopItem } from "@/lib/sup/types";
import type { ShopState } from "@/lib/sup/useShop";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { FitText } from "@/ui/fitText";
import { Pressable } from "@/ui/pressable";
import { Note, Paragraph } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

const STUB_WIDTH = 88;
const NOTCH = 14;

type TicketProps = {
  item: ShopItem & { id: ShopItemId };
  state: ShopState;
  /** The card whose purchase is running. */
  pending: ShopItemId | null;
  onBuy(): void;
};

export function ShopTicket(props: TicketProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { accentSoft, accentInk: color, accentLine } = useRevozTone();
  const { item } = props;
  const { icon, title, body, page } = SHOP_CARDS[item.id];
  return (
    <View>
      <View style={styles.ticket}>
        <View style={[styles.stub, { backgroundColor: accentSoft }]}>
          <AppIcon color={color} name={icon} size={24} />
          <FitText style={[styles.price, { color }]} text={String(item.price)} />
          <Text style={[Type.microStrong, { color }]}>SUP</Text>
        </View>
        <View style={styles.main}>
          <Pressable
            accessibilityHint={t("supCardDetails")}
            accessibilityLabel={t(title)}
            accessibilityRole="link"
            onPress={() => open(page)}
            style={styles.link}
          >
            <View style={styles.row}>
              <Paragraph style={styles.title}>{t(title)}</Paragraph>
              <AppIcon name="forward" size={16} />
            </View>
            <Note>{t(body, { value0: item.monthlyLimit ?? 0 })}</Note>
          </Pressable>
          <Status {...props} />
          <Actions {...props} />
        </View>
      </View>
      <View style={styles.tear}>
        <View style={[styles.dashes, { borderColor: accentLine }]} />
      </View>
      <View style={[styles.notch, { top: -NOTCH / 2 }]} />
      <View style={[styles.notch, { bottom: -NOTCH / 2 }]} />
    </View>
  );
}

function Status({ item, state: { shop, failed } }: TicketProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  if (!shop) return failed && <Note>{t("networkError")}</Note>;
  const left = usesLeft(item);
  const short = supShort(item, shop);
  return (
    <Note style={Type.captionStrong}>
      {t("supCardOwned", { value0: item.owned })}
      {left !== null && ` · ${t("supCardLeftThisMonth", { value0: left })}`}
      {short > 0 && <Text style={styles.short}> · {t("supCardShort", { value0: short })}</Text>}
    </Note>
  );
}

function Actions({ item, state: { token, shop, failed }, pending, onBuy }: TicketProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { title, page } = SHOP_CARDS[item.id];
  const short = supShort(item, shop);
  const look = { size: "compact", style: styles.action } as const;
  return (
    <View style={styles.row}>
      {item.owned > 0 && (
        <Button
          {...look}
          accessibilityLabel={`${t("supCardUse")} ${t(title)}`}
          label={t("supCardUse")}
          onPress={() => open(page)}
          variant="secondary"
        />
      )}
      {token ? (
        <Button
          {...look}
          accessibilityHint={short > 0 ? t("supCardShort", { value0: short }) : undefined}
          accessibilityLabel={`${t(title)}, ${t("supCardBuy", { value0: item.price })}`}
          disabled={!shop || pending !== null || short > 0}
          label={t("supCardGet")}
          loading={pending === item.id || (!shop && !failed)}
          onPress={onBuy}
        />
      ) : (
        <Button {...look} label={t("supCardSignIn")} onPress={() => open("/login")} variant="secondary" />
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    ticket: {
      flexDirection: "row",
      overflow: "hidden",
      borderRadius: 22,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: palette.line,
      backgroundColor: palette.card,
    },
    stub: { width: STUB_WIDTH, alignItems: "center", justifyContent: "center", gap: 2, padding: 8 },
    price: { ...Type.heading, fontVariant: ["tabular-nums"] },
    // iOS dashes only a border that goes all round, so the tear is one side of a box, with the rest cut off.
    tear: { position: "absolute", top: 11, bottom: 11, left: STUB_WIDTH, width: 1.5, overflow: "hidden" },
    dashes: { flex: 1, width: 8, borderWidth: 1.5, borderStyle: "dashed" },
    notch: {
      position: "absolute",
      left: STUB_WIDTH - NOTCH / 2 + 0.75,
      width: NOTCH,
      height: NOTCH,
      borderRadius: NOTCH / 2,
      backgroundColor: palette.bg,
    },
    main: { flex: 1, gap: 10, padding: 14 },
    link: { gap: 4 },
    row: { flexDirection: "row", alignItems: "center", gap: 8 },
    title: { ...Type.bodyStrong, flex: 1, minWidth: 0 },
    short: { color: palette.error },
    action: { flex: 1 },
  });
