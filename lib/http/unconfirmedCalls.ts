import { createObservable } from "@/lib/store/observable";

const calls = createObservable({ count: 0 });

/**
 * Calls that should change something on the server and came to no answer: it may have happened or not.
 * Whoever shows what the server holds loads it again.
 */
export const unconfirmedCalls = {
  count: () => calls.getSnapshot().count,
  subscribe: calls.subscribe,
  add: () => calls.publish({ count: calls.getSnapshot().count + 1 }),
};
