import type { KeyboardEvent, ReactNode, Ref } from "react";
import { type Insets, Pressable as BasePressable, type PressableProps, StyleSheet, View } from "react-native";

type Props = PressableProps & { ref?: Ref<View> };

/** What the browser's own press area leaves out: states for screen readers, the touch margin, the space bar and the arrow keys. */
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
      {...(role && role !== "button" && role !== "link" ? { onKeyDown } : null)}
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

const ARROW_STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

function onKeyDown(event: KeyboardEvent<HTMLElement>) {
  if (event.target !== event.currentTarget || event.altKey || event.metaKey) return;
  const pressed = event.key === " " ? event.currentTarget : neighbour(event.currentTarget, ARROW_STEPS[event.key]);
  if (!pressed) return;
  event.preventDefault();
  pressed.focus();
  pressed.click();
}

/** The next radio button or tab of the same group, round the ends. */
function neighbour(control: HTMLElement, step: number | undefined): HTMLElement | undefined {
  const role = control.getAttribute("role");
  const group = control.closest("[role=radiogroup], [role=tablist]");
  if (!step || !group || (role !== "radio" && role !== "tab")) return undefined;
  const members = [...group.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`)];
  const place = members.indexOf(control);
  return place < 0 ? undefined : members[(place + step + members.length) % members.length];
}

const styles = StyleSheet.create({
  margin: { position: "absolute" },
});
