// Teaches the page to fetch the screens' scripts.
import "expo";

import { ctx as routes } from "expo-router/_ctx";

import { filesOfPath } from "./filesOfPath";

// Left to the router, each layout would be fetched after the one around it, and React holds every Suspense fallback
// for 300 ms. Routes that are loaded already render at once. The router retries a failed one and shows the error.
const opening = filesOfPath(routes.keys(), location.pathname).map(async (file) => routes(file));

// eslint-disable-next-line @typescript-eslint/no-require-imports -- an import would start the router at once
void Promise.allSettled(opening).then(() => require("expo-router/entry"));
