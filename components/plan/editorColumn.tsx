import { type ReactNode, useEffect, useRef } from "react";
import { type ScrollView, StyleSheet } from "react-native";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { ScrollArea } from "@/ui/scrollArea";
import { Spacing } from "@/ui/theme";
import { StatusLines } from "./statusLines";

/** A scrolling page of the editor, which ends in what went wrong. */
export function EditorColumn({ editor, children }: { editor: PlanEditor; children: ReactNode }) {
  const column = useRef<ScrollView>(null);
  const problem = editor.error ?? editor.blocked;
  const known = useRef(problem);
  // A save that fails would otherwise give its reason below the fold.
  useEffect(() => {
    const appeared = problem !== null && problem !== known.current;
    known.current = problem;
    if (!appeared) return undefined;
    const frame = requestAnimationFrame(() => column.current?.scrollToEnd());
    return () => cancelAnimationFrame(frame);
  }, [problem]);
  return (
    <ScrollArea ref={column} contentContainerStyle={styles.column} showsVerticalScrollIndicator={false}>
      {children}
      <StatusLines editor={editor} lasting />
    </ScrollArea>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12, paddingHorizontal: Spacing.three, paddingTop: Spacing.two, paddingBottom: Spacing.three },
});
