import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import Animated, { FadeIn, FadeOut } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { LAUNCH_GUTTER, useLaunchMotion } from "./motionKit";

type LaunchStageProps = {
  /** Names this showing of a beat: the next one fades in as this one goes. */
  showing: string;
  /** Keeps room at the foot for what stands there over the beat. */
  footed: boolean;
  children: ReactNode;
};

/** One beat over the whole screen. */
export function LaunchStage({ showing, footed, children }: LaunchStageProps) {
  const { reduce } = useLaunchMotion();
  const { top, bottom } = useSafeAreaInsets();
  return (
    // Its own layer: in a browser, what fades out is laid over everything beside it.
    <View style={StyleSheet.absoluteFill}>
      <Animated.View
        key={showing}
        entering={reduce ? undefined : FadeIn.duration(450)}
        exiting={reduce ? undefined : FadeOut.duration(250)}
        style={StyleSheet.absoluteFill}
      >
        <ScrollView
          bounces={false}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, { paddingTop: top + 84, paddingBottom: bottom + (footed ? 92 : 20) }]}
        >
          {children}
        </ScrollView>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1, justifyContent: "center", paddingHorizontal: LAUNCH_GUTTER } });
