import { LinearGradient } from "expo-linear-gradient";
import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { FadeIn, FadeOut } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { LAUNCH_GUTTER, LaunchColor, useLaunchMotion } from "@/ui/motionKit";
import { ScrollArea } from "@/ui/scrollArea";

const HEAD = 84;
const FOOT = 92;
/** The fade ends above the continue button, which stands on an opaque ground. */
const FADE = 28;

type LaunchStageProps = {
  /** The React key of the beat; a change cross-fades to the next. */
  showing: string;
  /** Reserves space at the bottom for the continue button. */
  footed: boolean;
  children: ReactNode;
};

/** One beat over the whole screen. */
export function LaunchStage({ showing, footed, children }: LaunchStageProps) {
  const { reduce } = useLaunchMotion();
  return (
    // A wrapper of its own: in a browser an exiting view is painted above all its siblings.
    <View style={StyleSheet.absoluteFill}>
      <Animated.View
        key={showing}
        entering={reduce ? undefined : FadeIn.duration(450)}
        exiting={reduce ? undefined : FadeOut.duration(250)}
        style={StyleSheet.absoluteFill}
      >
        <Column footed={footed}>{children}</Column>
      </Animated.View>
    </View>
  );
}

/** Scrolls in a low window; the content then fades out under the controls at the top and the bottom. */
function Column({ footed, children }: Pick<LaunchStageProps, "footed" | "children">) {
  const { top, bottom } = useSafeAreaInsets();
  const head = top + HEAD;
  const foot = bottom + (footed ? FOOT : 20);
  const [view, setView] = useState({ offset: 0, height: 0, content: 0 });
  const rest = view.content - view.height - view.offset;
  return (
    <>
      <ScrollArea
        bounces={false}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onLayout={({ nativeEvent }) => setView((held) => ({ ...held, height: nativeEvent.layout.height }))}
        onContentSizeChange={(_, content) => setView((held) => ({ ...held, content }))}
        onScroll={({ nativeEvent }) => setView((held) => ({ ...held, offset: nativeEvent.contentOffset.y }))}
        contentContainerStyle={[styles.content, { paddingTop: head, paddingBottom: foot }]}
      >
        {children}
      </ScrollArea>
      {view.offset > 8 && <LinearGradient colors={DARK_ABOVE} style={[styles.dark, { top: 0, height: head }]} />}
      {footed && rest > 8 && (
        <LinearGradient
          colors={DARK_BELOW}
          locations={[0, FADE / foot, 1]}
          style={[styles.dark, { bottom: 0, height: foot }]}
        />
      )}
    </>
  );
}

const CLEAR = "rgba(27,20,41,0)";
const DARK_ABOVE = [LaunchColor.page, LaunchColor.page, CLEAR] as const;
const DARK_BELOW = [CLEAR, LaunchColor.page, LaunchColor.page] as const;

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: "center", paddingHorizontal: LAUNCH_GUTTER },
  dark: { position: "absolute", left: 0, right: 0, pointerEvents: "none" },
});
