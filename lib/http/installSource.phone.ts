import { Platform } from "react-native";
import { getInstallerPackageName } from "react-native-device-info";

import { getAndroidUpdateSource } from "./installSource";

test.each([
  ["com.android.vending", "google-play"],
  ["unknown", "direct"],
])("an app whose installer is %s counts as %s on Android only", async (installer, source) => {
  jest.mocked(getInstallerPackageName).mockResolvedValue(installer);
  expect(await getAndroidUpdateSource()).toBe(Platform.OS === "android" ? source : "unknown");
});
