import { Image } from "expo-image";

const MACHINE: number = require("@/assets/scenes/cotton-candy-machine.png");

export function CandyMachine({ size }: { size: number }) {
  return <Image accessibilityLabel="" contentFit="contain" source={MACHINE} style={{ width: size, height: size }} />;
}
