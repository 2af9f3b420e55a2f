import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { Tag } from "@/ui/chip";
import { FitText } from "@/ui/fitText";
import { Paragraph } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { BackRow } from "./backRow";
import { UnreadDot } from "./marks";

export function InboxHeader({ unread }: { unread: number }) {
  const { t } = useI18n();
  const { card, text } = usePalette();
  return (
    <View>
      <BackRow>
        <View accessible accessibilityRole="header" style={styles.titleBox}>
          <FitText minScale={0.5} style={[styles.title, { color: text }]} text={t("announcements")} />
        </View>
        {unread > 0 && (
          <Tag
            fill={card}
            icon={<UnreadDot />}
            ink={text}
            label={t("announcementsUnread", { value0: unread })}
            style={styles.pill}
          />
        )}
      </BackRow>
      <Paragraph muted numberOfLines={1}>
        {t("annxSubtitle")}
      </Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  titleBox: { flex: 1 },
  title: { ...Type.title, letterSpacing: -0.8 },
  pill: { maxWidth: 120, paddingVertical: 6 },
});
