import { StyleSheet, Text } from "react-native";

import { Button } from "@/ui/button";
import { DiagonalGradient } from "@/ui/diagonalGradient";
import { Pressable } from "@/ui/pressable";
import { RevozInk } from "@/ui/tones";
import { ButtonMetrics, Type } from "@/ui/type";

type CtaProps = { night: boolean; label: string; disabled: boolean; onPress: () => void };

export function Cta({ night, label, disabled, onPress }: CtaProps) {
  if (!night) return <Button disabled={disabled} label={label} onPress={onPress} />;
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [pressed && styles.pressed, disabled && styles.disabled]}
    >
      <DiagonalGradient colors={[RevozInk.gold, RevozInk.goldDeep]} style={styles.face}>
        <Text style={styles.label}>{label}</Text>
      </DiagonalGradient>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  face: { justifyContent: "center", minHeight: ButtonMetrics.height, borderRadius: ButtonMetrics.radius },
  label: { ...Type.label, color: RevozInk.onGold, textAlign: "center" },
  pressed: { opacity: 0.85 },
  disabled: { opacity: ButtonMetrics.disabledOpacity },
});
