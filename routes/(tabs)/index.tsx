import { ScrollView, StyleSheet, View } from "react-native";

import { BreathingArt } from "@/components/home/breathingArt";
import { CompanionWords } from "@/components/home/companionWords";
import { HomeDeck } from "@/components/home/homeDeck";
import { HomeSky } from "@/components/home/homeSky";
import { HomeTop } from "@/components/home/homeTop";
import { WindDownWatcher } from "@/components/sound/windDownWatcher";
import { dayPeriod } from "@/lib/home/dayPeriod";
import { SCENE_OVERLAP } from "@/lib/home/homeLayout";
import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { useHomeLayout } from "@/lib/home/useHomeLayout";
import { useLastNight } from "@/lib/home/useLastNight";
import { type Palette, useThemeStyles } from "@/ui/theme";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

const SCENES = {
  morning: require("@/assets/home/scene-morning.png"),
  afternoon: require("@/assets/home/scene-afternoon.png"),
  evening: require("@/assets/home/scene-evening.png"),
};

export default function HomeScreen() {
  const styles = useThemeStyles(createStyles);
  const now = useMinuteClock();
  const period = dayPeriod(now);
  const lastNight = useLastNight(now);
  const { scene, speaks, measure } = useHomeLayout();

  return (
    <View style={styles.page}>
      <ScrollView
        bounces={false}
        contentContainerStyle={styles.content}
        onLayout={measure.viewport}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
      >
        <View onLayout={measure.top}>
          <HomeTop lastNight={lastNight} period={period} />
        </View>
        <HomeSky />
        {speaks && (
          <View onLayout={measure.words} style={styles.words}>
            <CompanionWords now={now} period={period} sceneWidth={scene.width} />
          </View>
        )}
        <View style={styles.scene}>
          <BreathingArt anchor="bottom" source={SCENES[period]} {...scene} />
        </View>
        <HomeDeck evening={period === "evening"} now={now} onLayout={measure.deck} />
      </ScrollView>
      <WindDownWatcher />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: palette.bg },
    content: { flexGrow: 1 },
    words: { alignItems: "center", paddingTop: 16 },
    scene: { zIndex: 1, alignItems: "center", marginBottom: -SCENE_OVERLAP, pointerEvents: "none" },
  });
