import { ActivityIndicator, StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { open } from "@/lib/app/navigation";
import { balanceFontSize, signedSup } from "@/lib/sup/ledger";
import { useSupSummary } from "@/lib/sup/supSummary";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { GlassCard, GlassInk } from "@/ui/glass";
import { spokenAs } from "@/ui/spoken";
import { Paragraph } from "@/ui/text";
import { SurfaceAppearance } from "@/ui/theme";
import { HomeRevoz, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { SUP_COIN } from "./ledgerSources";

export function BalanceCard() {
  const { t } = useI18n();
  const signedIn = useSignedIn();
  return (
    <SurfaceAppearance surface="night">
      <GlassCard padding={20} radius={24} style={styles.card} tone="dark">
        <View style={styles.row}>
          <AppIcon name={SUP_COIN} selected size={20} />
          <Text style={styles.kicker}>{t("supWalletBalance")}</Text>
        </View>
        {signedIn ? (
          <Balance />
        ) : (
          <>
            <Paragraph>{t("supWalletGuest")}</Paragraph>
            <Button label={t("signInDetails")} onPress={() => open("/login")} size="compact" />
          </>
        )}
      </GlassCard>
    </SurfaceAppearance>
  );
}

function Balance() {
  const i18n = useI18n();
  const { t, formatNumber } = i18n;
  const { data, error, loading, refresh } = useSupSummary();
  const figure = data ? formatNumber(data.balance) : "—";
  const fontSize = balanceFontSize(figure);
  const week = data?.weekBalance ?? 0;
  return (
    <>
      <View
        {...spokenAs(data ? t("supWalletBalanceA11y", { value0: figure }) : t("supWalletBalance"))}
        style={styles.amount}
      >
        {!data && loading ? (
          <ActivityIndicator color={RevozGold.gold} style={styles.spinner} />
        ) : (
          <Text numberOfLines={1} style={[styles.figure, { fontSize, lineHeight: fontSize * 1.15 }]}>
            {figure}
          </Text>
        )}
        <Text style={styles.unit}>SUP</Text>
      </View>
      {week !== 0 && (
        <Tag
          fill={HomeRevoz.soft}
          ink={week < 0 ? GlassInk.dark.muted : RevozGold.gold}
          label={t("supWalletWeek", { value0: signedSup(week, i18n) })}
          style={styles.week}
        />
      )}
      {!data && error && !loading && (
        <View style={styles.row}>
          <Text accessibilityRole="alert" style={styles.error}>
            {t(error)}
          </Text>
          <Button label={t("tryAgain")} onPress={refresh} size="compact" variant="secondary" />
        </View>
      )}
      <Button label={t("supWalletEarn")} onPress={() => open("/quests")} size="compact" style={styles.earn} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  kicker: { ...Type.captionStrong, color: GlassInk.dark.muted },
  amount: { flexDirection: "row", alignItems: "baseline", gap: 8 },
  spinner: { height: 53 },
  figure: { ...Type.figure, flexShrink: 1, color: RevozGold.gold },
  unit: { ...Type.subheading, color: GlassInk.dark.muted },
  week: { alignSelf: "flex-start" },
  error: { ...Type.caption, flex: 1, color: GlassInk.dark.muted },
  earn: { alignSelf: "stretch", marginTop: 6 },
});
