import { type ReactNode, useState } from "react";
import {
  ActivityIndicator,
  type GestureResponderEvent,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";

import { FitText } from "./fitText";
import { AnimatedPressable, usePressSpring } from "./pressScale";
import type { Palette, ThemeScheme } from "./theme";
import { type Surface, useSurface } from "./tones";
import { ButtonMetrics, touchSlop, Type } from "./type";

export type ButtonVariant = "primary" | "secondary" | "text";
export type ButtonSize = "regular" | "compact";

type PressState = { pressed: boolean; hovered: boolean };

export type ButtonProps = Omit<PressableProps, "children" | "style" | "disabled"> & {
  label: string;
  variant?: ButtonVariant;
  size?: ButtonSize;
  icon?: ReactNode;
  /** Shows a spinner, and takes no presses. */
  loading?: boolean;
  disabled?: boolean;
  destructive?: boolean;
  surface?: Surface;
  /** In place of the look's own colours. */
  fill?: string;
  ink?: string;
  style?: StyleProp<ViewStyle> | ((state: PressState) => StyleProp<ViewStyle>);
};

export function buttonLook(variant: ButtonVariant, palette: Palette, scheme: ThemeScheme, destructive: boolean) {
  if (variant === "primary") return { fill: palette.button, ink: palette.onButton };
  const ink = destructive ? palette.error : palette.brand;
  if (variant === "text") return { fill: "transparent", ink };
  const border = scheme === "dark" ? "#3B2B58" : "#D8CBDF";
  return { fill: palette.card, ink, border: destructive ? palette.error : border };
}

export function buttonFrame(variant: ButtonVariant, size: ButtonSize) {
  const { touchTarget, textPaddingX, compactHeight, compactPaddingX, height, paddingX } = ButtonMetrics;
  if (variant === "text") return { minHeight: touchTarget, paddingHorizontal: textPaddingX };
  return size === "compact"
    ? { minHeight: compactHeight, paddingHorizontal: compactPaddingX }
    : { minHeight: height, paddingHorizontal: paddingX };
}

export function Button({
  label,
  variant = "primary",
  size = "regular",
  icon,
  loading = false,
  disabled = false,
  destructive = false,
  surface,
  fill,
  ink,
  style,
  hitSlop,
  accessibilityLabel = label,
  accessibilityState,
  onPressIn,
  onPressOut,
  ...pressable
}: ButtonProps) {
  const { palette, scheme } = useSurface(surface);
  const [pressed, setPressed] = useState(false);
  const press = usePressSpring(ButtonMetrics.pressScale);
  const look = buttonLook(variant, palette, scheme, destructive);
  const frame = buttonFrame(variant, size);
  const color = ink ?? look.ink;
  const off = disabled || loading;
  const busy = loading || (accessibilityState?.busy ?? false);
  const labelStyle = variant === "text" || size === "compact" ? Type.labelCompact : Type.label;

  return (
    <AnimatedPressable
      accessibilityRole="button"
      {...pressable}
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ ...accessibilityState, disabled: off, busy }}
      aria-busy={busy}
      aria-disabled={off}
      disabled={off}
      hitSlop={hitSlop ?? touchSlop(frame.minHeight)}
      onPressIn={(event: GestureResponderEvent) => {
        setPressed(true);
        press.onPressIn();
        onPressIn?.(event);
      }}
      onPressOut={(event: GestureResponderEvent) => {
        setPressed(false);
        press.onPressOut();
        onPressOut?.(event);
      }}
      style={[
        styles.button,
        frame,
        { backgroundColor: fill ?? look.fill },
        look.border ? { borderColor: look.border, borderWidth: ButtonMetrics.secondaryBorder } : null,
        disabled && !loading ? styles.disabled : null,
        typeof style === "function" ? style({ pressed, hovered: false }) : style,
        press.animatedStyle,
      ]}
    >
      {loading ? (
        <View aria-hidden>
          <ActivityIndicator color={color} size="small" />
        </View>
      ) : (
        icon
      )}
      <FitText text={label} minScale={0.8} style={[labelStyle, styles.label, { color }]} />
    </AnimatedPressable>
  );
}

export function PrimaryButton(props: ButtonProps) {
  return <Button {...props} variant="primary" />;
}

export function SecondaryButton({ tone = "brand", ...button }: ButtonProps & { tone?: "brand" | "danger" }) {
  return <Button {...button} variant="secondary" destructive={tone === "danger"} />;
}

type GlassButtonProps = Pick<
  ButtonProps,
  "label" | "onPress" | "icon" | "disabled" | "style" | "accessibilityLabel"
> & {
  variant?: "primary" | "glass";
  compact?: boolean;
};

export function GlassButton({ variant, compact, ...button }: GlassButtonProps) {
  const look = variant === "glass" ? "secondary" : "primary";
  return <Button {...button} variant={look} size={compact ? "compact" : "regular"} />;
}

const styles = StyleSheet.create({
  button: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: ButtonMetrics.gap,
    paddingVertical: 8,
    borderRadius: ButtonMetrics.radius,
  },
  disabled: { opacity: ButtonMetrics.disabledOpacity },
  label: { textAlign: "center" },
});
