import type { RefObject } from "react";
import type { ScrollView } from "react-native";

/** Other ways than a finger to scroll; only the browser has any (see `scrollReach.web.ts`). */
export function useScrollReach(_area: RefObject<ScrollView | null>, _sideways?: boolean | null): void {}
