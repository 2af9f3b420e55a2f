import type { Route } from "./http";

export const quizRoutes: Route[] = [
  // Nobody here has taken the quiz: it lives on the product's web site.
  { method: "GET", path: "/quiz/result", answer: () => ({ result: null }) },
];
