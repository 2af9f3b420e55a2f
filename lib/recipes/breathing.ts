import { clamp } from "@/lib/numbers/clamp";
import { BREATHING_LIMITS, type BreathingRhythm } from "@/lib/plan/bedtimePlan";

export const BREATH_STYLES = {
  calm: { inhale: 4, hold: 0, exhale: 6 },
  box: { inhale: 4, hold: 4, exhale: 4 },
  relax478: { inhale: 4, hold: 7, exhale: 8 },
} as const;

export type BreathStyle = keyof typeof BREATH_STYLES;

export const DEFAULT_BREATHING: BreathingRhythm = { ...BREATH_STYLES.calm, minutes: 5 };

export function clampBreathing(breathing: Partial<BreathingRhythm>): BreathingRhythm {
  const part = (name: keyof BreathingRhythm) => {
    const [least, most] = BREATHING_LIMITS[name];
    const value = breathing[name] ?? least;
    return Number.isFinite(value) ? clamp(Math.round(value), least, most) : least;
  };
  return { inhale: part("inhale"), hold: part("hold"), exhale: part("exhale"), minutes: part("minutes") };
}

/** "4-0-6": in, hold and out. */
export function breathSeconds({ inhale, hold, exhale }: BreathingRhythm): string {
  return [inhale, hold, exhale].join("-");
}
