/*
 * Keeps a journal of events already sent and of challenge states, so that a repeated notice isn't
 * reported again. Both tracking functions hand their work to step, which waits its turn, asks
 * whether analytics is on, reads the journal and supplies a write function. The work notes the
 * event, sends it, and writes the earlier state back if sending answers false.
 */
import { accountDataOperation, type AssertLive } from "@/lib/app/accountData";
import * as json from "@/lib/json/readers";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { type KeyValueStore, keyValueStore } from "@/native/keyValueStore";

import { analyticsEnabled, trackUsageEvent, type UsageEvent } from "./usageEvents";

const MILESTONES_KEY = "zevivu.analytics.milestones.v1";
/**
 * Beyond this the oldest receipt is dropped, and its event would go out again if it were offered
 * once more.
 */
const MOST_RECEIPTS = 512;
const MOST_ATTEMPTS = 128;

const ATTEMPT_STATES = ["active", "completed", "failed"] as const;

export type AttemptState = (typeof ATTEMPT_STATES)[number];

type Journal = {
  /** The events sent already, oldest first. */
  receipts: string[];
  /** The last state seen of each challenge attempt, in the order they were first seen. */
  challenges: Record<string, AttemptState>;
};

const readJournal = json.object<Journal>({
  receipts: json.list(json.string),
  challenges: json.record(json.oneOf(ATTEMPT_STATES)),
});

/**
 * Only a missing journal counts as empty. A damaged one throws, so step ends before anything is
 * written over it or sent.
 */
function parseJournal(text: string | null): Journal {
  return text === null ? { receipts: [], challenges: {} } : json.parse(text, readJournal);
}

type Write = (change: Partial<Journal>) => Promise<void>;

/**
 * Sends some events once, however often they are noticed. The journal is written before the event
 * goes out: an app that stops in between loses the event, but never sends it twice.
 */
export function createUsageMilestones(
  storage: Pick<KeyValueStore, "getItem" | "setItem">,
  send: (event: UsageEvent) => Promise<boolean>,
  enabled: () => Promise<boolean>,
) {
  // One piece of work at a time: two that read the same journal would overwrite each other's
  // entries.
  const queue = createSerialQueue();

  const step = async (work: (journal: Journal, write: Write) => Promise<void>) => {
    const record = async (assertLive: AssertLive) => {
      assertLive();
      const wanted = await enabled();
      // Repeated after the waits, so that a step which may no longer go on stops before it touches
      // the store.
      assertLive();
      // With analytics off no receipt is written, so the event can still go out when it is noticed
      // later.
      if (!wanted) return;
      const journal = parseJournal(await storage.getItem(MILESTONES_KEY));
      assertLive();
      await work(journal, async (change) => {
        assertLive();
        // Builds on the journal as it was read, not on an earlier write of this step; taking
        // something back means passing the full old value.
        await storage.setItem(MILESTONES_KEY, JSON.stringify({ ...journal, ...change }));
        assertLive();
      });
    };
    // Failures end here with a warning, so callers needn't catch any.
    try {
      await accountDataOperation((assertLive) => queue.run(() => record(assertLive)));
    } catch {
      console.warn("Analytics milestone could not be recorded");
    }
  };

  return {
    trackUsageOnce(key: string, event: UsageEvent): Promise<void> {
      return step(async ({ receipts }, write) => {
        const receipt = `${event.name}:${key}`;
        if (receipts.includes(receipt)) return;
        await write({ receipts: [...receipts, receipt].slice(-MOST_RECEIPTS) });
        // Restores the list as it was read, including the oldest receipt if the limit had pushed
        // it out.
        if (!(await send(event))) await write({ receipts });
      });
    },

    /** Reports the end of an attempt that was seen running. */
    observeChallengeUsage(attempt: string, days: number, state: AttemptState): Promise<void> {
      return step(async ({ challenges }, write) => {
        const last = challenges[attempt];
        // "completed" and "failed" are final; a later "active" for the same attempt is ignored.
        if (last === state || last === "completed" || last === "failed") return;
        // A known attempt keeps its place when its state changes, so the limit drops those first
        // seen longest ago.
        const kept = Object.entries({ ...challenges, [attempt]: state }).slice(-MOST_ATTEMPTS);
        await write({ challenges: Object.fromEntries(kept) });
        // An attempt first seen at its end has no earlier state: it is noted, not reported.
        if (last !== "active" || state === "active") return;
        const sent = await send({ name: "challenge", result: state, challenge_days: days });
        // The later of two equal keys wins, so the attempt is "active" again and its end can be
        // reported next time.
        if (!sent) await write({ challenges: Object.fromEntries([...kept, [attempt, "active"]]) });
      });
    },
  };
}

export const { trackUsageOnce, observeChallengeUsage } = createUsageMilestones(
  keyValueStore,
  trackUsageEvent,
  analyticsEnabled,
);
