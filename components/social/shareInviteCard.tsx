import { useState } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { SUP_REWARDS } from "@/lib/challenge/rewardRules";
import type { ShareMoment } from "@/lib/social/shareMoments";
import { useShareInvite } from "@/lib/social/useShareInvite";
import { Button } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";
import { Toggle } from "@/ui/listRow";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { Type } from "@/ui/type";

import { MarkedLine } from "./markedLine";

const TITLES: Record<ShareMoment, TranslationKey> = {
  best: "shareInviteBest",
  streak: "shareInviteStreak",
  recipe: "shareInviteRecipe",
  adopted: "shareInviteAdopted",
  top: "shareInviteTop",
};

export function ShareInviteCard({ moment, style }: { moment: ShareMoment | null; style?: StyleProp<ViewStyle> }) {
  const { t } = useI18n();
  const { visible, busy, accept, decline } = useShareInvite(moment);
  const [methods, setMethods] = useState(true);
  if (!visible || !moment) return null;
  return (
    <ThemeGlass style={[styles.card, style]}>
      <Subheading>{t(TITLES[moment])}</Subheading>
      <Note>{t("shareInviteWhy", { value0: SUP_REWARDS.public_profile })}</Note>
      <Paragraph style={Type.captionStrong}>{t("shareInvitePreview")}</Paragraph>
      <MarkedLine mark="✓" text={t("socialSharedName")} />
      <MarkedLine mark="✓" text={t("socialSharedScores")} />
      <MarkedLine mark={methods ? "✓" : "–"} text={t("socialSharedMethods")}>
        <Toggle label={t("socialSharedMethods")} onChange={setMethods} value={methods} />
      </MarkedLine>
      <MarkedLine mark="✕" text={t("socialNeverShared")} />
      <Button disabled={busy} label={t("shareInviteYes")} onPress={() => void accept(methods)} size="compact" />
      <Button hitSlop={8} label={t("shareInviteLater")} onPress={decline} style={styles.later} variant="text" />
    </ThemeGlass>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6, paddingBottom: 4 },
  later: { alignSelf: "center" },
});
