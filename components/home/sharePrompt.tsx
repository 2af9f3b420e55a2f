import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { SharePromptContent } from "@/lib/home/useSharePrompt";
import { ShareKey } from "@/ui/iconKey";
import { Pressable } from "@/ui/pressable";
import { HomeRevoz, NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

/** Invites the user to share a remarkable night. */
export function SharePrompt({ title, body, onShare, onClose }: SharePromptContent) {
  const { t } = useI18n();
  return (
    <View style={styles.card}>
      <Text aria-hidden style={styles.star}>
        ✦
      </Text>
      <View style={styles.copy}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={2} style={styles.body}>
          {body}
        </Text>
      </View>
      <ShareKey label={t("pmxShareAction")} onPress={onShare} surface="night" />
      <Pressable
        accessibilityLabel={t("pmxShareClose")}
        accessibilityRole="button"
        hitSlop={10}
        onPress={onClose}
        style={({ pressed }) => [styles.close, pressed && styles.pressed]}
      >
        <Text style={styles.cross}>×</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingVertical: 12,
    paddingLeft: 14,
    paddingRight: 10,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: HomeRevoz.line,
    backgroundColor: NightColor.card,
  },
  star: { ...Type.subheading, color: HomeRevoz.gold },
  copy: { flex: 1, minWidth: 0, gap: 2 },
  title: { ...Type.bodyStrong, color: NightColor.ink },
  body: { ...Type.micro, color: NightColor.muted },
  close: { alignItems: "center", justifyContent: "center", width: 24, height: 24 },
  pressed: { opacity: 0.8 },
  cross: { fontSize: 20, lineHeight: 24, color: NightColor.muted },
});
