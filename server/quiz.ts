import type { SleepTypeId } from "@/lib/profile/sleepType";

import type { Route } from "./http";
import { perAccount } from "./perAccount";

/** The quiz itself lives on the product's web site; here only a seed gives somebody a result. */
export const quizOf = perAccount((): { result: { typeId: SleepTypeId } | null } => ({ result: null }));

export const quizRoutes: Route[] = [
  { method: "GET", path: "/quiz/result", answer: (_call, _world, account) => quizOf(account) },
];
