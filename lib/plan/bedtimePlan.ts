import type { HabitSignals } from "@/lib/habits/signals";
import { clampMix, DEFAULT_MIX, type Mix, totalMinutes } from "@/lib/sound/mix";

/** Offsets are whole minutes from bedtime: 0 is bedtime, -30 half an hour before it. */
export const PLAN_WINDOW_MIN = 180;
/** The grid of the offsets, and the shortest step. */
export const PLAN_STEP_MIN = 5;
/** The most steps a plan holds. */
export const PLAN_LIMIT = 6;

const GAP_MIN = 5;

/** The kinds of steps. Their order decides between steps that begin together. */
export const PLAN_TEMPLATE = [
  { id: "shower", duration: 20, offset: -75 },
  { id: "journal", duration: 5, offset: -50 },
  { id: "room", duration: 5, offset: -45 },
  { id: "dim", duration: 2, offset: -40 },
  { id: "tea", duration: 5, offset: -35 },
  { id: "stretch", duration: 10, offset: -30 },
  { id: "read", duration: 15, offset: -30 },
  { id: "phone", duration: 2, offset: -15 },
  { id: "teeth", duration: 5, offset: -15 },
  { id: "breathe", duration: 5, offset: -20 },
  { id: "sound", duration: 5, offset: -10 },
  { id: "ready", duration: 0, offset: 0 },
] as const;

export type PlanItemId = (typeof PLAN_TEMPLATE)[number]["id"];

export const PLAN_ITEM_IDS: readonly PlanItemId[] = PLAN_TEMPLATE.map(({ id }) => id);

export type PlanItem = { id: PlanItemId; offset: number };

/** Seconds of one breath's parts, and how many minutes to go on. */
export type BreathingRhythm = { inhale: number; hold: number; exhale: number; minutes: number };

export const BREATHING_LIMITS = { inhale: [3, 6], hold: [0, 7], exhale: [4, 8], minutes: [2, 10] } as const;

export type BedtimePlan = {
  /** In the order of the evening. */
  items: PlanItem[];
  /** "ai" follows the check-ins day by day; "manual" stays as the user left it. */
  source: "ai" | "manual";
  breathing?: BreathingRhythm | null;
  /** The recipe the plan was taken from. */
  recipeId?: string | null;
  /** What the sound step plays; the default mix when there is none. */
  sound?: Mix | null;
  /** Sleep tracking starts by itself when the sound ends; true unless it is false. */
  autoSleep?: boolean;
};

export type PlanReason = keyof HabitSignals;

/** The plan in force, and which signal put a step into it. */
export type PlanInForce = { plan: BedtimePlan; reasons: Partial<Record<PlanItemId, PlanReason>> };

/** Steps also come from recipes, which other versions of the app write. */
export function isPlanItemId(id: unknown): id is PlanItemId {
  return (PLAN_ITEM_IDS as readonly unknown[]).includes(id);
}

const rank = (id: PlanItemId) => Math.max(0, PLAN_ITEM_IDS.indexOf(id));

// Adding 0 turns the -0 of a step at bedtime into a plain 0.
const roundUp = (minutes: number) => Math.ceil(minutes / PLAN_STEP_MIN) * PLAN_STEP_MIN + 0;
const roundDown = (minutes: number) => Math.floor(minutes / PLAN_STEP_MIN) * PLAN_STEP_MIN + 0;

export function clampOffset(minutes: number): number {
  const rounded = Math.round(minutes / PLAN_STEP_MIN) * PLAN_STEP_MIN;
  return Math.max(-PLAN_WINDOW_MIN, Math.min(0, rounded)) + 0;
}

export function sortPlan(items: readonly PlanItem[]): PlanItem[] {
  return [...items].sort((a, b) => a.offset - b.offset || rank(a.id) - rank(b.id));
}

export function defaultStepLength(id: string): number {
  if (id === "ready") return 0;
  const duration = PLAN_TEMPLATE.find((row) => row.id === id)?.duration ?? PLAN_STEP_MIN;
  return Math.max(PLAN_STEP_MIN, roundUp(duration));
}

