import type { Experiments } from "@/lib/habits/experiments";
import { experimentsStore } from "@/lib/habits/useExperiments";
import { loadPlan } from "@/lib/plan/planStore";

let latest = 0;

function runOf({ active, trial }: Experiments): string | null {
  if (active) return `${active.id} ${active.start}`;
  return trial && `${trial.recipeId} ${trial.start}`;
}

/**
 * Waits for a call whose success is to change the bedtime plan and what is being tested. False when the user has
 * changed either since, or has begun another such call: the late answer must not undo what they did last.
 */
export async function stillNewest(userId: string, call: () => Promise<unknown>): Promise<boolean> {
  const own = ++latest;
  const look = async () => {
    const [plan, log] = await Promise.all([loadPlan(userId), experimentsStore.load(userId).catch(() => null)]);
    return { plan: JSON.stringify(plan), run: log && runOf(log) };
  };
  const before = await look();
  await call();
  const { plan, run } = await look();
  return own === latest && plan === before.plan && (run === null || run === before.run);
}
