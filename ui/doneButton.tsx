import { type ReactNode, useRef, useState } from "react";
import { Platform, type StyleProp, type TextStyle, type ViewStyle } from "react-native";

import { announce } from "./announce";
import { DoneMorph, type DonePhase } from "./doneMorph";
import { FitText } from "./fitText";
import { NightColor } from "./tones";
import { ButtonMetrics, Type } from "./type";
import { useStillShown } from "./useStillShown";

export const DONE_TONE = {
  brand: { fill: NightColor.brand, ink: "#FFFFFF" },
  accent: { fill: NightColor.accent, ink: NightColor.onAccent },
  gold: { fill: "#F6D27A", ink: "#30243F" },
  light: { fill: "#FFFFFF", ink: "#3E2E55" },
} as const;

type DoneButtonProps = {
  label: string;
  /**
   * The action, which stores what the press means: whoever goes on before the celebration ends loses nothing.
   * It fails when it throws, rejects or comes to `false`; without one, a press just celebrates.
   */
  onPress?: () => unknown;
  /** Leads on once the success has been celebrated; never after unmounting. */
  onDone?: () => void;
  tone?: keyof typeof DONE_TONE;
  fill?: string;
  ink?: string;
  compact?: boolean;
  icon?: ReactNode;
  /** Particles fly on success. */
  burst?: boolean;
  /** What follows the celebration: the label again, or the check mark for good. */
  settle?: "reset" | "stay";
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  /** What a screen reader says of a success. */
  doneLabel?: string;
};

function isPromise(value: unknown): value is PromiseLike<unknown> {
  return typeof value === "object" && value !== null && "then" in value && typeof value.then === "function";
}

/** The button that finishes something, and shows in place how that went. */
export function DoneButton({
  label,
  onPress,
  onDone,
  tone = "brand",
  fill = DONE_TONE[tone].fill,
  ink = DONE_TONE[tone].ink,
  compact = false,
  icon,
  settle = "reset",
  labelStyle,
  accessibilityLabel = label,
  doneLabel,
  ...morph
}: DoneButtonProps) {
  const [phase, setPhase] = useState<DonePhase>("idle");
  const [failures, setFailures] = useState(0);
  const stillShown = useStillShown();
  const running = useRef(false);

  const finish = (result: unknown) => {
    if (!stillShown()) return;
    if (result !== false) {
      setPhase("success");
      // Only Android reads out the new label of a live region.
      if (doneLabel && Platform.OS !== "android") announce(doneLabel);
      return;
    }
    running.current = false;
    setPhase("idle");
    setFailures((count) => count + 1);
  };

  const press = () => {
    // A second press may arrive before the re-render.
    if (running.current) return;
    running.current = true;
    setPhase("busy");
    try {
      const result = onPress?.();
      if (isPromise(result)) result.then(finish, () => finish(false));
      else finish(result);
    } catch {
      finish(false);
    }
  };

  const celebrated = () => {
    onDone?.();
    if (settle !== "reset" || !stillShown()) return;
    running.current = false;
    setPhase("idle");
  };

  return (
    <DoneMorph
      {...morph}
      phase={phase}
      failures={failures}
      height={compact ? ButtonMetrics.compactHeight : ButtonMetrics.height}
      fill={fill}
      ink={ink}
      onPress={press}
      onCelebrated={celebrated}
      accessibilityLabel={(phase === "success" && doneLabel) || accessibilityLabel}
    >
      {icon}
      <FitText
        text={label}
        minScale={0.8}
        style={[compact ? Type.labelCompact : Type.label, { color: ink }, labelStyle]}
      />
    </DoneMorph>
  );
}
