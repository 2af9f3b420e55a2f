import type { ReactNode } from "react";
import { Text } from "react-native";

import type { StackTone } from "../stackedCards";
import { Type } from "../type";

type CardCopyProps = { children: ReactNode; palette: StackTone; muted?: boolean; strong?: boolean };

export function CardCopy({ children, palette, muted = false, strong = false }: CardCopyProps) {
  const color = muted ? palette.muted : palette.ink;
  return <Text style={[strong ? Type.bodyStrong : Type.body, { color }]}>{children}</Text>;
}
