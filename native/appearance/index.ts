import { setBackgroundColorAsync } from "expo-system-ui";
import { Appearance as Platform } from "react-native";

import type { Appearance } from "./types";

export const appearance: Appearance = {
  setColorScheme: (preference) => Platform.setColorScheme(preference === "system" ? "unspecified" : preference),
  setBackgroundColor: setBackgroundColorAsync,
};
