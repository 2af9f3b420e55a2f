import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from "react-native";

import { AppIcon, type IconName } from "./appIcon";
import { FitText } from "./fitText";
import { ThemeGlass } from "./glass";
import { PressScale } from "./pressScale";
import { usePalette } from "./theme";
import { selectedChip, useRevozTone } from "./tones";
import { ButtonMetrics, touchSlop, Type } from "./type";

/** In a narrower share of the window an icon would cut its label short. */
const WIDTH_FOR_ICONS = 90;

type SegmentedTabsProps<Value> = {
  options: readonly { value: Value; label: string; icon?: IconName; accessibilityLabel?: string; badge?: ReactNode }[];
  value: Value;
  onChange: (value: Value) => void;
  /** The name of the whole row for screen readers. */
  label?: string;
  /** Tabs change the view; radio buttons set a value. */
  role?: "tab" | "radio";
  height?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function SegmentedTabs<Value extends string | number>(props: SegmentedTabsProps<Value>) {
  const { options, value, onChange, label, role = "tab", height = 40, disabled = false, style } = props;
  const { textMuted } = usePalette();
  const chosen = selectedChip(useRevozTone());
  const roomy = useWindowDimensions().width / options.length >= WIDTH_FOR_ICONS;
  const { top, bottom } = touchSlop(height);
  return (
    <ThemeGlass padding={4} radius={ButtonMetrics.radius} style={[disabled && styles.disabled, style]}>
      <View accessibilityLabel={label} accessibilityRole={role === "tab" ? "tablist" : "radiogroup"} style={styles.row}>
        {options.map((option) => {
          const selected = option.value === value;
          return (
            <PressScale
              key={option.value}
              accessibilityLabel={option.accessibilityLabel ?? option.label}
              accessibilityRole={role}
              accessibilityState={role === "tab" ? { selected, disabled } : { checked: selected, disabled }}
              disabled={disabled}
              hitSlop={{ top, bottom }}
              onPress={() => onChange(option.value)}
              scaleTo={0.94}
              style={[styles.segment, { minHeight: height }, selected && chosen.fill]}
            >
              {option.icon && roomy && (
                <AppIcon
                  color={selected ? chosen.text.color : textMuted}
                  name={option.icon}
                  selected={selected}
                  size={16}
                />
              )}
              <FitText
                minScale={0.8}
                style={[styles.label, selected ? chosen.text : { color: textMuted }]}
                text={option.label}
              />
              {option.badge}
            </PressScale>
          );
        })}
      </View>
    </ThemeGlass>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 4 },
  segment: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 4,
    paddingHorizontal: 6,
    borderRadius: ButtonMetrics.radius,
  },
  label: { ...Type.labelCompact, textAlign: "center" },
  disabled: { opacity: ButtonMetrics.disabledOpacity },
});
