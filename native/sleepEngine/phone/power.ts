import { isBatteryOptimizationEnabledAsync } from "expo-battery";
import { manufacturer } from "expo-device";
import { Linking, Platform } from "react-native";

import type { SleepEngine } from "../types";

/** What Android's battery settings may do to a night; an iPhone has none that stop a recording. */
export const power: Pick<SleepEngine, "getBackgroundPowerState" | "openBatterySettings"> =
  Platform.OS === "android"
    ? {
        async getBackgroundPowerState() {
          return {
            // No library reports the stricter "Restricted"; such a phone gets the hint for optimised ones.
            backgroundRestricted: false,
            manufacturer: manufacturer?.toLowerCase() ?? "",
            ignoringBatteryOptimizations: !(await isBatteryOptimizationEnabledAsync()),
          };
        },
        openBatterySettings: () =>
          Linking.sendIntent("android.settings.IGNORE_BATTERY_OPTIMIZATION_SETTINGS").then(
            () => true,
            () => false,
          ),
      }
    : {};
