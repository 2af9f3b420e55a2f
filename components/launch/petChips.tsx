import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { LaunchPet } from "@/lib/launch/launchStory";
import { BUDDIES } from "@/lib/night/buddy";
import { LaunchColor } from "@/ui/motionKit";
import { Pressable } from "@/ui/pressable";
import { Type } from "@/ui/type";

type PetChipsProps = { pet: LaunchPet; onPet(pet: LaunchPet): void };

export function PetChips({ pet, onPet }: PetChipsProps) {
  const { t } = useI18n();
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel={t("sleepBuddy")} style={styles.chips}>
      {BUDDIES.map(({ id, label }) => {
        const on = id === pet;
        return (
          <Pressable
            key={id}
            accessibilityRole="radio"
            accessibilityLabel={label}
            accessibilityState={{ checked: on }}
            hitSlop={4}
            onPress={() => onPet(id)}
            style={[styles.chip, on && styles.chosen]}
          >
            <Text style={[styles.name, on && styles.chosenName]}>{label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", gap: 10, marginTop: 16, marginBottom: 8 },
  chip: {
    minHeight: 36,
    justifyContent: "center",
    paddingHorizontal: 18,
    borderRadius: 18,
    borderWidth: 1.5,
    borderColor: LaunchColor.line,
    // Opaque, so that no star shows through the label.
    backgroundColor: LaunchColor.page,
  },
  chosen: { borderColor: LaunchColor.ink, backgroundColor: LaunchColor.ink },
  name: { ...Type.captionStrong, color: LaunchColor.ink },
  chosenName: { color: LaunchColor.page },
});
