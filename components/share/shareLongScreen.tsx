import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type ImageRef, type ShareContentType, shareLongImage } from "@/lib/share/shareImage";
import { useShareActions } from "@/lib/share/useShareActions";
import { Empty, LoadFailed, Loading } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { Spacing } from "@/ui/theme";

import { LongPreview, useLongWidth } from "./longPage";
import { NameSwitch, ShareButtons } from "./shareControls";

const MARGIN = Spacing.three + 4;

type PreviewScreenProps = {
  title: string;
  imageRef: ImageRef;
  /** Absent while there is nothing to show. */
  image?: (width: number) => ReactNode;
  loading?: boolean;
  empty: string;
  /** Given when the image is absent because a load failed. */
  onRetry?: () => void;
  showName: boolean;
  onShowName: (shown: boolean) => void;
};

type ShareLongScreenProps = PreviewScreenProps & { message: string; contentType: ShareContentType };
type ShareFrameProps = PreviewScreenProps & { tabs?: ReactNode; onShare: () => Promise<unknown> };

/** A screen that shows one long image, to save or to share with a message. */
export function ShareLongScreen({ message, contentType, ...frame }: ShareLongScreenProps) {
  return <ShareFrame {...frame} onShare={() => shareLongImage(frame.imageRef, message, contentType)} />;
}

/** The same screen for a caller that does the sharing itself, and may offer a choice of images. */
export function ShareFrame(props: ShareFrameProps) {
  const { title, tabs, imageRef, image, showName, onShowName, onShare } = props;
  const { t } = useI18n();
  const { busy, share, save } = useShareActions(imageRef, onShare);
  return (
    <Page contentStyle={styles.content} gap={8} margin={MARGIN} scroll={false} title={title}>
      {tabs ? <View style={styles.controls}>{tabs}</View> : null}
      <View style={styles.slot}>
        <Preview {...props} />
      </View>
      <View style={styles.controls}>
        <NameSwitch label={t("showMyName")} onChange={onShowName} value={showName} />
        <ShareButtons disabled={busy || !image} onSave={save} onShare={share} />
      </View>
    </Page>
  );
}

function Preview({ imageRef, image, loading, empty, onRetry }: PreviewScreenProps) {
  const width = useLongWidth();
  if (image) {
    return (
      <LongPreview scrollRef={imageRef} width={width}>
        {image(width)}
      </LongPreview>
    );
  }
  if (loading) return <Loading />;
  if (onRetry) return <LoadFailed message={empty} onRetry={onRetry} style={styles.empty} />;
  return <Empty message={empty} style={styles.empty} />;
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 0, paddingBottom: 12 },
  slot: { flex: 1, minHeight: 0 },
  empty: { marginHorizontal: MARGIN },
  controls: { gap: 10, paddingHorizontal: MARGIN },
});
