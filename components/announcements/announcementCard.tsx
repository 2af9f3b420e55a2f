import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { followAnnouncement } from "@/lib/announcements/actions";
import { announcementTab, type PublicAnnouncement } from "@/lib/announcements/announcement";
import { tabText } from "@/lib/announcements/wording";
import { Button } from "@/ui/button";
import { ChipRow, Tag } from "@/ui/chip";
import { Heading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { AnnouncementBody } from "./announcementBody";

const FULL_DATE = { year: "numeric", month: "short", day: "numeric" } as const;

export function AnnouncementCard({ announcement }: { announcement: PublicAnnouncement }) {
  const { t, formatDate } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { title, body, category, coverUrl, startAt, action, actionLabel } = announcement;
  return (
    <View style={styles.card}>
      {coverUrl !== "" && (
        <Image
          accessible
          accessibilityLabel={title}
          contentFit="contain"
          source={{ uri: coverUrl }}
          style={styles.cover}
        />
      )}
      <ChipRow>
        <Tag label={tabText(announcementTab(category), t)} />
        {startAt !== null && <Tag label={`📅 ${formatDate(Date.parse(startAt), FULL_DATE)}`} />}
      </ChipRow>
      <Heading style={styles.title}>{title}</Heading>
      <AnnouncementBody body={body} />
      {action.kind !== "none" && actionLabel !== "" && (
        <Button label={actionLabel} onPress={() => followAnnouncement(announcement)} style={styles.action} />
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { gap: 14, padding: 18, borderRadius: 26, backgroundColor: palette.card },
    cover: { width: "100%", aspectRatio: 16 / 9, borderRadius: 18 },
    title: { ...Type.title, letterSpacing: -0.4, color: palette.text },
    action: { marginTop: 4 },
  });
