import { Image } from "expo-image";
import { LinearGradient } from "expo-linear-gradient";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { openAnnouncement } from "@/lib/announcements/actions";
import type { InboxItem } from "@/lib/announcements/useInbox";
import { eventDateText, spokenItem } from "@/lib/announcements/wording";
import { ChipRow, Tag } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { Note } from "@/ui/text";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { DayColor, NightColor } from "@/ui/tones";
import { ButtonMetrics, Type } from "@/ui/type";

import { ImportantChip, NewChip } from "./marks";

const KEY_FACE = ["#FFFFFF", "#F1EAF7"] as const;
const KEY_SHADOW = "rgba(48, 36, 63, 0.2)";

export function EventCard({ announcement, unread, now }: InboxItem & { now: number }) {
  const i18n = useI18n();
  const { t } = i18n;
  const styles = useThemeStyles(createStyles);
  const { title, summary, coverUrl, importance, startAt } = announcement;
  return (
    <Pressable
      accessibilityLabel={spokenItem({ announcement, unread }, t)}
      accessibilityRole="button"
      onPress={() => openAnnouncement(announcement)}
      style={styles.card}
    >
      {({ pressed }) => (
        <>
          {coverUrl !== "" && (
            <Image accessibilityLabel="" contentFit="cover" source={{ uri: coverUrl }} style={styles.cover} />
          )}
          <View style={styles.words}>
            <ChipRow>
              {unread && <NewChip />}
              {importance === "important" && <ImportantChip />}
              {startAt !== null && <Tag label={eventDateText(startAt, now, i18n)} />}
            </ChipRow>
            <Text numberOfLines={2} style={styles.title}>
              {title}
            </Text>
            {summary !== "" && <Note numberOfLines={2}>{summary}</Note>}
            <View style={[styles.key, pressed && styles.sunk]}>
              <LinearGradient colors={KEY_FACE} style={styles.face}>
                <Text style={styles.keyLabel}>{`${t("annxView")} →`}</Text>
              </LinearGradient>
            </View>
          </View>
        </>
      )}
    </Pressable>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { overflow: "hidden", borderRadius: 24, backgroundColor: palette.card },
    cover: { width: "100%", aspectRatio: 2 },
    words: { gap: Spacing.two, padding: Spacing.three },
    title: { ...Type.subheading, color: palette.text },
    key: {
      alignSelf: "flex-end",
      paddingBottom: 4,
      borderRadius: ButtonMetrics.radius,
      backgroundColor: NightColor.accent,
      boxShadow: `0 3px 8px ${KEY_SHADOW}`,
    },
    sunk: { marginTop: 3, paddingBottom: 1, boxShadow: `0 1px 3px ${KEY_SHADOW}` },
    face: { paddingHorizontal: 18, paddingVertical: Spacing.two, borderRadius: ButtonMetrics.radius },
    keyLabel: { ...Type.captionStrong, color: DayColor.ink },
  });
