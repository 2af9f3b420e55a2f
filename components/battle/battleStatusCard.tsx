import { StyleSheet, Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { useBattleSignupLabel } from "@/lib/features/launchTexts";
import { PressScale } from "@/ui/pressScale";
import { Note } from "@/ui/text";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { BattleCard, BattleHero } from "./battleKit";

type BattleStatusCardProps = { message: "battleLoadFailed" | "battleLoading" | "battleNoEvents"; onRetry?: () => void };

export function BattleStatusCard({ message, onRetry }: BattleStatusCardProps) {
  const { t } = useI18n();
  const signupNote = useBattleSignupLabel("note");
  return (
    <BattleCard>
      <BattleHero artSize={128} title={t("battleTitle")}>
        {signupNote !== null && <Note style={styles.signup}>{signupNote}</Note>}
        {(signupNote === null || message !== "battleNoEvents") && <Note live>{t(message)}</Note>}
      </BattleHero>
      {onRetry && (
        <PressScale
          accessibilityLabel={t("battleReload")}
          accessibilityRole="button"
          hitSlop={12}
          onPress={onRetry}
          style={styles.reload}
        >
          <Text style={styles.reloadText}>↻ {t("battleReload")}</Text>
        </PressScale>
      )}
    </BattleCard>
  );
}

const styles = StyleSheet.create({
  signup: { color: RevozGold.gold },
  reload: { alignSelf: "flex-start" },
  reloadText: { ...Type.bodyStrong, color: NightColor.accent },
});
