import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { FitText } from "@/ui/fitText";
import { IconKey } from "@/ui/iconKey";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const NOTCH = 20;

type InviteTicketProps = { code: string; copied: boolean; onCopy: () => void; onShare: () => void };

export function InviteTicket({ code, copied, onCopy, onShare }: InviteTicketProps) {
  const { t } = useI18n();
  const { onGold } = usePalette();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.ticket}>
      <View style={styles.words}>
        <Text style={styles.small}>{t("inviteYourCode")}</Text>
        <FitText minScale={0.5} selectable style={styles.code} text={code} />
        {copied && (
          <Text accessibilityRole="alert" style={styles.small}>
            {t("inviteCopied")}
          </Text>
        )}
      </View>
      {/* iOS dashes only a border that runs all round, so one side of such a box shows. */}
      <View style={styles.divider}>
        <View style={styles.dashes} />
      </View>
      <IconKey
        accessibilityLabel={t("inviteCopyLink")}
        hitSlop={6}
        icon={<AppIcon color={onGold} name={{ ios: "doc.on.doc", android: "content_copy" }} size={18} />}
        onPress={onCopy}
        size="compact"
        tone="plain"
      />
      <IconKey
        accessibilityLabel={t("inviteShare")}
        hitSlop={6}
        icon={<AppIcon color={onGold} name="share" size={18} />}
        onPress={onShare}
        size="compact"
        tone="plain"
      />
      <View style={[styles.notch, styles.left]} />
      <View style={[styles.notch, styles.right]} />
    </View>
  );
}

export function ShareInviteButton({ onPress }: { onPress: () => void }) {
  const { t } = useI18n();
  const { onButton } = usePalette();
  return (
    <Button icon={<AppIcon color={onButton} name="share" size={18} />} label={t("inviteShare")} onPress={onPress} />
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    ticket: {
      flexDirection: "row",
      alignItems: "center",
      gap: 4,
      paddingLeft: 24,
      paddingRight: 14,
      borderRadius: 20,
      backgroundColor: palette.gold,
    },
    words: { flex: 1, gap: 2, paddingVertical: 16 },
    small: { ...Type.microStrong, color: palette.onGold },
    code: { ...Type.title, letterSpacing: 4, fontVariant: ["tabular-nums"], color: palette.onGold },
    divider: { alignSelf: "stretch", width: 1, marginHorizontal: 6, marginVertical: 12, overflow: "hidden" },
    dashes: { flex: 1, width: 4, opacity: 0.4, borderWidth: 1, borderStyle: "dashed", borderColor: palette.onGold },
    notch: {
      position: "absolute",
      top: "50%",
      width: NOTCH,
      height: NOTCH,
      marginTop: -NOTCH / 2,
      borderRadius: NOTCH / 2,
      backgroundColor: palette.bg,
    },
    left: { left: -NOTCH / 2 },
    right: { right: -NOTCH / 2 },
  });
