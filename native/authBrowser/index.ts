import * as WebBrowser from "expo-web-browser";

import { AUTH_CALLBACK, type AuthBrowser } from "./types";

export const authBrowser: AuthBrowser = {
  open: (look) => ({
    async visit(address) {
      const result = await WebBrowser.openAuthSessionAsync(address, AUTH_CALLBACK, {
        createTask: false,
        showInRecents: false,
        showTitle: false,
        enableDefaultShareMenuItem: false,
        toolbarColor: look.toolbarColor,
        secondaryToolbarColor: look.toolbarColor,
        preferEphemeralSession: look.private,
      });
      return result.type === "success" ? result.url : null;
    },
    close: () => undefined,
  }),
};
