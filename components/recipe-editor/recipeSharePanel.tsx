import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { LongPreview, useLongWidth } from "@/components/share/longPage";
import { useI18n } from "@/i18n/language";
import type { RecipeDraft } from "@/lib/recipes/draft";
import type { RecipeMaker } from "@/lib/recipes/makerStats";
import { useImageExport } from "@/lib/recipes/useImageExport";
import { savedText } from "@/lib/share/shareImage";
import { Button } from "@/ui/button";
import { Page } from "@/ui/page";
import { SegmentedTabs } from "@/ui/segmentedTabs";
import { Note } from "@/ui/text";
import { Spacing, usePalette } from "@/ui/theme";

import { PrinterReceiptImage } from "./printerReceiptImage";
import { RecipeLongImage } from "./recipeLongImage";

const IMAGE_LABELS = { long: "shxLongTitle", receipt: "rcpxReceiptImage" } as const;
type Image = keyof typeof IMAGE_LABELS;
const IMAGES: readonly Image[] = ["long", "receipt"];

const WAYS = [
  { way: "share", mark: "↗", label: "rcpxShareImage" },
  { way: "save", mark: "↓", label: "rcpxSaveImage" },
] as const;

export type SharedRecipe = { recipe: RecipeDraft; bedtime: number; maker: RecipeMaker };

export function RecipeSharePanel({ recipe, bedtime, maker, onBack }: SharedRecipe & { onBack: () => void }) {
  const { t } = useI18n();
  const palette = usePalette();
  const width = useLongWidth();
  const [image, setImage] = useState<Image>("long");
  const { imageRef, busy, saved, error, start, clearNotice } = useImageExport();
  const notice = error ?? (saved ? savedText("rcpxImageSaved") : null);

  const choose = (chosen: Image) => {
    clearNotice();
    setImage(chosen);
  };
  const footer = (
    <>
      <View style={styles.ways}>
        {WAYS.map(({ way, mark, label }) => (
          <Button
            key={way}
            accessibilityLabel={t(label)}
            disabled={busy !== null}
            label={`${mark} ${t(label)}`}
            loading={busy === way}
            onPress={() => void start(way)}
            style={styles.fill}
            variant="secondary"
          />
        ))}
      </View>
      {notice && (
        <Note live style={[styles.notice, { color: error ? palette.error : palette.brand }]}>
          {t(notice)}
        </Note>
      )}
    </>
  );

  return (
    <Page footer={footer} gap={10} margin={Spacing.three} onBack={onBack} scroll={false} title={t(IMAGE_LABELS[image])}>
      <SegmentedTabs
        onChange={choose}
        options={IMAGES.map((value) => ({ value, label: t(IMAGE_LABELS[value]) }))}
        value={image}
      />
      <View style={styles.preview}>
        <LongPreview key={image} scrollRef={imageRef} width={width}>
          {image === "long" ? (
            <RecipeLongImage {...maker} bedtime={bedtime} recipe={recipe} width={width} />
          ) : (
            <PrinterReceiptImage bedtime={bedtime} recipe={recipe} stats={maker.stats} width={width} />
          )}
        </LongPreview>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  preview: { flex: 1, alignItems: "center", marginHorizontal: -Spacing.three },
  ways: { flexDirection: "row", gap: 10 },
  notice: { textAlign: "center" },
});
