import type { IconSpec } from "@/ui/appIcon";

/** The symbols that several long images have in common. */
export const LongIcons = {
  bars: { ios: "chart.bar.fill", android: "bar_chart" },
  bed: { ios: "bed.double.fill", android: "king_bed" },
  clock: { ios: "clock", android: "schedule" },
  rosette: { ios: "rosette", android: "military_tech" },
  snore: { ios: "zzz", android: "snooze" },
  sound: { ios: "waveform", android: "graphic_eq" },
  star: { ios: "star.fill", android: "star" },
} satisfies Record<string, IconSpec>;
