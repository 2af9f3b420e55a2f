import { usePickedTab } from "@/lib/app/usePickedTab";
import { useFeature } from "@/lib/features/features";

import { useIpBoxes } from "./useIpBoxes";

const TABS = [
  { id: "companion", label: "companionTabMine" },
  { id: "box", label: "companionTabBoxes" },
  { id: "shop", label: "companionTabShop" },
] as const;

/** Unless a tab was asked for or tapped, somebody without a companion is led to the box that waits for them. */
export function useCompanionTabs(asked: string | undefined) {
  const shop = useFeature("shop");
  const { boxes, companion } = useIpBoxes();
  const tabs = TABS.filter(({ id }) => id !== "shop" || shop);
  const present = (tab: string | undefined) => tabs.find(({ id }) => id === tab)?.id;
  const [wanted, select] = usePickedTab(present(asked));
  const boxWaits = !companion && boxes.some(({ status }) => status === "sealed");
  return { tabs, active: present(wanted) ?? (boxWaits ? "box" : "companion"), select };
}
