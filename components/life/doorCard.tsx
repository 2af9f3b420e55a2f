import { StyleSheet, Text, View } from "react-native";

import { Tag } from "@/ui/chip";
import { PressScale } from "@/ui/pressScale";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";

type DoorCardProps = {
  title: string;
  body?: string;
  badge?: string;
  /** Given for a card that unfolds in place; without it the card leads on. */
  expanded?: boolean;
  onPress: () => void;
};

export function DoorCard({ title, body, badge, expanded, onPress }: DoorCardProps) {
  const folds = expanded !== undefined;
  const foldSign = expanded ? "–" : "+";
  return (
    <PressScale
      accessibilityRole="button"
      accessibilityState={{ expanded }}
      onPress={onPress}
      style={[look.nightPanel, look.row, styles.card]}
    >
      <View style={look.fill}>
        <Text numberOfLines={1} style={look.nightTitle}>
          {title}
        </Text>
        {body && (
          <Text numberOfLines={folds ? 1 : 2} style={look.nightText}>
            {body}
          </Text>
        )}
      </View>
      {badge ? <Tag fill={LifeColor.goldFill} ink={LifeColor.gold} label={badge} /> : null}
      <View aria-hidden style={styles.disc}>
        <Text style={styles.sign}>{folds ? foldSign : "→"}</Text>
      </View>
    </PressScale>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 14 },
  disc: {
    width: 32,
    height: 32,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 16,
    backgroundColor: NightColor.accent,
  },
  sign: { ...Type.subheading, color: NightColor.onAccent },
});
