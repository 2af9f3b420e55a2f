import { createCounter } from "@/lib/store/observable";

/**
 * Calls that should change something on the server and came to no answer: it may have happened or not.
 * Whoever shows what the server holds loads it again.
 */
export const unconfirmedCalls = createCounter();
