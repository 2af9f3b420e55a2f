import { Image } from "expo-image";

export function DevicePicture({ size }: { size: number }) {
  return (
    <Image
      accessibilityLabel=""
      accessible={false}
      contentFit="contain"
      source={require("@/assets/health/device-placeholder.svg")}
      style={{ width: size, height: size }}
    />
  );
}
