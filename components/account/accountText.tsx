import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";

import { Paragraph } from "@/ui/text";

/** The account pages' paragraphs are a step bolder than the others. */
export function AccountText({ style, ...text }: ComponentProps<typeof Paragraph>) {
  return <Paragraph muted {...text} style={[styles.text, style]} />;
}

/** Where an account and its data are deleted, the lines stand further apart. */
export function DataText(props: Omit<ComponentProps<typeof AccountText>, "style">) {
  return <AccountText {...props} style={styles.data} />;
}

const styles = StyleSheet.create({
  text: { fontWeight: "700", lineHeight: 20 },
  data: { lineHeight: 22 },
});
