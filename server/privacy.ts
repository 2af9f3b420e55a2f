import type { Route } from "./http";
import { page } from "./page";

const NOTE = `<p>A release opens this page on the product's web site. The stand-in server keeps what the app sends in
  memory, passes it on to nobody, and forgets it when it stops.</p>`;

export const privacyRoutes: Route[] = [
  { method: "GET", path: "/privacy", open: true, answer: () => page("Privacy policy", NOTE) },
];
