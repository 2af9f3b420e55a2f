import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type ImageRef, type ShareContentType, shareLongImage } from "@/lib/share/shareImage";
import { useShareActions } from "@/lib/share/useShareActions";
import { Page } from "@/ui/page";
import { Paragraph } from "@/ui/text";
import { Spacing, usePalette } from "@/ui/theme";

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

function Preview({ imageRef, image, loading, empty }: PreviewScreenProps) {
  const width = useLongWidth();
  const { brand } = usePalette();
  if (image) {
    return (
      <LongPreview scrollRef={imageRef} width={width}>
        {image(width)}
      </LongPreview>
    );
  }
  if (loading) return <ActivityIndicator color={brand} style={styles.spinner} />;
  return (
    <Paragraph muted style={styles.empty}>
      {empty}
    </Paragraph>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 0, paddingBottom: 12 },
  slot: { flex: 1, minHeight: 0 },
  spinner: { marginTop: 40 },
  empty: { marginHorizontal: MARGIN, marginBottom: 18 },
  controls: { gap: 10, paddingHorizontal: MARGIN },
});
