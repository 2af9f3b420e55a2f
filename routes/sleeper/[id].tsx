import { Redirect, useLocalSearchParams } from "expo-router";

import { SleeperPage } from "@/components/social/sleeperPage";
import { DEMO_ENABLED, isDemoId } from "@/lib/demo/demoSwitch";

export default function SleeperScreen() {
  const { id = "" } = useLocalSearchParams<{ id?: string }>();
  if (isDemoId(id) && !DEMO_ENABLED) return <Redirect href="/community" />;
  return <SleeperPage key={id} id={id} />;
}
