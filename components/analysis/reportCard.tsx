import { createContext, type ReactNode, useContext } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { AppIcon, type IconSpec } from "@/ui/appIcon";
import { GlassCard } from "@/ui/glass";
import { type Scene, SceneArt } from "@/ui/motion";
import { Type } from "@/ui/type";

import { cardTone, GOOD_COLOR, GOOD_FILL, WATCH_COLOR, WATCH_FILL } from "./reportTone";

/** True where a deck around the cards shows their titles and headline figures itself. */
export const DashboardBare = createContext(false);

type CardProps = {
  dark: boolean;
  title: string;
  sub?: string;
  /** At the end of the header. */
  right?: ReactNode;
  children?: ReactNode;
};

export function Card({ dark, title, sub, right, children }: CardProps) {
  const bare = useContext(DashboardBare);
  const tone = cardTone(dark);
  const subtitle = sub ? <Text style={[Type.micro, { color: tone.muted }]}>{sub}</Text> : null;
  if (bare) {
    return (
      <View style={styles.column}>
        {subtitle}
        {children}
      </View>
    );
  }
  return (
    <GlassCard tone={dark ? "dark" : "light"}>
      <View style={styles.column}>
        <View style={styles.header}>
          <View style={styles.fill}>
            <Text accessibilityRole="header" aria-level={2} style={[Type.bodyStrong, { color: tone.ink }]}>
              {title}
            </Text>
            {subtitle}
          </View>
          {right}
        </View>
        {children}
      </View>
    </GlassCard>
  );
}

/** Whether a figure is in its typical range, in one word. */
export function Status({ dark = true, good }: { dark?: boolean; good: boolean }) {
  const { t } = useI18n();
  const tone = cardTone(dark);
  return (
    <View style={[styles.status, { backgroundColor: good ? GOOD_FILL : WATCH_FILL }]}>
      <Dot color={good ? GOOD_COLOR : WATCH_COLOR} size={6} />
      <Text style={[Type.microStrong, { color: good ? tone.good : tone.watch }]}>
        {t(good ? "deepGood" : "deepWatch")}
      </Text>
    </View>
  );
}

export function Row({ dark, label, value }: { dark: boolean; label: string; value: string }) {
  const { ink } = cardTone(dark);
  return (
    <View style={styles.row}>
      <Text style={[Type.caption, styles.fill, { color: ink }]}>{label}</Text>
      <Text numberOfLines={2} style={[Type.captionStrong, styles.value, { color: ink }]}>
        {value}
      </Text>
    </View>
  );
}

/** Screen readers pass over a dot that only repeats the colour of what stands beside it. */
export function Dot({ color, size = 8, label }: { color: string; size?: number; label?: string }) {
  const spoken = label ? ({ accessible: true, accessibilityRole: "image", accessibilityLabel: label } as const) : null;
  return <View {...spoken} style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: color }} />;
}

type RegionHeaderProps = IconSpec & {
  title: string;
  sub?: string;
  dark?: boolean;
  action?: ReactNode;
  /** Shows the companion in place of the symbol. */
  scene?: Scene;
};

/** Opens a region of a report. */
export function RegionHeader({ title, sub, dark = true, action, scene, ...icon }: RegionHeaderProps) {
  const tone = cardTone(dark);
  return (
    <View style={styles.region}>
      {scene ? (
        <SceneArt scene={scene} size={64} radius={18} />
      ) : (
        <AppIcon name={icon} size={20} frame="chip" surface={dark ? "night" : "day"} />
      )}
      <View style={styles.fill}>
        <Text accessibilityRole="header" aria-level={2} style={[Type.subheading, { color: tone.ink }]}>
          {title}
        </Text>
        {sub ? <Text style={[Type.micro, { color: tone.muted }]}>{sub}</Text> : null}
      </View>
      {action}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  header: { flexDirection: "row", alignItems: "flex-start", gap: 10 },
  fill: { flex: 1, minWidth: 0 },
  status: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 999,
  },
  row: { flexDirection: "row", gap: 10 },
  value: { flexShrink: 1, maxWidth: "64%", textAlign: "right" },
  region: { flexDirection: "row", alignItems: "center", gap: 10 },
});
