import { Stack } from "expo-router";
import { StatusBar } from "expo-status-bar";
import { type ReactNode, useEffect } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { useApp } from "@/lib/night/app";
import { timing } from "@/ui/animate";
import { moonTop, NightBackdrop, Sky } from "@/ui/nightSky";
import { useOutOfReach } from "@/ui/outOfReach";
import { ScrollArea } from "@/ui/scrollArea";
import { MaxAppWidth, NightAppearance } from "@/ui/theme";

import { NightEntrance } from "./nightEntrance";
import { SleepDimOverlay } from "./sleepDimOverlay";
import { useCompactNight } from "./useCompactNight";

type SleepStageProps = {
  asleep: boolean;
  /** The night entrance plays. */
  entering: boolean;
  onEntered: () => void;
  dimDuration: number | null;
  /** The one thing to do next; it stays in reach however short the screen is. */
  action: ReactNode;
  children: ReactNode;
};

/** The sky behind the sleep screen, and what falls over it when the night begins. */
export function SleepStage({ asleep, entering, onEntered, dimDuration, action, children }: SleepStageProps) {
  const { buddyId } = useApp();
  const insets = useSafeAreaInsets();
  const compact = useCompactNight();
  const reach = useOutOfReach(entering);
  const night = useSharedValue(asleep ? 1 : 0);
  const content = useSharedValue(1);
  const shown = useAnimatedStyle(() => ({ opacity: content.get() }));

  useEffect(() => {
    if (!entering) night.set(timing(asleep ? 1 : 0, 700));
  }, [asleep, entering, night]);

  return (
    <View style={styles.page}>
      <StatusBar style="light" />
      <Stack.Screen options={SKY_WIDE} />
      <NightBackdrop moonTop={moonTop(insets.top)} night={night} />
      <Animated.View style={[styles.fill, shown]}>
        <View {...reach} style={styles.fill}>
          <NightAppearance>
            <ScrollArea
              alwaysBounceVertical={false}
              contentContainerStyle={[styles.column, { paddingTop: insets.top + 4 }]}
              showsVerticalScrollIndicator={false}
            >
              {children}
            </ScrollArea>
            <View style={[styles.action, compact && styles.compactAction, { marginBottom: insets.bottom }]}>
              {action}
            </View>
          </NightAppearance>
        </View>
      </Animated.View>
      {entering && (
        <NightEntrance
          buddy={buddyId}
          content={content}
          night={night}
          onDone={() => {
            content.set(1);
            onEntered();
          }}
        />
      )}
      {dimDuration !== null && <SleepDimOverlay duration={dimDuration} />}
    </View>
  );
}

/** On a wide window the sky goes from edge to edge; what stands in it stays as narrow as any page. */
const SKY_WIDE = { contentStyle: { backgroundColor: Sky.deep[1] } };

const styles = StyleSheet.create({
  page: { flex: 1, overflow: "hidden", backgroundColor: Sky.deep[1] },
  fill: { flex: 1 },
  action: { minHeight: 100, justifyContent: "center" },
  column: {
    flexGrow: 1,
    width: "100%",
    maxWidth: MaxAppWidth,
    alignSelf: "center",
    paddingHorizontal: 20,
    // The scroll view would clip the last button's focus ring.
    paddingBottom: 4,
  },
  compactAction: { minHeight: 76 },
});
