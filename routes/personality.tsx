import { Image } from "expo-image";

import { NoSleepTypeCard, SleepTypeCard } from "@/components/profile/sleepTypeCard";
import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useQuizResult } from "@/lib/profile/useQuizResult";
import { useBuddyPose } from "@/ui/brand";
import { Loaded } from "@/ui/loadState";
import { Page } from "@/ui/page";

export default function PersonalityScreen() {
  const { t } = useI18n();
  const signedIn = useSignedIn() !== null;
  const quiz = useQuizResult();
  const { source, aspect } = useBuddyPose("report");
  return (
    <Page title={t("sleepPersonality")}>
      <Image
        accessibilityLabel=""
        contentFit="contain"
        source={source}
        style={{ alignSelf: "center", width: "52%", aspectRatio: aspect }}
      />
      {signedIn ? (
        <Loaded resource={quiz}>
          {({ typeId }) => (typeId ? <SleepTypeCard typeId={typeId} /> : <NoSleepTypeCard signedIn />)}
        </Loaded>
      ) : (
        <NoSleepTypeCard signedIn={false} />
      )}
    </Page>
  );
}
