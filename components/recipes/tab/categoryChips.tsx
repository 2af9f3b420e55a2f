import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { iconLabel, LIFE_SLEEP_COPY } from "@/lib/life/lifeCopy";
import { RECIPE_CATEGORIES, type RecipeCategory } from "@/lib/recipes/categories";
import { EdgeFade, FADE_ROOM } from "@/ui/edgeFade";
import { Pressable } from "@/ui/pressable";
import { ScrollArea } from "@/ui/scrollArea";
import { Spacing, usePalette } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";
import { touchSlop, Type } from "@/ui/type";

import { PANE_MARGIN } from "./recipeGrid";

const HEIGHT = 40;
const COPY = { sleep: { icon: "🌙", label: "rcgxSleep" }, ...LIFE_SLEEP_COPY } as const;

type CategoryChipsProps = { category: RecipeCategory; onChange: (category: RecipeCategory) => void };

export function CategoryChips({ category, onChange }: CategoryChipsProps) {
  const { t } = useI18n();
  const { bg, card, text } = usePalette();
  const tone = useRevozTone();
  return (
    <View style={styles.rail}>
      <ScrollArea
        accessibilityLabel={t("rcp2Categories")}
        accessibilityRole="tablist"
        contentContainerStyle={styles.chips}
        horizontal
        showsHorizontalScrollIndicator={false}
      >
        {RECIPE_CATEGORIES.map((id) => {
          const selected = id === category;
          const face = {
            backgroundColor: selected ? tone.accentSoft : card,
            borderColor: selected ? tone.accent : card,
          };
          return (
            <Pressable
              key={id}
              accessibilityLabel={t(COPY[id].label)}
              accessibilityRole="tab"
              accessibilityState={{ selected }}
              hitSlop={touchSlop(HEIGHT)}
              onPress={() => onChange(id)}
              style={({ pressed }) => [styles.chip, face, pressed && styles.pressed]}
            >
              <Text numberOfLines={1} style={[Type.captionStrong, { color: selected ? tone.accentInk : text }]}>
                {iconLabel(t, COPY[id])}
              </Text>
            </Pressable>
          );
        })}
      </ScrollArea>
      <EdgeFade color={bg} edge="right" />
    </View>
  );
}

const styles = StyleSheet.create({
  rail: { flex: 1, marginLeft: -PANE_MARGIN },
  chips: { gap: Spacing.two, paddingLeft: PANE_MARGIN, paddingRight: FADE_ROOM, paddingVertical: 2 },
  chip: {
    justifyContent: "center",
    minHeight: HEIGHT,
    paddingHorizontal: 14,
    borderRadius: HEIGHT / 2,
    borderWidth: 1.5,
  },
  pressed: { opacity: 0.85 },
});
