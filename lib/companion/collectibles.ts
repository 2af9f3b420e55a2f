import type { TranslationKey } from "@/i18n/translate";

/** A mascot and a theme, but for the last, which is both mascots together. */
export const IP_IDS = [
  "rudu-dawn",
  "radad-dawn",
  "rudu-moon",
  "radad-moon",
  "rudu-aurora",
  "radad-aurora",
  "rudu-star",
  "radad-star",
  "secret-star",
] as const;
export type IpId = (typeof IP_IDS)[number];

export const HIDDEN_IP = "secret-star" satisfies IpId;

export const IP_NAMES: Record<IpId, TranslationKey> = {
  "rudu-dawn": "ipRuduDawn",
  "radad-dawn": "ipRadadDawn",
  "rudu-moon": "ipRuduMoon",
  "radad-moon": "ipRadadMoon",
  "rudu-aurora": "ipRuduAurora",
  "radad-aurora": "ipRadadAurora",
  "rudu-star": "ipRuduStar",
  "radad-star": "ipRadadStar",
  "secret-star": "ipSecretStar",
};

export const RARITIES = ["common", "rare", "epic", "hidden", "legendary"] as const;
export type Rarity = (typeof RARITIES)[number];

export const RARITY_COLORS: Record<Rarity, string> = {
  common: "#9AA3C7",
  rare: "#6FA8FF",
  epic: "#B07CFF",
  hidden: "#F08BD1",
  legendary: "#F6C453",
};

export const RARITY_LABELS: Record<Rarity, TranslationKey> = {
  common: "ipRarityCommon",
  rare: "ipRarityRare",
  epic: "ipRarityEpic",
  hidden: "ipRarityHidden",
  legendary: "ipRarityLegendary",
};

const THEMES = ["dawn", "moon", "aurora", "star"] as const;
type IpTheme = (typeof THEMES)[number];

export const THEME_ART: Record<IpTheme, { colors: readonly [string, string]; glyph: string }> = {
  // The second code point keeps the sun from turning into an emoji.
  dawn: { colors: ["#FFD9B8", "#FF9EC3"], glyph: "\u2600\uFE0E" },
  moon: { colors: ["#4B4FB8", "#9AA7F5"], glyph: "☾" },
  aurora: { colors: ["#2BC3B5", "#8B5CF6"], glyph: "✦" },
  star: { colors: ["#F6C453", "#F08BD1"], glyph: "★" },
};

export type IpBox = {
  id: string;
  status: "sealed" | "opened";
  /** "battle" for the prize of a sleep battle. */
  source: string;
  /** Both are drawn when the box is opened. */
  ipId: IpId | null;
  rarity: Rarity | null;
  equipped: boolean;
};

export type EquippedCompanion = { ipId: IpId; rarity: Rarity | null };

/** Points for each level of the bond. */
export const BOND_STEP = 7;

export type BondCounts = { nights: number; checkins: number; plans: number; better: number; helps: number };

/** `progress` of `step` points are earned towards the next level. */
export type Bond = { points: number; level: number; progress: number; step: number; counts: BondCounts };

export type Boxes = { boxes: IpBox[]; companion: EquippedCompanion | null; bond: Bond | null };

/** A `percent` of 12.5 is one box in eight. */
export type BoxOdds = {
  version: string | number;
  rarities: { rarity: Rarity; percent: number }[];
  items: { id: IpId | "hidden"; hidden: boolean; rarity: Rarity; percent: number }[];
};

export function asIpId(value: unknown): IpId | null {
  return IP_IDS.find((id) => id === value) ?? null;
}

export function ipParts(id: IpId): { base: "rudu" | "radad" | "both"; theme: IpTheme } {
  const [base, theme] = id.split("-");
  return {
    base: base === "rudu" || base === "radad" ? base : "both",
    theme: THEMES.find((known) => known === theme) ?? "star",
  };
}

/** The mascot that a character is drawn as where there is room for only one. */
export function ipBuddy<Fallback>(id: IpId, fallback: Fallback): "rudu" | "radad" | Fallback {
  const { base } = ipParts(id);
  return base === "both" ? fallback : base;
}

export type CompanionMood = "waiting" | "glowing" | "cozy" | "sleepy";

export function moodFor(score: number | null | undefined): CompanionMood {
  if (score === null || score === undefined) return "waiting";
  if (score >= 85) return "glowing";
  return score >= 70 ? "cozy" : "sleepy";
}
