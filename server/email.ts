import type { Route } from "./http";

export const emailRoutes: Route[] = [
  // The call itself, seen in the log, is all that there is to it.
  { method: "POST", path: "/email/activity", answer: () => ({}) },
];
