import { useEffect } from "react";
import { Gesture } from "react-native-gesture-handler";
import { cancelAnimation, useAnimatedReaction, useSharedValue } from "react-native-reanimated";
import { scheduleOnRN, scheduleOnUI } from "react-native-worklets";

import { inTurn, spring, timing, useReducedMotion } from "./animate";
import { useLatestCallback } from "./useLatestCallback";
import {
  clampIndex,
  drumDistance,
  flingRun,
  loopDelta,
  normalizeIndex,
  rubberBandClamp,
  rubberBandUnclamp,
  snapIndex,
  WHEEL_DRUM_ROWS,
  WHEEL_FLICK_VELOCITY,
  WHEEL_MAX_VELOCITY,
  WHEEL_SNAP_SPRING,
  wrapIndex,
} from "./wheelMath";

type WheelMotion = {
  count: number;
  /** The labels repeat after this many rows. */
  cycle: number;
  looping: boolean;
  selected: number;
  rowHeight: number;
  height: number;
  onChange(index: number): void;
};

type Finger = {
  /** Where the wheel would stand, unstretched, with the finger at the top of the screen. */
  grip: number;
  y: number;
  at: number;
  /** Points per second over the last few moves. */
  speed: number;
};

function putFinger(y: number, position: number): Finger {
  "worklet";
  return { grip: position + y, y, at: Date.now(), speed: 0 };
}

// The speed is measured here because the browser's recogniser gives none at all when moves come slowly, as they do on a
// busy phone, and that of the last move when the finger has long come to a stop.
function moveFinger(finger: Finger, y: number): Finger {
  "worklet";
  const at = Date.now();
  const elapsed = Math.max(1, at - finger.at);
  const speed = ((y - finger.y) / elapsed) * 1000;
  const weight = 1 - Math.exp(-elapsed / 25);
  return { grip: finger.grip, y, at, speed: finger.speed + (speed - finger.speed) * weight };
}

function liftFinger({ at, speed }: Finger): number {
  "worklet";
  return Date.now() - at > 60 ? 0 : speed;
}

/**
 * The turning of one wheel. All of it runs on the animation thread, so that a wheel under a finger never waits for the
 * app; `onChange` hears of a row once the wheel settles on it.
 */
export function useWheelMotion({ count, cycle, looping, selected, rowHeight, height, onChange }: WheelMotion) {
  const reduced = useReducedMotion();
  const last = Math.max(count - 1, 0) * rowHeight;

  /** On a looping wheel it grows and shrinks without end; only the rows worked out from it wrap. */
  const position = useSharedValue(selected * rowHeight);
  /** The row to come to rest on; not a number while a finger holds the wheel or a fling runs free. */
  const target = useSharedValue(selected);
  /** The row last passed in by the caller, or last reported to it. */
  const known = useSharedValue(selected);
  const dragging = useSharedValue(false);
  const finger = useSharedValue<Finger>({ grip: 0, y: 0, at: 0, speed: 0 });
  /** Flashes each time a row crosses the centre. */
  const pulse = useSharedValue(0);

  const report = useLatestCallback(onChange);

  const settleOn = (row: number, velocity = 0) => {
    "worklet";
    const rest = looping ? row : clampIndex(row, count);
    target.set(rest);
    position.set(reduced ? rest * rowHeight : spring(rest * rowHeight, { ...WHEEL_SNAP_SPRING, velocity }));
    const index = normalizeIndex(rest, count, looping);
    if (index === known.get()) return;
    known.set(index);
    scheduleOnRN(report, index);
  };

  const release = (velocity: number) => {
    "worklet";
    const speed = Math.min(Math.max(velocity, -WHEEL_MAX_VELOCITY), WHEEL_MAX_VELOCITY);
    const at = position.get();
    if (!looping && (at < 0 || at > last)) {
      settleOn(at < 0 ? 0 : count - 1, speed);
    } else if (reduced || Math.abs(speed) < WHEEL_FLICK_VELOCITY) {
      settleOn(snapIndex(at, speed, rowHeight), speed);
    } else {
      const { end, speedLeft, duration } = looping ? flingRun(at, speed) : flingRun(at, speed, 0, last);
      const kept = speedLeft / speed;
      const slowDown = (time: number) => {
        "worklet";
        return (1 - kept ** time) / (1 - kept);
      };
      target.set(NaN);
      position.set(
        timing(end, duration, slowDown, (finished) => {
          "worklet";
          // At an end, the speed left carries the wheel past it and back.
          if (finished) settleOn(snapIndex(end, speedLeft, rowHeight), speedLeft);
        }),
      );
    }
  };

  const drag = Gesture.Pan()
    .activeOffsetY([-4, 4])
    .onBegin(({ absoluteY }) => {
      cancelAnimation(position);
      dragging.set(true);
      target.set(NaN);
      const at = position.get();
      finger.set(putFinger(absoluteY, looping ? at : rubberBandUnclamp(at, 0, last, height)));
    })
    .onUpdate(({ absoluteY }) => {
      const moved = moveFinger(finger.get(), absoluteY);
      const pulled = moved.grip - absoluteY;
      finger.set(moved);
      position.set(looping ? pulled : rubberBandClamp(pulled, 0, last, height));
    })
    .onEnd((_, success) => {
      if (success) release(-liftFinger(finger.get()));
    })
    .onFinalize((_, success) => {
      dragging.set(false);
      // A touch that only stopped the wheel lets it go on to the nearest row.
      if (!success && Number.isNaN(target.get())) settleOn(snapIndex(position.get(), 0, rowHeight));
    });

  const tap = Gesture.Tap()
    .maxDistance(10)
    .onEnd(({ y }, success) => {
      if (!success) return;
      const along = drumDistance(y - height / 2, rowHeight * WHEEL_DRUM_ROWS);
      settleOn(snapIndex(position.get() + along, 0, rowHeight));
    });

  useEffect(() => {
    scheduleOnUI(() => {
      "worklet";
      known.set(selected);
      const heading = target.get();
      if (count === 0 || dragging.get()) return;
      if (normalizeIndex(heading, count, looping) === selected) return;
      const base = Number.isNaN(heading) ? Math.round(position.get() / rowHeight) : heading;
      const rest = looping ? base + loopDelta(wrapIndex(base, count), selected, count) : selected;
      // When both rows read the same, as 12 hours on, there is nothing to see turning.
      const sameLabel = looping && wrapIndex(base, cycle) === wrapIndex(rest, cycle);
      target.set(rest);
      position.set(reduced || sameLabel ? rest * rowHeight : spring(rest * rowHeight, WHEEL_SNAP_SPRING));
    });
  }, [count, cycle, dragging, known, looping, position, reduced, rowHeight, selected, target]);

  useAnimatedReaction(
    () => Math.round(position.get() / rowHeight),
    (row, before) => {
      if (before !== null && row !== before) pulse.set(inTurn(timing(1, 50), timing(0, 220)));
    },
  );

  return { position, pulse, gesture: Gesture.Race(drag, tap) };
}
