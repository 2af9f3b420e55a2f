import type { I18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { PastelTile } from "@/ui/tones";

export const COMPANION_POLAROIDS: readonly number[] = [
  require("@/assets/scenes/ip-bad-night.png"),
  require("@/assets/scenes/ip-daytime-impact.png"),
  require("@/assets/scenes/ip-checkin-levelup.png"),
  require("@/assets/scenes/ip-leaderboard.png"),
  require("@/assets/scenes/ip-sleeping-beds.png"),
];

export type PolaroidItem = {
  id: string;
  photo: number | undefined;
  colors: readonly [string, string];
  emoji: string;
  caption: TranslationKey;
  title: TranslationKey;
  body: TranslationKey;
  says(t: I18n["t"]): string;
  /** Where it lies on the board: `x` is a share of the board's width, `y` points below its row, `tilt` degrees. */
  slot: { x: number; row: 0 | 1; y: number; tilt: number };
};

export const POLAROIDS: readonly Omit<PolaroidItem, "photo">[] = [
  {
    id: "morning",
    colors: PastelTile.peach,
    emoji: "☀️",
    caption: "bdxPolaMorning",
    title: "ipCaseMorningTitle",
    body: "ipCaseMorningBody",
    says: (t) => t("companionMoodGlowing", { value0: 88 }),
    slot: { x: 0, row: 0, y: 10, tilt: -6 },
  },
  {
    id: "ai",
    colors: PastelTile.sky,
    emoji: "💬",
    caption: "bdxPolaAi",
    title: "ipCaseAiTitle",
    body: "ipCaseAiBody",
    says: (t) => t("companionTalkHabitDown", { value0: t("aiHabitCaffeine"), value1: 6 }),
    slot: { x: 0.295, row: 0, y: 0, tilt: 4 },
  },
  {
    id: "bond",
    colors: PastelTile.lilac,
    emoji: "💜",
    caption: "bdxPolaBond",
    title: "ipCaseBondTitle",
    body: "ipCaseBondBody",
    says: (t) => t("companionPet2"),
    slot: { x: 0.59, row: 0, y: 12, tilt: -3 },
  },
  {
    id: "show",
    colors: PastelTile.honey,
    emoji: "🏆",
    caption: "bdxPolaShow",
    title: "ipCaseShowTitle",
    body: "ipCaseShowBody",
    says: (t) => t("ipCaseShowSays"),
    slot: { x: 0.08, row: 1, y: 0, tilt: 5 },
  },
  {
    id: "dorm",
    colors: PastelTile.night,
    emoji: "🛏️",
    caption: "bdxPolaDorm",
    title: "bdxCaseDormTitle",
    body: "bdxCaseDormBody",
    says: (t) => t("bdxCaseDormSays"),
    slot: { x: 0.5, row: 1, y: 8, tilt: -5 },
  },
];
