import type { KeyboardEvent, ReactNode, Ref } from "react";
import { type Insets, Pressable as BasePressable, type PressableProps, StyleSheet, View } from "react-native";

type Props = PressableProps & { ref?: Ref<View> };

/** What the browser's own press area leaves out: states for screen readers, the touch margin, and the space bar. */
export function Pressable({ accessibilityState, hitSlop, children, ...props }: Props) {
  const role = props.role ?? props.accessibilityRole;
  const reach = hitSlop ? outset(hitSlop) : {};
  const margin = Object.values(reach).some(Boolean) && <View style={[styles.margin, reach]} />;
  const withMargin = (content: ReactNode) => (
    <>
      {margin}
      {content}
    </>
  );
  return (
    <BasePressable
      {...ariaState(accessibilityState, role)}
      {...(role && role !== "button" && role !== "link" ? { onKeyDown: pressOnSpace } : null)}
      {...props}
    >
      {typeof children === "function" ? (state) => withMargin(children(state)) : withMargin(children)}
    </BasePressable>
  );
}

function outset(hitSlop: Insets | number) {
  const slop = typeof hitSlop === "number" ? { top: hitSlop, bottom: hitSlop, left: hitSlop, right: hitSlop } : hitSlop;
  return { top: -(slop.top ?? 0), bottom: -(slop.bottom ?? 0), left: -(slop.left ?? 0), right: -(slop.right ?? 0) };
}

function ariaState(state: PressableProps["accessibilityState"], role: string | undefined) {
  if (!state) return null;
  const { selected, checked, busy, expanded } = state;
  const chosen = role === "button" ? "aria-pressed" : role === "radio" ? "aria-checked" : "aria-selected";
  return {
    ...(selected !== undefined ? { [chosen]: selected } : null),
    ...(checked !== undefined ? { "aria-checked": checked } : null),
    "aria-busy": busy,
    "aria-expanded": expanded,
  };
}

function pressOnSpace(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== " " || event.target !== event.currentTarget) return;
  event.preventDefault();
  event.currentTarget.click();
}

const styles = StyleSheet.create({
  margin: { position: "absolute" },
});
