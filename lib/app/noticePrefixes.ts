/** The identifier of every bedtime notification begins so. */
export const BEDTIME_REMINDER_PREFIX = "zevivu.bedtime.";

/** Begins the identifier of every reminder of the life plan. */
export const LIFE_REMINDER_PREFIX = "zevivu.butler.";
