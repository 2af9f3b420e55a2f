import { useI18n } from "@/i18n/language";
import { challengeReward, type ChallengeTier } from "@/lib/challenge/catalogue";
import { CHALLENGE_MIN_SLEEP_MS, CHALLENGE_WINDOW_DAYS, challengeMinScore } from "@/lib/challenge/rewardRules";
import type { ClassicChallenge } from "@/lib/challenge/useClassicChallenge";
import { useSleepV2Tonight } from "@/lib/night/sleepLab";
import { HOUR } from "@/lib/time/durations";

import { ClassicCard } from "./classicCard";

const WORDS = {
  open: { caption: "chxJoinTonight", note: "chxTonightRule", action: "joinFree" },
  running: { caption: "chxToGo", note: "chxTonightRule", action: "continueTonight" },
  failed: { caption: "chxWindowClosed", note: "chxWindowClosedHint", action: "challengeRejoin" },
  belowTarget: { caption: "chxAllDone", note: "challengeRewardBelowTarget", action: "challengeRejoin" },
} as const;

/** The card of the tier in front, in the words of its phase. */
export function MainCard({
  tier: { days, titleKey },
  challenge,
}: {
  tier: ChallengeTier;
  challenge: ClassicChallenge;
}) {
  const { t } = useI18n();
  const minScore = challengeMinScore(useSleepV2Tonight() ? 2 : undefined);
  const { phase, seen, daysLeft } = challenge;
  const words = WORDS[phase];
  const disabled = challenge.blocked && phase !== "running";

  const caption = () => {
    if (challenge.restoring) return t("challengeRecovering");
    if (phase !== "running") return t(WORDS[phase].caption);
    return daysLeft === null ? undefined : t(WORDS[phase].caption, { value0: days - seen.shown, value1: daysLeft });
  };

  return (
    <ClassicCard
      {...seen}
      action={{ label: t(disabled ? "challengeRecovering" : words.action), disabled, onPress: challenge.startPrimary }}
      caption={caption()}
      days={days}
      failed={phase === "failed"}
      joined={phase === "running" || phase === "failed"}
      nights={challenge.attempt?.nights ?? []}
      note={t(words.note, { value0: CHALLENGE_MIN_SLEEP_MS / HOUR, score: minScore })}
      reward={challengeReward(days)}
      rules={t("challengeRewardRule", { days, window: CHALLENGE_WINDOW_DAYS[days] })}
      title={t(titleKey)}
    />
  );
}
