import { useState } from "react";

import { easeOutCubic, timing, useFollowing } from "@/ui/animate";
import { Button } from "@/ui/button";
import { placesFor, RollingNumber } from "@/ui/rollingNumber";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

export default function Rolling() {
  const { text } = usePalette();
  const [value, setValue] = useState(99);
  const rolling = useFollowing(value, (target) => timing(target, 650, easeOutCubic));
  return (
    <Exhibit title="Each digit rolls on when the one after it comes full circle">
      <RollingNumber
        value={rolling}
        places={placesFor(1000)}
        fontSize={48}
        style={[Type.figure, { color: text }]}
        label={String(value)}
      />
      <Button size="compact" label="Roll" onPress={() => setValue(value === 99 ? 128 : 99)} />
    </Exhibit>
  );
}