/** Lays steps out back to back so that the last one ends at bedtime. */
export function arrangePlan(ids: readonly string[], lengths: Partial<Record<string, number>> = {}): PlanItem[] {
  const items: PlanItem[] = [];
  // From the last step back: each must end before the one that follows it begins.
  let next: number | null = null;
  for (const { id, duration } of [...PLAN_TEMPLATE].reverse()) {
    if (!ids.includes(id)) continue;
    const length = lengths[id] ?? duration;
    let offset: number;
    if (id === "ready") offset = 0;
    else if (id === "sound" && !next) offset = -roundUp(length);
    else if (next === null) offset = roundDown(-length);
    else offset = Math.min(roundDown(next - GAP_MIN - length), next - PLAN_STEP_MIN);
    next = Math.max(-PLAN_WINDOW_MIN, offset) + 0;
    items.push({ id, offset: next });
  }
  return sortPlan(items);
}

/** Moves the first `count` steps earlier, or later by negative minutes. */
function moveFirst(sorted: readonly PlanItem[], count: number, minutes: number): PlanItem[] {
  return sorted.map((item, index) => (index < count ? { ...item, offset: item.offset - minutes + 0 } : item));
}

/** A step lasts until the next one begins, the last one until bedtime. */
function lengthAt(sorted: readonly PlanItem[], index: number): number {
  return (sorted[index + 1]?.offset ?? 0) - (sorted[index]?.offset ?? 0);
}

/** Puts a new step where it belongs and moves the steps before it earlier, as far as there is room. */
export function insertStep(items: PlanItem[], id: string, length = defaultStepLength(id)): PlanItem[] {
  if (!isPlanItemId(id) || items.some((item) => item.id === id)) return items;
  const following = sortPlan(items).find((item) => rank(item.id) > rank(id));
  const sorted = sortPlan([...items, { id, offset: following?.offset ?? 0 }]);
  const room = roundDown((sorted[0]?.offset ?? 0) + PLAN_WINDOW_MIN);
  const position = sorted.findIndex((item) => item.id === id);
  return moveFirst(sorted, position + 1, Math.max(0, Math.min(length, room)));
}

/** Makes a step longer or shorter by moving its start and the steps before it; null when that isn't possible. */
export function resizeStep(
  items: readonly PlanItem[],
  id: string,
  delta: number,
  maxLength = PLAN_WINDOW_MIN,
): PlanItem[] | null {
  const sorted = sortPlan(items);
  const index = sorted.findIndex((item) => item.id === id);
  const first = sorted[0];
  if (index < 0 || !first || delta === 0) return null;
  const length = lengthAt(sorted, index) + delta;
  if (delta < 0 ? length < PLAN_STEP_MIN : length > maxLength) return null;
  if (first.offset - delta < -PLAN_WINDOW_MIN) return null;
  return moveFirst(sorted, index + 1, delta);
}

/** Takes a step out; the steps before it move later into its time. */
export function removeStep(items: PlanItem[], id: string): PlanItem[] {
  const sorted = sortPlan(items);
  const index = sorted.findIndex((item) => item.id === id);
  if (index < 0) return items;
  const moved = moveFirst(sorted, index, -Math.max(0, lengthAt(sorted, index)));
  return moved.filter((item) => item.id !== id);
}

export function addItem(plan: BedtimePlan, id: string, limit: number): BedtimePlan {
  const row = PLAN_TEMPLATE.find((step) => step.id === id);
  if (!row || plan.items.length >= limit || plan.items.some((item) => item.id === id)) return plan;
  return { ...plan, items: sortPlan([...plan.items, { id: row.id, offset: row.offset }]), source: "manual" };
}

export function removeItem(plan: BedtimePlan, id: string): BedtimePlan {
  return { ...plan, items: plan.items.filter((item) => item.id !== id), source: "manual" };
}

