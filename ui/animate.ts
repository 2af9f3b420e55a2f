import { useEffect, useRef, useSyncExternalStore } from "react";
import { AccessibilityInfo } from "react-native";
import {
  type AnimationCallback,
  cancelAnimation,
  Easing,
  type EasingFunction,
  type EasingFunctionFactory,
  ReduceMotion,
  type SharedValue,
  useReducedMotion as useReducedMotionAtStart,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withSpring,
  withTiming,
} from "react-native-reanimated";

import { createListeners } from "@/lib/store/observable";

// The animation library knows the setting only as it was when the app started.
let latest: boolean | undefined;
const listeners = createListeners();

AccessibilityInfo.addEventListener("reduceMotionChanged", (reduced) => {
  latest = reduced;
  listeners.notify();
});

/** Whether the device asks for reduced motion; follows the setting live. */
export function useReducedMotion(): boolean {
  const atStart = useReducedMotionAtStart();
  return useSyncExternalStore(listeners.subscribe, () => latest) ?? atStart;
}

// The animations below run just as asked: each control decides by `useReducedMotion` what it does instead, and a few
// short fades stay. Left to itself, the library would skip them all.
const reduceMotion = ReduceMotion.Never;

export const easeOutCubic = Easing.out(Easing.cubic);

export function timing(
  to: number,
  duration: number,
  easing?: EasingFunction | EasingFunctionFactory,
  ended?: AnimationCallback,
): number {
  "worklet";
  return withTiming(to, easing ? { duration, easing, reduceMotion } : { duration, reduceMotion }, ended);
}

export type Spring = { damping: number; stiffness: number; mass?: number; velocity?: number };

/** A spring with a mass of 1 unless it names its own. */
export function spring(to: number, config: Spring, ended?: AnimationCallback): number {
  "worklet";
  return withSpring(to, { mass: 1, ...config, reduceMotion }, ended);
}

export function after(delay: number, animation: number): number {
  "worklet";
  return withDelay(delay, animation, reduceMotion);
}

export function inTurn(...animations: number[]): number {
  "worklet";
  return withSequence(reduceMotion, ...animations);
}

/** Runs the animation again and again, each time from the start or, with `reverse`, back the way it came. */
export function endless(animation: number, reverse = false): number {
  "worklet";
  return withRepeat(animation, -1, reverse, undefined, reduceMotion);
}

/** Restarts an animation; a plain `set` with the same target would reuse the old start, and jump. */
export function divert(value: SharedValue<number>, animation: number): void {
  cancelAnimation(value);
  value.set(animation);
}

/**
 * A shared value that starts at `target` and animates to each later one with `move`. Under
 * reduced motion it jumps, unless `moveReduced` says otherwise.
 */
export function useFollowing(
  target: number,
  move: (target: number) => number,
  moveReduced = (to: number) => to,
): SharedValue<number> {
  const reduced = useReducedMotion();
  const value = useSharedValue(target);
  const last = useRef({ target, reduced });

  useEffect(() => {
    const before = last.current;
    if (before.target === target && before.reduced === reduced) return;
    last.current = { target, reduced };
    value.set(reduced ? moveReduced(target) : move(target));
  });
  return value;
}
