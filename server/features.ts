import type { Route } from "./http";

export const featureRoutes: Route[] = [
  {
    method: "GET",
    path: "/features",
    open: true,
    answer: (_call, world) => ({ features: world.features, launches: world.launches }),
  },
  { method: "GET", path: "/app/version", open: true, answer: (_call, world) => ({ minimum: world.minimumVersion }) },
];
