/*
 * Draws a round key that shrinks when pressed and holds either a named glyph or an icon of the
 * caller's own, plus a share key built on it. The surface picks the palette and scheme here and is
 * handed on to the glyph, so both are coloured for the same ground. One width, chosen by size,
 * sets the circle, the glyph's disc and the default touch area.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";

import { useI18n } from "@/i18n/language";

import { AppIcon, type IconName } from "./appIcon";
import { PressScale, type PressScaleProps } from "./pressScale";
import { revozTone, type Surface, useSurface } from "./tones";
import { ButtonMetrics, touchSlop } from "./type";

/**
 * Exactly one of `glyph` and `icon` is given; the union makes the compiler refuse both or neither.
 */
export type IconKeyProps = Omit<PressScaleProps, "children" | "style" | "scaleTo"> & {
  size?: "regular" | "compact";
  /** "card" has a face and an edge, "plain" neither. */
  tone?: "card" | "plain";
  surface?: Surface;
  style?: StyleProp<ViewStyle>;
} & ({ glyph: IconName; icon?: undefined } | { glyph?: undefined; icon: ReactNode });

/** A round key without a text: always give it an accessibility label. */
export function IconKey({
  glyph,
  icon,
  size = "regular",
  tone = "card",
  surface = "auto",
  style,
  hitSlop,
  ...pressable
}: IconKeyProps) {
  const { palette, scheme } = useSurface(surface);
  const width = size === "compact" ? ButtonMetrics.iconKeyCompact : ButtonMetrics.iconKey;
  // With a glyph, the disc around it is the face.
  const face = tone === "card" &&
    !glyph && {
      backgroundColor: palette.card,
      borderColor: revozTone(scheme).keyRing,
      borderWidth: StyleSheet.hairlineWidth,
    };
  // The role stands before the spread, so a caller can replace it; the press scale stands after it
  // and is fixed. The caller's style comes last and wins even over the disabled opacity.
  return (
    <PressScale
      accessibilityRole="button"
      {...pressable}
      hitSlop={hitSlop ?? touchSlop(width)}
      scaleTo={ButtonMetrics.iconPressScale}
      style={[
        styles.key,
        { width, height: width, borderRadius: width / 2 },
        face,
        pressable.disabled && styles.disabled,
        style,
      ]}
    >
      {glyph ? (
        <AppIcon name={glyph} size={20} frame={tone === "card" ? "disc" : "none"} discSize={width} surface={surface} />
      ) : (
        icon
      )}
    </PressScale>
  );
}

type ShareKeyProps = {
  onPress?: IconKeyProps["onPress"];
  label?: string;
  surface?: Surface;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  size?: IconKeyProps["size"];
};

export function ShareKey({ label, size = "compact", ...key }: ShareKeyProps) {
  const { t } = useI18n();
  // The fixed slop replaces the one worked out from the width.
  return <IconKey {...key} glyph="share" size={size} accessibilityLabel={label ?? t("share")} hitSlop={10} />;
}

const styles = StyleSheet.create({
  key: { alignItems: "center", justifyContent: "center" },
  disabled: { opacity: ButtonMetrics.disabledOpacity },
});
