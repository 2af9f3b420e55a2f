import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { ShopItemId } from "@/lib/challenge/rewardRules";
import { catalogItem, SHOP_CARDS } from "@/lib/sup/shop";
import { AppIcon } from "@/ui/appIcon";
import { ThemeGlass } from "@/ui/glass";
import { Page } from "@/ui/page";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

export function CardPage({ id, children }: { id: ShopItemId; children: ReactNode }) {
  const { t } = useI18n();
  return (
    <Page gap={20} title={t(SHOP_CARDS[id].title)}>
      {children}
    </Page>
  );
}

export function CardHero({ id, owned, note }: { id: ShopItemId; owned: number | null; note: string | null }) {
  const { t } = useI18n();
  const { accentSoft, accentInk } = useRevozTone();
  const { icon, body } = SHOP_CARDS[id];
  return (
    <ThemeGlass radius={22} style={styles.hero}>
      <View style={[styles.tile, { backgroundColor: accentSoft }]}>
        <AppIcon color={accentInk} name={icon} size={28} />
      </View>
      <View style={styles.heroWords}>
        <Paragraph>{t(body, { value0: catalogItem(id).monthlyLimit ?? 0 })}</Paragraph>
        {owned !== null && (
          <Note>
            <Text style={[Type.captionStrong, { color: accentInk }]}>{t("supCardOwned", { value0: owned })}</Text>
            {note ? ` · ${note}` : null}
          </Note>
        )}
      </View>
    </ThemeGlass>
  );
}

export function CardSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <Subheading>{title}</Subheading>
      {children}
    </View>
  );
}

export function CardRules({ rules }: { rules: readonly string[] }) {
  const { t } = useI18n();
  return (
    <CardSection title={t("supCardRules")}>
      <ThemeGlass radius={22} style={styles.section}>
        {rules.map((rule) => (
          <View key={rule} style={styles.line}>
            <AppIcon name="check" size={16} style={styles.mark} />
            <Note style={styles.words}>{rule}</Note>
          </View>
        ))}
      </ThemeGlass>
    </CardSection>
  );
}

export function CardNote({ text, tone = "muted" }: { text: string; tone?: "muted" | "warn" }) {
  const { error } = usePalette();
  return (
    <View style={styles.line}>
      <AppIcon name="info" size={16} style={styles.mark} />
      <Note style={[styles.words, tone === "warn" && { color: error }]}>{text}</Note>
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { flexDirection: "row", alignItems: "center", gap: 14 },
  tile: { width: 56, height: 56, borderRadius: 18, alignItems: "center", justifyContent: "center" },
  heroWords: { flex: 1, gap: 6 },
  section: { gap: 10 },
  line: { flexDirection: "row", alignItems: "flex-start", gap: 8 },
  mark: { marginTop: 1 },
  words: { flex: 1 },
});
