import type { SFSymbol } from "expo-symbols";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

import { SystemSymbol } from "@/native/systemSymbol";
import type { MaterialSymbol } from "@/native/systemSymbol/types";

import { type Surface, useIconTone } from "./tones";

export type IconSpec = {
  ios: SFSymbol;
  /** Drawn while selected, on iOS alone. */
  iosSelected?: SFSymbol;
  /** Serves every platform but iOS. */
  android: MaterialSymbol;
  /** The Material symbol is filled while selected. */
  fills?: boolean;
};

export const Icons = {
  home: { ios: "house", iosSelected: "house.fill", android: "home" },
  challenge: { ios: "bolt", iosSelected: "bolt.fill", android: "bolt" },
  community: {
    ios: "bubble.left.and.bubble.right",
    iosSelected: "bubble.left.and.bubble.right.fill",
    android: "forum",
  },
  me: { ios: "person", iosSelected: "person.fill", android: "person" },
  back: { ios: "chevron.left", android: "chevron_left" },
  forward: { ios: "chevron.right", android: "chevron_right" },
  calendar: { ios: "calendar", android: "calendar_month" },
  settings: { ios: "gearshape", iosSelected: "gearshape.fill", android: "settings" },
  records: { ios: "bed.double", iosSelected: "bed.double.fill", android: "king_bed" },
  review: { ios: "chart.line.uptrend.xyaxis", android: "insights" },
  assistant: { ios: "brain.head.profile", iosSelected: "brain.head.profile.fill", android: "psychology" },
  companion: { ios: "heart.circle", iosSelected: "heart.circle.fill", android: "favorite" },
  invite: { ios: "person.badge.plus", iosSelected: "person.badge.plus.fill", android: "person_add" },
  more: { ios: "ellipsis.circle", iosSelected: "ellipsis.circle.fill", android: "more_horiz" },
  personality: { ios: "moon", iosSelected: "moon.fill", android: "bedtime" },
  replay: { ios: "play.circle", iosSelected: "play.circle.fill", android: "replay" },
  health: { ios: "applewatch", android: "watch" },
  lesson: { ios: "book", iosSelected: "book.fill", android: "menu_book" },
  lessonDone: { ios: "graduationcap", iosSelected: "graduationcap.fill", android: "school" },
  gift: { ios: "gift", iosSelected: "gift.fill", android: "redeem" },
  bell: { ios: "bell", iosSelected: "bell.fill", android: "notifications" },
  streak: { ios: "flame", iosSelected: "flame.fill", android: "local_fire_department" },
  day: { ios: "sun.max", iosSelected: "sun.max.fill", android: "wb_sunny" },
  night: { ios: "moon", iosSelected: "moon.fill", android: "bedtime" },
  goal: { ios: "target", android: "track_changes" },
  like: { ios: "heart", iosSelected: "heart.fill", android: "favorite", fills: true },
  lock: { ios: "lock", iosSelected: "lock.fill", android: "lock" },
  sparkles: { ios: "sparkles", android: "auto_awesome" },
  crowd: { ios: "person.2", iosSelected: "person.2.fill", android: "group" },
  battle: { ios: "trophy", iosSelected: "trophy.fill", android: "emoji_events" },
  dorm: { ios: "bed.double", iosSelected: "bed.double.fill", android: "king_bed" },
  board: { ios: "chart.bar", iosSelected: "chart.bar.fill", android: "leaderboard" },
  quests: { ios: "checklist", android: "checklist" },
  experiment: { ios: "flask", iosSelected: "flask.fill", android: "science" },
  sound: { ios: "headphones", android: "headphones" },
  edit: { ios: "pencil", android: "edit" },
  trash: { ios: "trash", iosSelected: "trash.fill", android: "delete" },
  info: { ios: "info.circle", iosSelected: "info.circle.fill", android: "info" },
  close: { ios: "xmark", android: "close" },
  share: { ios: "square.and.arrow.up", android: "share" },
  expand: { ios: "chevron.down", android: "expand_more" },
  sort: { ios: "arrow.up.arrow.down", android: "swap_vert" },
  history: { ios: "clock.arrow.circlepath", android: "history" },
  check: { ios: "checkmark", android: "check" },
  add: { ios: "plus", android: "add" },
} satisfies Record<string, IconSpec>;

export type IconName = keyof typeof Icons;

export const IconChipSize = { 16: 28, 20: 34, 24: 40, 28: 44 } as const;

export function resolveIcon(icon: IconName | IconSpec): IconSpec {
  return typeof icon === "string" ? Icons[icon] : icon;
}

export const chipRadius = (side: number) => Math.round(side * 0.3);

type Frame =
  | { frame?: "none" | "disc"; size?: number }
  /** The chip's size is defined for these four icon sizes only. */
  | { frame: "chip"; size?: keyof typeof IconChipSize };

export type AppIconProps = Frame & {
  name: IconName | IconSpec;
  selected?: boolean;
  discSize?: number;
  surface?: Surface;
  /** In place of the tone's own colour. */
  color?: string;
  /** Without one the icon is decoration, and screen readers pass over it. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
};

export function AppIcon(props: AppIconProps) {
  const { name, selected = false, discSize = 40, surface, color, accessibilityLabel, style } = props;
  const size = props.size ?? 20;
  const tone = useIconTone(surface);
  const spec = resolveIcon(name);

  let tint = selected ? tone.selected : tone.glyph;
  let face: ViewStyle | undefined;
  if (props.frame === "chip") {
    const side = IconChipSize[props.size ?? 20];
    tint = tone.chip.glyph;
    face = { width: side, height: side, borderRadius: chipRadius(side), backgroundColor: tone.chip.fill };
  } else if (props.frame === "disc") {
    tint = tone.disc.glyph;
    face = {
      width: discSize,
      height: discSize,
      borderRadius: discSize / 2,
      backgroundColor: tone.disc.fill,
      borderColor: tone.disc.edge,
      borderWidth: StyleSheet.hairlineWidth,
    };
  }

  const symbol = (
    <SystemSymbol
      ios={selected && spec.iosSelected ? spec.iosSelected : spec.ios}
      android={spec.android}
      solid={selected && spec.fills}
      size={size}
      color={color ?? tint}
      weight={selected ? "semibold" : "medium"}
    />
  );
  if (!face && !style && !accessibilityLabel) return symbol;
  const announced = accessibilityLabel
    ? ({ accessible: true, accessibilityRole: "image", accessibilityLabel } as const)
    : { "aria-hidden": true };
  return (
    <View {...announced} style={[styles.frame, face, style]}>
      {symbol}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: "center", justifyContent: "center" },
});
