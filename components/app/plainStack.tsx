import { Stack } from "expo-router";

import { usePalette } from "@/ui/theme";

/** The screens of one area, one above the other, without a header of the navigator's own. */
export function PlainStack() {
  const palette = usePalette();
  return <Stack screenOptions={{ headerShown: false, contentStyle: { backgroundColor: palette.bg } }} />;
}
