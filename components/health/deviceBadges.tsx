import { Image } from "expo-image";
import { StyleSheet, Text } from "react-native";

import { useI18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { type DeviceBadge, readDeviceBadges } from "@/lib/health/deviceBadge";
import { showDialog } from "@/ui/dialogQueue";
import { Pressable } from "@/ui/pressable";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const WATCH = require("@/assets/health/badge-watch.svg");
const RING = require("@/assets/health/badge-ring.svg");
const HEALTH = require("@/assets/health/badge-health.svg");

const BADGES: Record<DeviceBadge, { label: TranslationKey; icon: number }> = {
  apple_watch: { label: "healthBadgeAppleWatch", icon: WATCH },
  galaxy_watch: { label: "healthBadgeGalaxyWatch", icon: WATCH },
  oura: { label: "healthBadgeOura", icon: RING },
  watch: { label: "healthBadgeWatch", icon: WATCH },
  ring: { label: "healthBadgeRing", icon: RING },
  health: { label: "healthBadgeHealth", icon: HEALTH },
};

const MAX_ICONS = 2;

/** Beside a name on a board: the kinds of device that measured this person's sleep. */
export function DeviceBadges({ badges }: { badges?: readonly string[] | null }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const known = readDeviceBadges(badges);
  if (known.length === 0) return null;

  const labels = known.map((badge) => t(BADGES[badge].label)).join(" · ");
  return (
    <Pressable
      accessibilityLabel={labels}
      accessibilityRole="button"
      hitSlop={8}
      onPress={() => showDialog(t("healthDevices"), `${labels}\n${t("healthBadgeHint")}`)}
      style={styles.chip}
    >
      {known.slice(0, MAX_ICONS).map((badge) => (
        <Image key={badge} accessibilityLabel="" contentFit="contain" source={BADGES[badge].icon} style={styles.icon} />
      ))}
      {known.length > MAX_ICONS && <Text style={styles.more}>+{known.length - MAX_ICONS}</Text>}
    </Pressable>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    chip: {
      flexDirection: "row",
      alignItems: "center",
      gap: 3,
      padding: 6,
      borderRadius: 14,
      backgroundColor: palette.bgSoft,
    },
    icon: { width: 16, height: 16 },
    more: { ...Type.micro, color: palette.textMuted },
  });
