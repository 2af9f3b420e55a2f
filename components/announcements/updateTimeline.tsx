import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { shortDate } from "@/i18n/shortDate";
import { openAnnouncement } from "@/lib/announcements/actions";
import type { InboxItem } from "@/lib/announcements/useInbox";
import { CATEGORY_EMOJI, spokenItem } from "@/lib/announcements/wording";
import { ChipRow, Tag } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { Note } from "@/ui/text";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { MarkColor, NewChip } from "./marks";

export function UpdateTimeline({ items }: { items: readonly InboxItem[] }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.card}>
      {items.map((item, index) => (
        <UpdateEntry key={item.announcement.id} first={index === 0} item={item} last={index === items.length - 1} />
      ))}
    </View>
  );
}

function UpdateEntry({ item, first, last }: { item: InboxItem; first: boolean; last: boolean }) {
  const { t, formatDate } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { title, summary, category, startAt } = item.announcement;
  const emoji = CATEGORY_EMOJI[category];
  return (
    <Pressable
      accessibilityLabel={spokenItem(item, t)}
      accessibilityRole="button"
      onPress={() => openAnnouncement(item.announcement)}
      style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
    >
      <View style={styles.rail}>
        <View style={[styles.above, !first && styles.line]} />
        <View style={[styles.dot, item.unread && styles.unread]} />
        <View style={[styles.below, !last && styles.line]} />
      </View>
      <View style={[styles.words, !first && styles.ruled]}>
        <ChipRow>
          <Tag label={startAt ? `${emoji} ${shortDate(startAt, { formatDate })}` : emoji} />
          {item.unread && <NewChip />}
        </ChipRow>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {summary !== "" && <Note numberOfLines={1}>{summary}</Note>}
      </View>
      <Text style={styles.chevron}>›</Text>
    </Pressable>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { paddingHorizontal: Spacing.three, paddingVertical: 4, borderRadius: 24, backgroundColor: palette.card },
    entry: { flexDirection: "row", gap: 10 },
    pressed: { opacity: 0.85 },
    rail: { width: 14, alignItems: "center" },
    above: { width: 2, height: 20 },
    below: { width: 2, flex: 1 },
    line: { backgroundColor: palette.line },
    dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: palette.brand },
    unread: { backgroundColor: MarkColor.unread },
    words: { flex: 1, gap: 6, paddingVertical: 13 },
    ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: palette.line },
    title: { ...Type.bodyStrong, color: palette.text },
    chevron: { alignSelf: "center", fontSize: Type.heading.fontSize, color: palette.textMuted },
  });
