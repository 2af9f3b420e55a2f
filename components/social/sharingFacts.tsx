import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { SUP_REWARDS } from "@/lib/challenge/rewardRules";
import { ThemeGlass } from "@/ui/glass";
import { Note, Subheading } from "@/ui/text";

import { MarkedLine } from "./markedLine";

/** What sharing brings, what it shows, and what it never shows. */
export function SharingFacts({ publicMethods }: { publicMethods: boolean }) {
  const { t } = useI18n();
  return (
    <>
      <ThemeGlass style={styles.card}>
        <Subheading>{t("socialPerksTitle")}</Subheading>
        <MarkedLine mark="🧾" text={t("socialPerkRecipes")} />
        <MarkedLine mark="⬆️" text={t("socialPerkRanking")} />
        <MarkedLine mark="🪙" text={t("socialPerkSup", { value0: SUP_REWARDS.public_profile })} />
      </ThemeGlass>
      <ThemeGlass style={styles.card}>
        <Subheading>{t("socialSharedTitle")}</Subheading>
        <MarkedLine mark="✓" text={t("socialSharedName")} />
        <MarkedLine mark="✓" text={t("socialSharedScores")} />
        {publicMethods && <MarkedLine mark="✓" text={t("socialSharedMethods")} />}
        <Subheading style={styles.second}>{t("socialNeverSharedTitle")}</Subheading>
        <MarkedLine mark="✕" text={t("socialNeverShared")} />
      </ThemeGlass>
      <Note>{t("socialSharingNote")}</Note>
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 8 }, second: { marginTop: 8 } });
