import type { ReactNode } from "react";
import { ScrollView, StyleSheet } from "react-native";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { Spacing } from "@/ui/theme";
import { StatusLines } from "./statusLines";

/** A scrolling page of the editor, which ends in what went wrong. */
export function EditorColumn({ editor, children }: { editor: PlanEditor; children: ReactNode }) {
  return (
    <ScrollView contentContainerStyle={styles.column} showsVerticalScrollIndicator={false}>
      {children}
      <StatusLines editor={editor} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12, paddingHorizontal: Spacing.three, paddingTop: Spacing.two, paddingBottom: Spacing.three },
});
