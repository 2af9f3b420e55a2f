import { Image } from "expo-image";
import { Link } from "expo-router";
import { Fragment } from "react";
import { StyleSheet, Text, View } from "react-native";

import {
  type AnnouncementBlock,
  announcementBlocks,
  type AnnouncementInline,
  blockLabel,
  inlineLabel,
  keyed,
} from "@/lib/announcements/blocks";
import { openInAppBrowser } from "@/native/inAppBrowser";
import { Heading, Paragraph, Subheading } from "@/ui/text";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";

export function AnnouncementBody({ body }: { body: string }) {
  const styles = useThemeStyles(createStyles);
  const blocks = announcementBlocks(body);
  if (blocks.length === 0) return null;
  return (
    <View style={styles.body}>
      <Blocks blocks={blocks} />
    </View>
  );
}

function Blocks({ blocks }: { blocks: readonly AnnouncementBlock[] }) {
  return keyed(blocks, blockLabel).map(([key, block]) => <Block key={key} block={block} />);
}

function Block({ block }: { block: AnnouncementBlock }) {
  const styles = useThemeStyles(createStyles);
  switch (block.type) {
    case "heading": {
      const BlockHeading = block.level === 2 ? Heading : Subheading;
      return (
        <BlockHeading aria-level={3}>
          <Inlines inlines={block.children} />
        </BlockHeading>
      );
    }
    case "paragraph":
      return (
        <Paragraph style={styles.text}>
          <Inlines inlines={block.children} />
        </Paragraph>
      );
    case "image":
      return (
        <Image
          accessible
          accessibilityLabel={block.alt}
          contentFit="contain"
          source={{ uri: block.src }}
          style={styles.image}
        />
      );
    case "rule":
      return <View style={styles.rule} />;
    case "quote":
      return (
        <View style={styles.quote}>
          <Blocks blocks={block.children} />
        </View>
      );
    case "list":
      return (
        <View role="list" style={styles.list}>
          {keyed(block.items, () => "item").map(([key, blocks], index) => (
            <View key={key} role="listitem" style={styles.item}>
              <Paragraph style={[styles.text, styles.marker]}>{block.ordered ? `${index + 1}.` : "•"}</Paragraph>
              <View style={styles.itemBlocks}>
                <Blocks blocks={blocks} />
              </View>
            </View>
          ))}
        </View>
      );
  }
}

function Inlines({ inlines }: { inlines: readonly AnnouncementInline[] }) {
  const styles = useThemeStyles(createStyles);
  return keyed(inlines, inlineLabel).map(([key, inline]) => {
    if (inline.type === "text") return <Fragment key={key}>{inline.text}</Fragment>;
    if (inline.type === "break") return <Fragment key={key}>{"\n"}</Fragment>;
    const children = <Inlines inlines={inline.children} />;
    if (inline.type !== "link") {
      return (
        <Text key={key} style={styles[inline.type]}>
          {children}
        </Text>
      );
    }
    if (!hasScheme(inline.href)) return <Text key={key}>{children}</Text>;
    const openLink = (press: { preventDefault(): void }) => {
      // The router never follows it: a body leads nowhere inside the app.
      press.preventDefault();
      openInAppBrowser(inline.href);
    };
    return (
      <Link key={key} href={inline.href} onPress={openLink} style={styles.link}>
        {children}
      </Link>
    );
  });
}

const hasScheme = (href: string): href is `${string}:${string}` => href.includes(":");

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    body: { gap: 12 },
    text: { lineHeight: 24 },
    image: { width: "100%", aspectRatio: 16 / 9, borderRadius: 18, backgroundColor: palette.card },
    rule: { height: 1, marginVertical: Spacing.one, backgroundColor: palette.line },
    quote: { gap: Spacing.two, paddingLeft: 12, borderLeftWidth: 3, borderLeftColor: palette.brand },
    list: { gap: Spacing.two },
    item: { flexDirection: "row", alignItems: "flex-start", gap: Spacing.two },
    marker: { minWidth: 22 },
    itemBlocks: { flex: 1, gap: Spacing.two },
    strong: { fontWeight: "800" },
    em: { fontStyle: "italic" },
    link: { color: palette.brand, textDecorationLine: "underline" },
  });
