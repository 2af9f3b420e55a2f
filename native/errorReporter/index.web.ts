import type { ErrorReporter } from "./types";

export type * from "./types";

const nothing = () => undefined;

/** A browser reports nothing. */
export const errorReporter: ErrorReporter = { start: nothing, setTags: nothing, capture: nothing };
