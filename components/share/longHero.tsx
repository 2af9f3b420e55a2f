import { Image, type ImageProps } from "expo-image";
import { LinearGradient } from "expo-linear-gradient";
import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { AppIcon, type AppIconProps } from "@/ui/appIcon";
import { Logo } from "@/ui/brand";
import { FitText } from "@/ui/fitText";

import { LongColor, useLongTone } from "./longTone";
import { NightScene, Stars } from "./nightScene";

type LongHeroProps = {
  art?: ImageProps["source"];
  artHeight?: number;
  /** Puts halo, moon and clouds behind the art. */
  scene?: boolean;
  /** Runs from edge to edge. */
  strip?: ReactNode;
  chips?: ReactNode;
  children?: ReactNode;
};

export function LongHero({ art, artHeight = 170, scene = false, strip, chips, children }: LongHeroProps) {
  const tone = useLongTone();
  return (
    <LinearGradient colors={tone.hero} style={styles.hero}>
      {tone.revoz && <Stars />}
      <View style={styles.head}>
        <Logo color={tone.logo} height={22} />
      </View>
      {art ? (
        <View style={[styles.artBox, { height: artHeight }]}>
          {scene && <NightScene size={artHeight} />}
          <Image accessibilityLabel="" contentFit="contain" source={art} style={styles.art} />
        </View>
      ) : null}
      {children}
      {strip ? <View style={styles.strip}>{strip}</View> : null}
      {chips ? <View style={styles.chips}>{chips}</View> : null}
    </LinearGradient>
  );
}

export function HeroChip({ icon, text }: { icon: AppIconProps["name"]; text: string }) {
  const tone = useLongTone();
  const look = tone.revoz
    ? { backgroundColor: LongColor.nightChip, borderColor: tone.cardLine }
    : { backgroundColor: LongColor.dayChip, borderColor: LongColor.white };
  return (
    <View style={[styles.chip, look]}>
      <AppIcon color={tone.accent} name={icon} size={13} />
      <Text numberOfLines={1} style={[styles.chipText, { color: tone.ink }]}>
        {text}
      </Text>
    </View>
  );
}

type HeroNumberProps = { value: string; watermark: string; caption?: string; avatar?: ImageProps["source"] };

export function HeroNumber({ value, watermark, caption, avatar }: HeroNumberProps) {
  const tone = useLongTone();
  const disc = { borderColor: tone.accent, backgroundColor: tone.revoz ? tone.accentSoft : LongColor.white };
  return (
    <View style={styles.numberRow}>
      <View style={styles.numberColumn}>
        {/* The last italic letter leans out into the blank. */}
        <View aria-hidden style={styles.watermarkBox}>
          <FitText minScale={0.3} style={[styles.watermark, { color: tone.watermark }]} text={`${watermark}\u00a0`} />
        </View>
        <FitText minScale={0.3} style={[styles.value, { color: tone.number }]} text={value} />
        {caption ? (
          <Text numberOfLines={1} style={[styles.caption, { color: tone.muted }]}>
            {caption}
          </Text>
        ) : null}
      </View>
      {avatar ? (
        <View style={[styles.avatarDisc, disc]}>
          <Image accessibilityLabel="" contentFit="contain" source={avatar} style={styles.avatar} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { paddingTop: 16, paddingHorizontal: 16, paddingBottom: 14 },
  head: { flexDirection: "row" },
  artBox: { marginTop: 6, alignItems: "center", justifyContent: "center" },
  art: { width: "78%", height: "100%" },
  strip: { marginTop: 6, marginHorizontal: -16 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 6, marginTop: 10 },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    maxWidth: "100%",
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 999,
  },
  chipText: { flexShrink: 1, fontSize: 12, fontWeight: "800" },
  numberRow: { flexDirection: "row", alignItems: "flex-end", marginTop: -4, paddingHorizontal: 16 },
  numberColumn: { flex: 1, minWidth: 0, justifyContent: "flex-end" },
  watermarkBox: { position: "absolute", left: 64, right: 0, bottom: -6 },
  watermark: { fontSize: 64, fontWeight: "900", fontStyle: "italic", letterSpacing: -1 },
  // The last italic figure leans out of its box.
  value: { paddingRight: 10, fontSize: 92, lineHeight: 96, fontWeight: "900", fontStyle: "italic", letterSpacing: -4 },
  caption: { marginTop: -2, fontSize: 12, fontWeight: "700" },
  avatarDisc: {
    alignItems: "center",
    justifyContent: "center",
    width: 68,
    height: 68,
    marginBottom: 10,
    borderWidth: 2,
    borderRadius: 34,
    overflow: "hidden",
  },
  avatar: { width: 60, height: 60 },
});
