import { useLocalSearchParams } from "expo-router";
import { useRef, useState } from "react";
import { type ScrollView, StyleSheet } from "react-native";

import { DormPosterImage } from "@/components/dorm/dormPosterImage";
import { NoDorm } from "@/components/dorm/noDorm";
import { LongPreview, useLongWidth } from "@/components/share/longPage";
import { NameSwitch, ShareButtons } from "@/components/share/shareControls";
import { useI18n } from "@/i18n/language";
import { useDormOfRoute } from "@/lib/dorm/useDorm";
import { posterMessage } from "@/lib/dorm/wording";
import { shareLongImage } from "@/lib/share/shareImage";
import { useShareActions } from "@/lib/share/useShareActions";
import { Loading } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { NightColor } from "@/ui/tones";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

const SWITCH_LOOK = { fill: NightColor.card, ink: NightColor.ink, off: NightColor.page, on: NightColor.brand };

export default function DormPosterScreen() {
  const i18n = useI18n();
  const { t } = i18n;
  const { data: dorm, error, signedIn, waiting, refresh } = useDormOfRoute(useLocalSearchParams().id);
  const [showNames, setShowNames] = useState(true);
  const width = useLongWidth();
  const imageRef = useRef<ScrollView>(null);
  const { busy, share, save } = useShareActions(
    imageRef,
    async () => dorm && shareLongImage(imageRef, posterMessage(i18n, dorm), "invite"),
  );

  const controls = dorm && (
    <>
      <NameSwitch
        icon={{ ios: "person.2.fill", android: "group" }}
        label={t("dpxShowNames")}
        look={SWITCH_LOOK}
        onChange={setShowNames}
        value={showNames}
      />
      <ShareButtons disabled={busy} onSave={save} onShare={share} />
    </>
  );
  return (
    <Page
      background={NightColor.page}
      contentStyle={styles.slot}
      footer={controls}
      margin={20}
      scroll={false}
      surface="night"
      title={t("dpxTitle")}
    >
      {dorm && (
        <LongPreview scrollRef={imageRef} width={width}>
          <DormPosterImage dorm={dorm} showNames={showNames} width={width} />
        </LongPreview>
      )}
      {!dorm && waiting && <Loading />}
      {!dorm && !waiting && (
        <NoDorm message={t(signedIn ? (error ?? "dmxNotMember") : "dmxSignIn")} onRetry={error ? refresh : undefined} />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ slot: { paddingTop: 4 } });