export function shiftItem(plan: BedtimePlan, id: string, delta: number): BedtimePlan {
  const items = plan.items.map((item) =>
    item.id === id ? { ...item, offset: clampOffset(item.offset + delta) } : item,
  );
  return { ...plan, items: sortPlan(items), source: "manual" };
}

export function soundMinutes(plan: Pick<BedtimePlan, "sound">): number {
  return totalMinutes(plan.sound ?? DEFAULT_MIX);
}

/** How long before bedtime the first step begins. */
export function routineMinutes(items: readonly Pick<PlanItem, "offset">[]): number {
  return Math.max(0, ...items.map(({ offset }) => -offset));
}

/** How long each step of a sorted list lasts. */
export function stepMinutes(items: readonly PlanItem[]): number[] {
  return items.map((_, index) => lengthAt(items, index));
}

export function hasStep({ items }: { items: readonly { id: PlanItemId }[] }, id: PlanItemId): boolean {
  return items.some((item) => item.id === id);
}

/** Whether two plans hold the same steps at the same times, with the same breathing and sound. */
export function sameEvening(a: BedtimePlan | null, b: BedtimePlan | null): boolean {
  const gist = (plan: BedtimePlan | null) =>
    plan && JSON.stringify([plan.items, plan.breathing ?? null, plan.sound ? clampMix(plan.sound) : null]);
  return gist(a) === gist(b);
}

/** Lays the plan's steps out anew, with the sound step as long as its mix; the plan is the user's own from then on. */
export function respacePlan(plan: BedtimePlan): BedtimePlan {
  const ids = plan.items.map(({ id }) => id);
  return { ...plan, items: arrangePlan(ids, { sound: soundMinutes(plan) }), source: "manual" };
}

/** Starts the sound step so that the sound ends at bedtime. */
export function withSoundTiming(plan: BedtimePlan): BedtimePlan {
  if (!plan.items.some(({ id }) => id === "sound")) return plan;
  const offset = clampOffset(-soundMinutes(plan));
  const items = plan.items.map((item) => (item.id === "sound" ? { ...item, offset } : item));
  return { ...plan, items: sortPlan(items) };
}

/** What each signal asks for, most helpful first; alcohol only asks for tea where caffeine doesn't. */
const WANTED: readonly (readonly [PlanItemId, PlanReason])[] = [
  ["phone", "screen"],
  ["room", "snore"],
  ["shower", "tired"],
  ["tea", "caffeine"],
  ["tea", "alcohol"],
  ["journal", "irregular"],
  ["sound", "snore"],
];

/** A plan with fewer steps is filled up with these. */
const FILLERS: readonly PlanItemId[] = ["phone", "read"];
const FEWEST_STEPS = 4;

export function aiPlan(signals: HabitSignals): PlanInForce {
  const ids: PlanItemId[] = ["dim", "breathe", "ready"];
  const reasons: PlanInForce["reasons"] = {};
  for (const [id, reason] of WANTED) {
    if (!signals[reason] || ids.includes(id) || ids.length >= PLAN_LIMIT) continue;
    ids.push(id);
    reasons[id] = reason;
  }
  for (const id of FILLERS) {
    if (ids.length < FEWEST_STEPS && !ids.includes(id)) ids.push(id);
  }
  return { plan: { items: arrangePlan(ids), source: "ai" }, reasons };
}

/** A plan that the user never edited is made anew from today's signals. */
export function effectivePlan(saved: BedtimePlan | null, signals: HabitSignals): PlanInForce {
  if (saved?.source === "manual") return { plan: withSoundTiming(saved), reasons: {} };
  const { plan, reasons } = aiPlan(signals);
  const sound = saved?.sound ?? null;
  const ids = plan.items.map(({ id }) => id);
  const items = arrangePlan(ids, { sound: soundMinutes({ sound }) });
  return { plan: { items, source: "ai", sound, autoSleep: saved?.autoSleep ?? true }, reasons };
}
