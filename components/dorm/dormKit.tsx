/*
 * Supplies the small building blocks that dorm screens share, from cards and headings to avatars,
 * a loading placeholder and an offline note. Nothing here loads data: content comes in through
 * props or the translations, and taps go to the navigation helper. Colours that depend on the
 * theme come from createStyles at the bottom, which the components read through useThemeStyles, so
 * a change of palette reaches them together.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";

import { IpArt } from "@/components/companion/ipArt";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { DormMember } from "@/lib/dorm/types";
import { BuddyImage } from "@/ui/brand";
import { NightGlass, ThemeGlass } from "@/ui/glass";
import { ShareKey } from "@/ui/iconKey";
import { Note, Subheading } from "@/ui/text";
import { type Palette, SurfaceAppearance, useThemeStyles } from "@/ui/theme";
import { NightColor } from "@/ui/tones";
import { useCycle } from "@/ui/useCycle";

import { DormColor } from "./dormColors";

const PULSE_MS = 900;

export function DormCard({ children }: { children: ReactNode }) {
  const styles = useThemeStyles(createStyles);
  return <ThemeGlass style={styles.card}>{children}</ThemeGlass>;
}

/** Dark in either appearance, and so is all that stands on it. */
export function DormNightPanel({ children }: { children: ReactNode }) {
  const styles = useThemeStyles(createStyles);
  return (
    <NightGlass color={NightColor.page} padding={18} style={styles.card}>
      <SurfaceAppearance surface="night">{children}</SurfaceAppearance>
    </NightGlass>
  );
}

export function DormPosterKey({ dormId }: { dormId: string }) {
  const { t } = useI18n();
  return <ShareKey label={t("dpxOpen")} onPress={() => open({ pathname: "/dorm/poster", params: { id: dormId } })} />;
}

/**
 * Both fields of the member are optional to the caller in effect, since the member itself may be
 * missing. A surface of "auto" draws the same as leaving it out; "night" is the one value that
 * changes anything.
 */
type DormAvatarProps = {
  member?: Pick<DormMember, "companion" | "buddyId">;
  size?: number;
  surface?: "auto" | "night";
};

/**
 * A companion wins over the buddy and is drawn without the tile, so surface has no effect on it.
 * With no companion, or no member at all, the buddy stands on a tile, and "rudu" fills in when
 * there is no buddy id.
 */
export function DormAvatar({ member, size = 36, surface }: DormAvatarProps) {
  const styles = useThemeStyles(createStyles);
  if (member?.companion) return <IpArt id={member.companion} size={size} />;
  // Corner and picture scale with the size: at 36 the radius is 36 * 0.32 = 11.52, rounded to 12,
  // and the picture is 32, which leaves 2 on either side. The night style comes last in the list
  // so that its background replaces the lavender one.
  return (
    <View
      style={[
        styles.tile,
        { width: size, height: size, borderRadius: Math.round(size * 0.32) },
        surface === "night" && styles.nightTile,
      ]}
    >
      <BuddyImage id={member?.buddyId ?? "rudu"} size={size - 4} />
    </View>
  );
}

/**
 * The titles take the free width, which pushes whatever is passed as right to the far edge. An
 * empty meta draws no note, just like a missing one.
 */
export function DormHeading({ title, meta, right }: { title: string; meta?: string; right?: ReactNode }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.row}>
      <View style={styles.titles}>
        <Subheading>{title}</Subheading>
        {meta ? <Note>{meta}</Note> : null}
      </View>
      {right}
    </View>
  );
}

/**
 * The whole block is one accessible element, so a screen reader meets a single progress bar with a
 * label instead of a run of empty shapes.
 */
export function DormSkeleton({ rows = 3 }: { rows?: number }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const pulse = useCycle(PULSE_MS);
  // Keeps the shapes visible at the low point of the pulse: a value of 0 gives an opacity of 0.55,
  // 0.5 gives 0.775 and 1 gives full opacity.
  const pulsing = useAnimatedStyle(() => ({ opacity: 0.55 + 0.45 * pulse.get() }));
  return (
    <Animated.View
      accessible
      accessibilityLabel={t("dmx2Loading")}
      accessibilityRole="progressbar"
      style={[styles.skeleton, pulsing]}
    >
      {Array.from({ length: rows }, (_, place) => (
        <View key={place} style={styles.row}>
          <View style={styles.square} />
          <View style={styles.bar} />
        </View>
      ))}
    </Animated.View>
  );
}

export function DormOfflineNote() {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.offline}>
      <Note style={styles.offlineText}>{t("dmx2Offline")}</Note>
    </View>
  );
}

/**
 * The skeleton's square repeats the avatar's default size and the radius it works out to, 36 and
 * 12, so a row keeps its shape when the real avatar takes over. Change them together.
 */
const createStyles = ({ lavender, text }: Palette) =>
  StyleSheet.create({
    card: { gap: 12 },
    tile: { alignItems: "center", justifyContent: "center", overflow: "hidden", backgroundColor: lavender },
    nightTile: { backgroundColor: DormColor.tile },
    row: { flexDirection: "row", alignItems: "center", gap: 12 },
    titles: { flex: 1, gap: 2 },
    skeleton: { alignSelf: "stretch", gap: 14, paddingVertical: 6 },
    square: { width: 36, height: 36, borderRadius: 12, backgroundColor: lavender },
    bar: { flex: 1, height: 14, borderRadius: 7, backgroundColor: lavender },
    offline: { paddingHorizontal: 14, paddingVertical: 10, borderRadius: 16, backgroundColor: lavender },
    offlineText: { color: text },
  });
