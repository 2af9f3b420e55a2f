import { Stack } from "expo-router";

import { usePalette } from "@/ui/theme";

/** Each screen is in the stack at most once per night. */
function nightId(_name: string, params: Record<string, unknown>): string {
  return String(params.id);
}

export default function HistoryStack() {
  const { bg } = usePalette();
  return (
    <Stack screenOptions={{ headerShown: false, animation: "slide_from_right", contentStyle: { backgroundColor: bg } }}>
      <Stack.Screen name="[id]" dangerouslySingular={nightId} />
      <Stack.Screen name="details/[id]" dangerouslySingular={nightId} />
      <Stack.Screen name="ai/[id]" dangerouslySingular={nightId} />
    </Stack>
  );
}
