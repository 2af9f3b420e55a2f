import { useIsFocused } from "expo-router";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { FadeInDown, useAnimatedStyle } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { useI18n } from "@/i18n/language";
import type { RecipeDraft } from "@/lib/recipes/draft";
import { useRecipeMaker } from "@/lib/recipes/useRecipeMakerStats";
import { TopLayer } from "@/native/topLayer";
import { Button } from "@/ui/button";
import { IconKey } from "@/ui/iconKey";
import { useOutOfReach } from "@/ui/outOfReach";
import { Page } from "@/ui/page";
import { Title } from "@/ui/text";
import { Spacing, usePalette } from "@/ui/theme";
import { HomeSize } from "@/ui/tones";

import { PaperWindow, PrinterHead } from "./printerHead";
import { RecipeReceipt } from "./recipeReceipt";
import { RecipeSharePanel } from "./recipeSharePanel";
import { usePrinting } from "./usePrinting";

type RecipePrinterProps = {
  recipe: RecipeDraft;
  bedtime: number;
  viewLabel: string;
  onView: () => void;
  onTrial?: () => void;
  onDone: () => void;
};

/** Greets a recipe that was just made with its receipt. */
export function RecipePrinter({ recipe, bedtime, viewLabel, onView, onTrial, onDone }: RecipePrinterProps) {
  const { t } = useI18n();
  const { bg } = usePalette();
  const { top } = useSafeAreaInsets();
  const maker = useRecipeMaker();
  const { printed, feed, shake, led } = usePrinting();
  // A night can begin by itself meanwhile.
  const inFront = useIsFocused();
  const [paperHeight, setPaperHeight] = useState(0);
  const [sharing, setSharing] = useState(false);
  const covered = useOutOfReach(sharing);
  const closePanel = () => setSharing(false);
  const title = t(printed ? "rcpxPrinted" : "rcpxPrinting");

  const swing = useAnimatedStyle(() => ({
    transform: [{ translateX: shake.get() * 1.2 }, { rotate: `${shake.get() * 0.4}deg` }],
  }));
  const lamp = useAnimatedStyle(() => ({ opacity: led.get() }));
  const paper = useAnimatedStyle(() => ({
    opacity: paperHeight > 0 ? 1 : 0,
    transform: [{ translateY: (paperHeight + 8) * (feed.get() - 1) }],
  }));

  return (
    <TopLayer label={title} onBack={sharing ? closePanel : onDone} shares visible={inFront}>
      <View {...covered} style={styles.fill}>
        <Page contentStyle={styles.content} gap={0} margin={Spacing.three}>
          <Title live style={styles.title}>
            {title}
          </Title>
          <PrinterHead bodyStyle={swing} ledStyle={lamp} />
          <PaperWindow>
            <Animated.View style={paper}>
              <RecipeReceipt
                bedtime={bedtime}
                edge={bg}
                onLayout={({ nativeEvent }) => setPaperHeight(nativeEvent.layout.height)}
                recipe={recipe}
                stats={maker.stats}
              />
            </Animated.View>
          </PaperWindow>
          {printed && (
            <Animated.View entering={FadeInDown.duration(260)} style={styles.actions}>
              <Button label={viewLabel} onPress={onView} />
              {onTrial && <Button label={`🧪 ${t("rcpxTrialInvite")}`} onPress={onTrial} variant="secondary" />}
              <Button label={`↗ ${t("shxRecipeLongImage")}`} onPress={() => setSharing(true)} variant="secondary" />
            </Animated.View>
          )}
        </Page>
      </View>
      {sharing ? (
        <View style={StyleSheet.absoluteFill}>
          <RecipeSharePanel bedtime={bedtime} maker={maker} onBack={closePanel} recipe={recipe} />
        </View>
      ) : (
        <View style={[styles.close, { top: top + 12 }]}>
          <IconKey accessibilityLabel={t("checkInClose")} glyph="close" onPress={onDone} surface="night" />
        </View>
      )}
    </TopLayer>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingTop: Spacing.four },
  // The padding keeps a long title clear of the close key.
  title: { marginBottom: 18, paddingHorizontal: HomeSize.icon, textAlign: "center" },
  actions: { gap: 10, minHeight: HomeSize.cta, marginTop: 10 },
  close: { position: "absolute", right: Spacing.three },
});
