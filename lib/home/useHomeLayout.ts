import { useMemo, useState } from "react";
import { type LayoutChangeEvent, useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { navigationLayout } from "@/lib/app/navigationLayout";

import { type HomeHeights, homeLayout } from "./homeLayout";

/** Lays home out from the heights that its blocks report through `measure`. */
export function useHomeLayout() {
  const { width, height } = useWindowDimensions();
  const { frameWidth } = navigationLayout(width, height, useSafeAreaInsets());
  const [heights, setHeights] = useState<HomeHeights>({ viewport: 0, top: 0, deck: 0, plan: 0 });

  const measure = useMemo(() => {
    const report = (block: keyof HomeHeights) => (event: LayoutChangeEvent) => {
      const measured = event.nativeEvent.layout.height;
      // A hidden tab measures nothing.
      if (measured === 0) return;
      setHeights((held) => (held[block] === measured ? held : { ...held, [block]: measured }));
    };
    return { viewport: report("viewport"), top: report("top"), deck: report("deck"), plan: report("plan") };
  }, []);
  return { ...homeLayout(frameWidth, heights), measure };
}

export type HomeLayout = ReturnType<typeof useHomeLayout>;
