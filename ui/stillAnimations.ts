import { useState } from "react";
import { Text, View } from "react-native";

// A mock of Reanimated for tests that ignore motion: every animation finishes at once. The
// library itself would be most of what such a test has to compile.

const curve = () => 0;
const shaped = () => curve;
export const Easing = {
  linear: curve,
  sin: curve,
  quad: curve,
  cubic: curve,
  out: shaped,
  inOut: shaped,
  bezier: shaped,
};

const fade = { duration: () => fade, easing: () => fade };
export const FadeIn = fade;
export const FadeOut = fade;

export const ReduceMotion = { Never: "never" };
export const useReducedMotion = () => true;

type Shared<Value> = { get: () => Value; set: (value: Value) => void };

export function useSharedValue<Value>(start: Value): Shared<Value> {
  const [shared] = useState(() => {
    let value = start;
    return {
      get: () => value,
      set: (next: Value) => {
        value = next;
      },
    };
  });
  return shared;
}

export const useDerivedValue = <Value>(get: () => Value) => ({ get });
export const useAnimatedStyle = (style: () => object) => style();
export const interpolate = () => 1;

export const cancelAnimation = () => undefined;
export const withTiming = (to: number) => to;
export const withSpring = (to: number) => to;
export const withDelay = (_delay: number, to: number) => to;
export const withRepeat = (animation: number) => animation;
export const withSequence = (_reduceMotion: string, ...stops: number[]) => stops.at(-1);

export default { View, Text, createAnimatedComponent: <Component>(component: Component) => component };
