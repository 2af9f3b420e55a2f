import type { ComponentProps } from "react";

import { Chip } from "@/ui/chip";

import { LifeColor } from "./lifeLook";

/** A chip whose see-through face stands out on the day's and the night's panels alike. */
export function PanelChip({ style, ...chip }: ComponentProps<typeof Chip>) {
  return <Chip {...chip} style={[!chip.selected && { backgroundColor: LifeColor.lavenderFill }, style]} />;
}
