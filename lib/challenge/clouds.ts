import { clamp } from "@/lib/numbers/clamp";
import { wholeCount } from "@/lib/numbers/wholeCount";

import { nightsDone } from "./milestones";

export const CLOUDS_IN_VIEW = 7;
export const CLOUD_EDGE_OPACITY = 0.15;
const SLOT_WIDTH = { least: 34, most: 56 } as const;

export type CloudState = "done" | "next" | "missed" | "todo";

export function cloudStates(days: number, progress: number, attempt: { joined: boolean; failed: boolean }) {
  const done = nightsDone(progress, days);
  return Array.from({ length: wholeCount(days) }, (_, index): CloudState => {
    if (index < done) return "done";
    if (index > done || !attempt.joined) return "todo";
    return attempt.failed ? "missed" : "next";
  });
}

export function cloudSlotWidth(viewport: number, days: number): number {
  if (!Number.isFinite(viewport) || viewport <= 0) return 0;
  const count = Math.max(1, wholeCount(days));
  // Half a cloud at the edge shows that the row goes on.
  const inView = count > CLOUDS_IN_VIEW ? CLOUDS_IN_VIEW + 0.5 : count;
  return clamp(viewport / inView, SLOT_WIDTH.least, SLOT_WIDTH.most);
}

/** Tonight's cloud or the missed one, else the last that is lit. */
export function cloudFocusIndex(states: readonly CloudState[]): number {
  const open = states.findIndex((state) => state === "next" || state === "missed");
  return open >= 0 ? open : Math.max(0, states.filter((state) => state === "done").length - 1);
}

/** The offset, in whole slots, that brings a cloud nearest to the middle. */
export function cloudScrollX(focus: number, count: number, slot: number, viewport: number): number {
  if (!(slot > 0 && viewport > 0 && Number.isFinite(focus))) return 0;
  const centre = (Math.max(0, focus) + 0.5) * slot;
  return clamp(Math.round((centre - viewport / 2) / slot) * slot, 0, Math.max(0, count * slot - viewport));
}

/** A cloud fades near an edge only as far as more of the row lies beyond it. */
export function cloudEdgeOpacity(center: number, scrollX: number, viewport: number, maxX: number, fade: number) {
  "worklet";
  if (!(fade > 0 && viewport > 0 && maxX > 0)) return 1;
  const position = center - scrollX;
  const left = clamp(1 - position / fade, 0, 1) * clamp(scrollX / fade, 0, 1);
  const right = clamp(1 - (viewport - position) / fade, 0, 1) * clamp((maxX - scrollX) / fade, 0, 1);
  return 1 - (1 - CLOUD_EDGE_OPACITY) * Math.max(left, right);
}
