import { useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";

import { HomeCoach } from "@/components/home/homeCoach";
import { HomeDeck } from "@/components/home/homeDeck";
import { HomeScene } from "@/components/home/homeScene";
import { HomeSky } from "@/components/home/homeSky";
import { HomeTop } from "@/components/home/homeTop";
import { StreakMomentBanner } from "@/components/home/streakMomentBanner";
import { WindDownWatcher } from "@/components/sound/windDownWatcher";
import { useHome } from "@/lib/home/useHome";
import { useHomeLayout } from "@/lib/home/useHomeLayout";
import { ScrollArea } from "@/ui/scrollArea";
import { type Palette, useThemeStyles } from "@/ui/theme";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function HomeScreen() {
  const styles = useThemeStyles(createStyles);
  const { day, coach, chip, banner, collection } = useHome();
  const layout = useHomeLayout();
  const scrollRef = useRef<ScrollView>(null);
  const nightRef = useRef<View>(null);
  const announceRef = useRef<View>(null);
  const sleepRef = useRef<View>(null);

  return (
    <View style={styles.page}>
      <ScrollArea
        ref={scrollRef}
        bounces={false}
        contentContainerStyle={styles.content}
        onLayout={layout.measure.viewport}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
      >
        <View onLayout={layout.measure.top}>
          <HomeTop announceRef={announceRef} chip={chip} collection={collection} day={day} nightRef={nightRef} />
        </View>
        <HomeSky />
        <HomeScene companion={collection.companion} period={day.period} {...layout.scene} />
        <HomeDeck day={day} layout={layout} sleepRef={sleepRef} />
      </ScrollArea>
      {banner && <StreakMomentBanner {...banner} />}
      <HomeCoach
        active={coach.active}
        announceRef={announceRef}
        layout={layout}
        nightRef={nightRef}
        onFinished={coach.finish}
        scrollRef={scrollRef}
        sleepRef={sleepRef}
      />
      <WindDownWatcher />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: palette.bg },
    content: { flexGrow: 1 },
  });
