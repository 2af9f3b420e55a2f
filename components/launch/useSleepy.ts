import { useEffect } from "react";
import { Easing, type SharedValue, useSharedValue } from "react-native-reanimated";

import { timing } from "@/ui/animate";

const FALL_ASLEEP_MS = 1800;
const WAKE_UP_MS = 2700;

/** From 0 to 1: how far a hold has sent the sleepers, and the sky, to sleep. It rises in a hold and drains after. */
export function useSleepy(holding: boolean, beat: number): SharedValue<number> {
  const sleepy = useSharedValue(0);
  useEffect(() => {
    const way = holding ? (1 - sleepy.get()) * FALL_ASLEEP_MS : sleepy.get() * WAKE_UP_MS;
    sleepy.set(timing(holding ? 1 : 0, way, Easing.linear));
  }, [holding, sleepy]);
  useEffect(() => {
    sleepy.set(timing(0, 400));
  }, [beat, sleepy]);
  return sleepy;
}
