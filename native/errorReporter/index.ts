import type { ErrorReporter } from "./types";

export type * from "./types";

/** The reporter's code is loaded only by an app whose build settings switch it on. */
function client(): typeof import("@sentry/react-native") {
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- it must run before the router loads
  return require("@sentry/react-native");
}

export const errorReporter: ErrorReporter = {
  start: (options) => client().init(options),
  setTags: (tags) => client().setTags(tags),
  capture: (error, context) => {
    client().captureException(error, context);
  },
};
