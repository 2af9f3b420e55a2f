import { View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useApp } from "@/lib/night/app";
import type { WeeklyReview } from "@/lib/reviews/weeklyReview";
import { BuddyImage } from "@/ui/brand";
import { Button } from "@/ui/button";
import { CardCopy } from "@/ui/charts/cardCopy";
import { STACK_TONES } from "@/ui/stackedCards";
import { useThemeStyles } from "@/ui/theme";

import { reviewStyles } from "./reviewStyles";

const { gold } = STACK_TONES;

const ACTIONS = {
  record: { title: "reviewActionRecord", reason: "reviewReasonRecord" },
  routine: { title: "reviewActionRoutine", reason: "reviewReasonRoutine" },
  windDown: { title: "reviewActionWindDown", reason: "reviewReasonWindDown" },
} as const;

/** The one step that the server suggests for next week. */
export function WeekAction({ action, example }: { action: WeeklyReview["action"]; example: boolean }) {
  const { t } = useI18n();
  const { buddyId } = useApp();
  const styles = useThemeStyles(reviewStyles);
  return (
    <>
      <View style={styles.actionHeader}>
        <BuddyImage id={buddyId ?? "rudu"} size={56} />
        <View style={styles.flexText}>
          <CardCopy palette={gold} strong>
            {t(ACTIONS[action].title)}
          </CardCopy>
        </View>
      </View>
      <CardCopy palette={gold}>{t(ACTIONS[action].reason)}</CardCopy>
      {!example && (
        <Button
          label={t("reviewSetReminder")}
          variant="secondary"
          surface="day"
          onPress={() => open("/bedtime-reminder")}
        />
      )}
      <CardCopy palette={gold} muted>
        {t("reviewActionNote")}
      </CardCopy>
    </>
  );
}
