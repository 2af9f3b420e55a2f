import { useState } from "react";

/** The tab that was tapped, for as long as the route asks for the same one as it did then; else the one it asks for. */
export function usePickedTab<Tab>(asked: Tab | undefined): [wanted: Tab | undefined, pick: (tab: Tab) => void] {
  const [pick, setPick] = useState<{ asked: Tab | undefined; tab: Tab } | null>(null);
  return [pick && pick.asked === asked ? pick.tab : asked, (tab) => setPick({ asked, tab })];
}
