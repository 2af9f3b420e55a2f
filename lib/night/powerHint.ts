import type { TranslationKey } from "@/i18n/translate";

import type { BackgroundPowerState } from "./types";

export const POWER_HINT_KEYS = {
  restricted: "batteryRestrictedHint",
  optimized: "batteryOptimizedHint",
  vendor: "batteryVendorHint",
} as const satisfies Record<string, TranslationKey>;

export type PowerHint = keyof typeof POWER_HINT_KEYS;

/** Makers whose phones have a power manager of their own beside the system's. */
const POWER_HINT_VENDORS: readonly string[] = [
  "xiaomi",
  "redmi",
  "poco",
  "oppo",
  "realme",
  "oneplus",
  "vivo",
  "iqoo",
  "huawei",
  "honor",
  "meizu",
  "tecno",
  "infinix",
  "itel",
];

/** Which battery setting may end the night early. */
export function powerHintFor(power: BackgroundPowerState | null | undefined): PowerHint | null {
  if (!power) return null;
  if (power.backgroundRestricted) return "restricted";
  if (power.ignoringBatteryOptimizations) return null;
  return POWER_HINT_VENDORS.includes(power.manufacturer) ? "vendor" : "optimized";
}
