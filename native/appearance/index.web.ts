import { setBackgroundColorAsync } from "expo-system-ui";

import type { Appearance } from "./types";

export const appearance: Appearance = {
  setColorScheme(preference) {
    document.documentElement.style.colorScheme = preference === "system" ? "light dark" : preference;
  },
  setBackgroundColor: setBackgroundColorAsync,
};
