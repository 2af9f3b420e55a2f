import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";

import { Paragraph } from "@/ui/text";

/** The account pages' paragraphs are a step bolder than the others. */
export function AccountText({ style, ...text }: ComponentProps<typeof Paragraph>) {
  return <Paragraph muted {...text} style={[styles.text, style]} />;
}

const styles = StyleSheet.create({ text: { fontWeight: "700", lineHeight: 22 } });
