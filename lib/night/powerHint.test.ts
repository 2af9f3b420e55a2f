import { powerHintFor } from "./powerHint";

test.each([
  ["samsung", true, true, "restricted"],
  ["xiaomi", false, false, "vendor"],
  ["xiaomi", false, true, null],
  ["google", false, false, "optimized"],
  ["google", false, true, null],
])("%s, restricted %s, exempt %s: %s", (manufacturer, backgroundRestricted, ignoringBatteryOptimizations, hint) => {
  expect(powerHintFor({ manufacturer, backgroundRestricted, ignoringBatteryOptimizations })).toBe(hint);
});
