import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

import { open } from "@/lib/app/navigation";
import type { RecipeAuthor } from "@/lib/recipes/recipe";
import { BuddyImage } from "@/ui/brand";
import { Pressable } from "@/ui/pressable";
import { usePalette } from "@/ui/theme";

/** The author's sticker, and whatever stands beside it, as the way to their profile. */
export function AuthorLink({ author, children }: { author: RecipeAuthor; children?: ReactNode }) {
  const { lavender } = usePalette();
  return (
    <Pressable
      accessibilityLabel={author.displayName}
      accessibilityRole="button"
      onPress={() => open({ pathname: "/sleeper/[id]", params: { id: author.id } })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={[styles.disc, { backgroundColor: lavender }]}>
        <BuddyImage id={author.buddyId ?? "rudu"} size={40} sticker />
      </View>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  pressed: { opacity: 0.7 },
  disc: { alignItems: "center", justifyContent: "center", width: 52, height: 52, borderRadius: 26 },
});
