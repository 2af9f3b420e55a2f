import { type EffectCallback, useEffect } from "react";

// Stands in for the router: the gallery is one page, and always in front.
export function useFocusEffect(effect: EffectCallback): void {
  useEffect(() => effect(), [effect]);
}

export const useIsFocused = () => true;
