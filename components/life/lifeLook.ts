import { StyleSheet } from "react-native";

import { DayColor, NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

export const LifeColor = {
  /** What is chosen on a white card. */
  night: NightColor.onAccent,
  onNight: DayColor.card,
  inset: "rgba(255,255,255,0.07)",
  rail: "rgba(240,237,245,0.16)",
  lavenderFill: "rgba(201,182,218,0.2)",
  gold: RevozGold.gold,
  goldFill: "rgba(246,210,122,0.16)",
  amber: "#F2B36B",
  amberFill: "rgba(242,179,107,0.2)",
  greenFill: "rgba(127,214,154,0.2)",
  forYou: "#F2B53A",
  onForYou: "#4A2E05",
  dayInset: "#F3EEF7",
  dayGreen: "#2E9E6B",
  dayGreenInk: "#1F6B45",
  dayGreenFill: "#D8F6E4",
  dayAmberInk: "#8A4B12",
  dayAmberFill: "#FBE6CB",
} as const;

/** The plan's panels are night or day in either appearance. */
export const look = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  grow: { flexGrow: 1 },
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  wrap: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 6 },
  centred: { textAlign: "center" },
  nightPanel: { gap: 12, padding: 16, borderRadius: 24, backgroundColor: NightColor.card },
  nightHeading: { ...Type.subheading, color: NightColor.ink },
  nightTitle: { ...Type.bodyStrong, color: NightColor.ink },
  nightText: { ...Type.caption, color: NightColor.muted },
  nightNote: { ...Type.micro, color: NightColor.muted },
  nightLink: { ...Type.captionStrong, color: NightColor.accent },
  nightLine: { height: StyleSheet.hairlineWidth, backgroundColor: LifeColor.rail },
  time: { ...Type.caption, ...Type.figure, minWidth: 42, color: NightColor.ink },
  dayPanel: { gap: 10, padding: 16, borderRadius: 24, backgroundColor: DayColor.card },
  dayTitle: { ...Type.bodyStrong, color: DayColor.ink },
  dayText: { ...Type.caption, color: DayColor.muted },
  dayNote: { ...Type.micro, color: DayColor.muted },
});
