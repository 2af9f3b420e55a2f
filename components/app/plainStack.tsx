import { Stack } from "expo-router";

import { usePalette } from "@/ui/theme";

/** The screens of one area, one above the other, without a header of the navigator's own. */
export function PlainStack({ animation }: { animation?: "slide_from_right" }) {
  const palette = usePalette();
  return <Stack screenOptions={{ headerShown: false, animation, contentStyle: { backgroundColor: palette.bg } }} />;
}
