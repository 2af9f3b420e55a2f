/** When tests begin unless they name a time, so that they see the same day on every day. */
export const EVENING = "2026-03-04T20:00";
