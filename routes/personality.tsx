import { Image } from "expo-image";

import { NoSleepTypeCard, SleepTypeCard } from "@/components/profile/sleepTypeCard";
import { useI18n } from "@/i18n/language";
import { useQuizResult } from "@/lib/profile/useQuizResult";
import { useBuddyPose } from "@/ui/brand";
import { Page } from "@/ui/page";

export default function PersonalityScreen() {
  const { t } = useI18n();
  const { typeId, ready, signedIn } = useQuizResult();
  const { source, aspect } = useBuddyPose("report");
  return (
    <Page title={t("sleepPersonality")}>
      <Image
        accessibilityLabel=""
        contentFit="contain"
        source={source}
        style={{ alignSelf: "center", width: "52%", aspectRatio: aspect }}
      />
      {typeId ? <SleepTypeCard typeId={typeId} /> : ready && <NoSleepTypeCard signedIn={signedIn} />}
    </Page>
  );
}
