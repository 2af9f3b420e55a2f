import { StyleSheet, View } from "react-native";
import { Button, SecondaryButton } from "@/ui/button";
import { Spacing } from "@/ui/theme";

type Choice = { label: string; onPress: () => void };

/** Two large answers side by side. */
export function ChatChoices({ first, second }: { first: Choice; second: Choice }) {
  return (
    <View style={styles.row}>
      <Button {...first} style={styles.choice} />
      <SecondaryButton {...second} style={styles.choice} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: Spacing.two },
  choice: { flex: 1, paddingHorizontal: Spacing.two },
});
