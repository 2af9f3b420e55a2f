import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { closeTo } from "@/lib/app/navigation";
import { QUEST_CHECKIN_SUP } from "@/lib/challenge/questRules";
import { useRevozAddress } from "@/lib/companion/voice";
import type { CheckInReward } from "@/lib/habits/checkInReward";
import type { CheckIn } from "@/lib/habits/useCheckIn";
import { useWindDown } from "@/lib/habits/useWindDown";
import { useInsightSharing } from "@/lib/insights/useInsightSharing";
import { Button } from "@/ui/button";
import { CountTo } from "@/ui/motion";
import { ScrollArea } from "@/ui/scrollArea";
import { Note, Subheading } from "@/ui/text";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

const CLAIM_NOTES = {
  paid: "checkInRewardPaid",
  retry: "checkInRewardRetry",
  pending: "checkInRewardPending",
} as const;

/** Thanks, the day's reward, and a look at tonight. */
export function CheckInDone({ checkIn: { streak, reward, close } }: { checkIn: CheckIn }) {
  const { t, clockAtMinutes } = useI18n();
  const { checkInDone } = useRevozAddress();
  const windDown = useWindDown();
  const editPlan = t(windDown ? "checkInEditPlan" : "checkInSetPlan");

  return (
    <>
      <ScrollArea alwaysBounceVertical={false} contentContainerStyle={styles.content} style={styles.body}>
        <Subheading style={styles.centred}>{checkInDone(streak) || t("checkInDoneTitle")}</Subheading>
        <Reward reward={reward} />
        <Note style={styles.centred}>{t("checkInLearn")}</Note>
        {reward !== "guest" && reward !== "none" && <SharingAsk />}
        <View style={styles.box}>
          <Text style={styles.speaker}>{t("homeZevivuAi")}</Text>
          <Text style={styles.strong}>
            {windDown ? t("checkInAiWind", { value0: clockAtMinutes(windDown.start) }) : t("checkInAiNoPlan")}
          </Text>
          {windDown && <Note>{t("checkInAiBasis", { value0: clockAtMinutes(windDown.bedtime) })}</Note>}
        </View>
      </ScrollArea>
      <View>
        <Button accessibilityLabel={editPlan} label={`${editPlan} →`} onPress={() => closeTo("/bedtime-reminder")} />
        <Button label={t("checkInLater")} onPress={close} variant="text" />
      </View>
    </>
  );
}

function Reward({ reward }: { reward: CheckInReward }) {
  const { t } = useI18n();
  if (reward === "guest")
    return <Note style={styles.centred}>{t("checkInRewardGuest", { value0: QUEST_CHECKIN_SUP })}</Note>;
  if (reward === "none") return <Note style={styles.centred}>{t("checkInRewardNone")}</Note>;
  return (
    <View>
      <CountTo
        duration={700}
        format={(value0) => t("checkInReward", { value0 })}
        style={styles.amount}
        value={QUEST_CHECKIN_SUP}
      />
      <Note live style={styles.centred}>
        {t(CLAIM_NOTES[reward])}
      </Note>
    </View>
  );
}

function SharingAsk() {
  const { t } = useI18n();
  const { asked, set } = useInsightSharing();
  if (asked !== false) return null;
  // The question comes back when the choice can't be stored.
  const choose = (on: boolean) => void set(on).catch(() => undefined);
  return (
    <View style={styles.box}>
      <Text style={styles.strong}>{t("checkInPoolAsk")}</Text>
      <Note>{t("checkInPoolBody")}</Note>
      <View style={styles.choices}>
        <Button label={t("checkInPoolYes")} onPress={() => choose(true)} size="compact" />
        <Button label={t("checkInPoolNo")} onPress={() => choose(false)} size="compact" variant="text" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flexGrow: 0 },
  content: { gap: 10 },
  centred: { textAlign: "center" },
  amount: { ...Type.display, color: RevozGold.gold, textAlign: "center" },
  box: { gap: 4, padding: 14, borderRadius: 18, backgroundColor: NightColor.card },
  speaker: { ...Type.microStrong, color: RevozGold.gold },
  strong: { ...Type.bodyStrong, color: NightColor.ink },
  choices: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 8, marginTop: 6 },
});
