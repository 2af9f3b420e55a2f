import { Redirect, useLocalSearchParams } from "expo-router";

import { HighlightScreen } from "@/components/highlights/highlightScreen";
import type { HighlightParams } from "@/lib/highlights/useHighlightScreen";
import { useHighlightsEnabled } from "@/lib/night/sleepLab";

export default function HighlightRoute() {
  const params = useLocalSearchParams<HighlightParams>();
  return useHighlightsEnabled() ? <HighlightScreen {...params} /> : <Redirect href="/history" />;
}
