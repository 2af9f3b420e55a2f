import { type ReactNode, useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, {
  type SharedValue,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";

import {
  cloudEdgeOpacity,
  cloudFocusIndex,
  cloudScrollX,
  cloudSlotWidth,
  type CloudState,
} from "@/lib/challenge/clouds";
import { useReducedMotion } from "@/ui/animate";
import { useScrollReach } from "@/ui/scrollReach";
import { spokenAs } from "@/ui/spoken";
import { Type, TypeWeight } from "@/ui/type";

import { Cloud, FloatingCloud } from "./cloud";
import { ZoomIn } from "./zoomIn";

const CASCADE_MS = 50;
const CASCADE_STEPS = 10;
const NEWLY_LIT_MS = 300;
const FADE_SLOTS = 1.25;

type CloudTrackProps = { states: readonly CloudState[]; label: string; ink: string; muted: string };

/** One cloud a night. Those lit from the start come in a cascade; one that is lit later pops in by itself. */
export function CloudTrack({ states, label, ink, muted }: CloudTrackProps) {
  const reduced = useReducedMotion();
  const [litAtFirst] = useState(() => states.filter((state) => state === "done").length);
  const [viewport, setViewport] = useState(0);
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const scrollX = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => scrollX.set(contentOffset.x));

  const slot = cloudSlotWidth(viewport, states.length);
  useScrollReach(scroller, slot > 0);
  const maxX = Math.max(0, slot * states.length - viewport);
  const target = cloudScrollX(cloudFocusIndex(states), states.length, slot, viewport);
  const scrollToTarget = () => scroller.current?.scrollTo({ x: target, animated: !reduced });
  useEffect(() => {
    if (viewport > 0) scroller.current?.scrollTo({ x: target, animated: !reduced });
  }, [scroller, target, viewport, reduced]);

  const cloud = (state: CloudState, index: number) => {
    if (state === "next") return <FloatingCloud />;
    if (state !== "done") return <Cloud state={state} />;
    return (
      <ZoomIn damping={11} delay={index < litAtFirst ? Math.min(index, CASCADE_STEPS) * CASCADE_MS : NEWLY_LIT_MS}>
        <Cloud state="done" />
      </ZoomIn>
    );
  };

  return (
    <View
      {...spokenAs(label)}
      onLayout={({ nativeEvent }) => setViewport(Math.round(nativeEvent.layout.width))}
      style={styles.frame}
    >
      {slot > 0 && (
        <Animated.ScrollView
          ref={scroller}
          contentContainerStyle={[styles.row, { minWidth: viewport }]}
          horizontal
          // A phone can't scroll before the row has its width.
          onContentSizeChange={scrollToTarget}
          onScroll={onScroll}
          scrollEnabled={maxX > 0}
          scrollEventThrottle={16}
          showsHorizontalScrollIndicator={false}
          snapToInterval={slot}
        >
          {states.map((state, index) => (
            <Slot key={index} index={index} maxX={maxX} scrollX={scrollX} viewport={viewport} width={slot}>
              {cloud(state, index)}
              <Text
                allowFontScaling={false}
                style={[Type.tiny, state === "next" ? { color: ink, fontWeight: TypeWeight.heavy } : { color: muted }]}
              >
                {index + 1}
              </Text>
            </Slot>
          ))}
        </Animated.ScrollView>
      )}
    </View>
  );
}

type SlotProps = {
  index: number;
  width: number;
  viewport: number;
  maxX: number;
  scrollX: SharedValue<number>;
  children: ReactNode;
};

function Slot({ index, width, viewport, maxX, scrollX, children }: SlotProps) {
  const fading = useAnimatedStyle(() => ({
    opacity: cloudEdgeOpacity((index + 0.5) * width, scrollX.get(), viewport, maxX, FADE_SLOTS * width),
  }));
  return <Animated.View style={[styles.slot, { width }, fading]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  frame: { height: 44 },
  row: { alignItems: "flex-end", justifyContent: "center" },
  slot: { alignItems: "center", gap: 2 },
});
