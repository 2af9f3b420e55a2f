import { StyleSheet } from "react-native";

import { FitText } from "@/ui/fitText";
import { Pressable } from "@/ui/pressable";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

type OptionProps = {
  label: string;
  on: boolean;
  /** False shares its row with another. */
  wide?: boolean;
  onPress(): void;
};

/** One answer of the check-in. */
export function Option({ label, on, wide = true, onPress }: OptionProps) {
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      accessibilityState={{ selected: on }}
      onPress={onPress}
      style={({ pressed }) => [styles.option, !wide && styles.half, on && styles.on, pressed && styles.pressed]}
    >
      <FitText minScale={0.75} style={on ? styles.labelOn : styles.label} text={label} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  option: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: NightColor.cardLine,
  },
  half: { flex: 1, justifyContent: "center" },
  on: { backgroundColor: NightColor.light },
  pressed: { opacity: 0.8 },
  label: { ...Type.body, color: NightColor.ink },
  labelOn: { ...Type.bodyStrong, color: NightColor.lightInk },
});
