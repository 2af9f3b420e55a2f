import { type Ref, useEffect, useRef } from "react";
import { Platform, StyleSheet, Text, type TextProps } from "react-native";

import { announce } from "./announce";
import { useReveal } from "./scrollArea";
import { type Palette, useThemeStyles } from "./theme";
import { Type } from "./type";

type WordsProps = TextProps & {
  ref?: Ref<Text>;
  /** Read out whenever it changes. */
  live?: boolean;
};

function Words({ look, live, style, ...text }: WordsProps & { look: keyof ReturnType<typeof createStyles> }) {
  const styles = useThemeStyles(createStyles);
  return <Text accessibilityLiveRegion={live ? "polite" : undefined} {...text} style={[styles[look], style]} />;
}

/*
 * In a browser, screen readers list the headings by level: the title of a screen or a layer, then its sections. A part
 * of a section says `aria-level={3}`. A header without a level counts as a title.
 */

/** Names the screen, or the layer above it. */
export function Title(props: WordsProps) {
  return <Words accessibilityRole="header" aria-level={1} {...props} look="heading" />;
}

export function Heading(props: WordsProps) {
  return <Words accessibilityRole="header" aria-level={2} {...props} look="heading" />;
}

/** The heading of a section or a card. */
export function Subheading(props: WordsProps) {
  return <Words accessibilityRole="header" aria-level={2} {...props} look="subheading" />;
}

export function Paragraph({ muted = false, ...props }: WordsProps & { muted?: boolean }) {
  return <Words {...props} look={muted ? "muted" : "paragraph"} />;
}

/** Small print. */
export function Note(props: WordsProps) {
  return <Words {...props} look="note" />;
}

/** Comes into view by itself and is read out, so that whoever pressed a button learns that it failed. */
export function ErrorText({ lasting = false, ...props }: WordsProps & { lasting?: boolean }) {
  const text = useRef<Text>(null);
  const reveal = useReveal();
  const { children } = props;
  useEffect(() => {
    if (lasting) return;
    reveal(text.current);
    // There are no live regions on iOS.
    if (Platform.OS === "ios" && typeof children === "string") announce(children);
  }, [lasting, reveal, children]);
  return <Words ref={text} accessibilityRole="alert" live {...props} look="error" />;
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    heading: { ...Type.heading, color: palette.text },
    subheading: { ...Type.subheading, color: palette.text },
    paragraph: { ...Type.body, color: palette.text },
    muted: { ...Type.body, color: palette.textMuted },
    note: { ...Type.caption, color: palette.textMuted },
    error: { ...Type.caption, color: palette.error },
  });
