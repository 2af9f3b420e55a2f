import { StyleSheet, Text, View } from "react-native";
import Animated, { Easing, interpolate, useAnimatedStyle } from "react-native-reanimated";
import Svg, { Path } from "react-native-svg";

import { useI18n } from "@/i18n/language";
import { Logo, ZEVIVU_LOGO_RATIO } from "@/ui/brand";
import { LaunchColor, Reveal, useOnce } from "@/ui/motionKit";
import { ProgressRing } from "@/ui/progressRing";
import { Type } from "@/ui/type";

const LOGO_HEIGHT = 70;
const LOGO_WIDTH = LOGO_HEIGHT * ZEVIVU_LOGO_RATIO;
const SHINE_BAND = 44;
const MOON_BOX = 120;
/** A crescent: a disc of 76 points minus one of 64. */
const CRESCENT = "M57.2 22.1A38 38 0 1 0 95.6 73.3A32 32 0 1 1 57.2 22.1Z";

const glide = Easing.bezier(0.6, 0, 0.2, 1);
const easeInOut = Easing.inOut(Easing.ease);

/** The gold particles start on a circle, at four alternating distances. */
const DUST = Array.from({ length: 18 }, (_, index) => {
  const angle = (index * 20 * Math.PI) / 180;
  const distance = 150 + 30 * (index % 4);
  return {
    dx: Math.round(Math.cos(angle) * distance),
    dy: Math.round(Math.sin(angle) * distance),
    delay: 60 * (index % 6),
  };
});

/** The mark comes together out of gold dust; `settled`, it stands there from the start, as on the splash before it. */
export function BrandBeat({ settled = false }: { settled?: boolean }) {
  const { t } = useI18n();
  const ring = useOnce(1400, { delay: 500, easing: glide, settled });
  const moon = useOnce(900, { delay: 1500, easing: Easing.ease, settled });
  const logo = useOnce(1000, { delay: 1200, settled });
  const moonShown = useAnimatedStyle(() => ({ opacity: moon.get() }));
  const logoShown = useAnimatedStyle(() => ({
    opacity: logo.get(),
    transform: [{ scale: 0.92 + 0.08 * logo.get() }],
  }));
  return (
    <View style={styles.beat}>
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.moonBox}>
        {DUST.map((mote, index) => (
          <Dust key={index} {...mote} />
        ))}
        <View style={styles.ring}>
          <ProgressRing progress={ring} size={78} thickness={2} color={LaunchColor.gold} track="transparent" />
        </View>
        <Animated.View style={[StyleSheet.absoluteFill, moonShown]}>
          <Svg width={MOON_BOX} height={MOON_BOX}>
            <Path d={CRESCENT} fill={LaunchColor.gold} />
          </Svg>
        </Animated.View>
      </View>
      <Animated.View style={[styles.logo, logoShown]}>
        <Logo height={LOGO_HEIGHT} color={LaunchColor.ink} />
        <Shine delay={settled ? 500 : 1900} />
      </Animated.View>
      <Reveal delay={settled ? 400 : 2100} style={styles.tagline}>
        <Text style={styles.taglineText}>{t("lfxTagline")}</Text>
      </Reveal>
    </View>
  );
}

function Dust({ dx, dy, delay }: (typeof DUST)[number]) {
  const flight = useOnce(1600, { delay, easing: glide });
  const flying = useAnimatedStyle(() => {
    const k = flight.get();
    const away = 1 - Math.min(1, k / 0.85);
    return {
      opacity: interpolate(k, [0, 0.3, 0.85, 1], [0, 1, 1, 0]),
      transform: [
        { translateX: dx * away },
        { translateY: dy * away },
        { scale: interpolate(k, [0, 0.85, 1], [0.6, 1, 0.2]) },
      ],
    };
  });
  return <Animated.View style={[styles.mote, flying]} />;
}

/** The shimmer: a clipping view slides over a gold copy of the logo, which is moved back to stay in place. */
function Shine({ delay }: { delay: number }) {
  const sweep = useOnce(2200, { delay, easing: easeInOut });
  const band = useAnimatedStyle(() => ({
    opacity: interpolate(sweep.get(), [0, 0.15, 0.85, 1], [0, 1, 1, 0]),
    transform: [{ translateX: sweep.get() * (LOGO_WIDTH + SHINE_BAND) - SHINE_BAND }],
  }));
  const still = useAnimatedStyle(() => ({
    transform: [{ translateX: SHINE_BAND - sweep.get() * (LOGO_WIDTH + SHINE_BAND) }],
  }));
  return (
    <Animated.View aria-hidden importantForAccessibility="no-hide-descendants" style={[styles.band, band]}>
      <Animated.View style={[styles.goldLogo, still]}>
        <Logo height={LOGO_HEIGHT} color={LaunchColor.gold} />
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  beat: { flexGrow: 1, alignItems: "center", justifyContent: "center", paddingBottom: 60 },
  moonBox: { width: MOON_BOX, height: MOON_BOX },
  mote: {
    position: "absolute",
    left: 58,
    top: 58,
    width: 4,
    height: 4,
    borderRadius: 2,
    backgroundColor: LaunchColor.gold,
  },
  ring: { position: "absolute", left: 21, top: 21 },
  logo: { width: LOGO_WIDTH, height: LOGO_HEIGHT, marginTop: 22 },
  band: {
    position: "absolute",
    left: 0,
    top: 0,
    width: SHINE_BAND,
    height: LOGO_HEIGHT,
    overflow: "hidden",
    pointerEvents: "none",
  },
  goldLogo: { width: LOGO_WIDTH },
  tagline: { marginTop: 14 },
  taglineText: { ...Type.bodyStrong, letterSpacing: 4, color: LaunchColor.accent, textAlign: "center" },
});
