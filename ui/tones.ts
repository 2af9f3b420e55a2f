import { useMemo } from "react";

import { darkPalette, HomeSurface, lightPalette, type Palette, type ThemeScheme, useAppearance } from "./theme";
import { ButtonMetrics, TypeSize } from "./type";

/** What a control stands on: "auto" follows the appearance, "night" and "day" keep one look in either. */
export type Surface = "auto" | "night" | "day";

/** The colours of a progress panel. */
export type ProgressLook = {
  /** Its background at no, half and full progress. */
  tint: readonly [string, string, string];
  ring: string;
  track: string;
  ink: string;
  muted: string;
};

export type AccentTone = {
  accent: string;
  onAccent: string;
  accentInk: string;
  accentSoft: string;
  accentLine: string;
  ring: string;
  tick: string;
  onTick: string;
  keyRing: string;
  primary: { ink: string };
  chip: { fill: string; ink: string };
  progress: ProgressLook;
};

export type PageSurface = {
  page: string;
  card: string;
  /** The thin line around a card or a sheet. */
  cardEdge: string;
  /** Whether gold dust lies behind a page. */
  dust: boolean;
};

export type IconTone = {
  glyph: string;
  selected: string;
  chip: { fill: string; glyph: string };
  disc: { fill: string; glyph: string; edge: string };
};

export type TabTone = { active: string; inactive: string; pill: string; edge: string; edgeWidth: number };

const accentTones: Record<ThemeScheme, AccentTone> = {
  light: {
    accent: "#74558E",
    onAccent: "#FFFFFF",
    accentInk: "#74558E",
    accentSoft: "#E4DCEB",
    accentLine: "#D8CBDF",
    ring: "#74558E",
    tick: "#74558E",
    onTick: "#FFFFFF",
    keyRing: "#E6DEEE",
    primary: { ink: "#FFFFFF" },
    chip: { fill: "#74558E", ink: "#FFFFFF" },
    progress: {
      tint: ["#F3EEF7", "#E7DCF1", "#F9E7B4"],
      ring: "#74558E",
      track: "#DCD0E6",
      ink: "#28242E",
      muted: "#635D6B",
    },
  },
  dark: {
    accent: "#C9B6DA",
    onAccent: "#30243F",
    accentInk: "#C9B6DA",
    accentSoft: "#3B2B58",
    accentLine: "#3B2B58",
    ring: "#C9B6DA",
    tick: "#C9B6DA",
    onTick: "#30243F",
    keyRing: "#3B2B58",
    primary: { ink: "#30243F" },
    chip: { fill: "#C9B6DA", ink: "#30243F" },
    progress: {
      tint: ["#2D2144", "#3A2B58", "#4A3870"],
      ring: "#C9B6DA",
      track: "#463A5E",
      ink: "#F0EDF5",
      muted: "#C1BACB",
    },
  },
};

const pageSurfaces: Record<ThemeScheme, PageSurface> = {
  light: { page: "#EDE8F2", card: "#FFFFFF", cardEdge: "#E6DEEE", dust: false },
  dark: { page: "#221935", card: "#2D2144", cardEdge: "#3E3058", dust: true },
};

const iconTones: Record<ThemeScheme, IconTone> = {
  light: {
    glyph: "#74558E",
    selected: "#74558E",
    chip: { fill: "#E4DCEB", glyph: "#74558E" },
    disc: { fill: "#FFFFFF", glyph: "#74558E", edge: "#E6DEEE" },
  },
  dark: {
    glyph: "#C9B6DA",
    selected: "#C9B6DA",
    chip: { fill: "#463A5E", glyph: "#C9B6DA" },
    disc: { fill: "#2D2144", glyph: "#C9B6DA", edge: "#3E3058" },
  },
};

// The bar is drawn on the night colour in both schemes.
const theTabTone: TabTone = {
  active: "#C9B6DA",
  inactive: "#F0EDF5",
  pill: "rgba(201,182,218,0.2)",
  edge: "#221935",
  edgeWidth: 0.5,
};

const oneOf = <Tone>(tones: Record<ThemeScheme, Tone>, scheme: string) =>
  scheme === "dark" ? tones.dark : tones.light;

export const revozTone = (scheme: string): AccentTone => oneOf(accentTones, scheme);
export const pageSurface = (scheme: string): PageSurface => oneOf(pageSurfaces, scheme);
export const iconTone = (scheme: string): IconTone => oneOf(iconTones, scheme);
export const tabTone = (): TabTone => theTabTone;

/** The palette and scheme that a control on this surface draws with. */
export function useSurface(surface: Surface = "auto"): { palette: Palette; scheme: ThemeScheme } {
  const { palette, scheme } = useAppearance();
  if (surface === "night") return { palette: darkPalette, scheme: "dark" };
  return surface === "day" ? { palette: lightPalette, scheme: "light" } : { palette, scheme };
}

export const useRevozTone = (surface: Surface = "auto") => revozTone(useSurface(surface).scheme);
export const usePageSurface = (surface: Surface = "auto") => pageSurface(useSurface(surface).scheme);
export const useIconTone = (surface: Surface = "auto") => iconTone(useSurface(surface).scheme);
export const useTabTone = () => tabTone();

type SelectedChip = { fill: { backgroundColor: string }; text: { color: string } };
const selectedChips = new Map<AccentTone, SelectedChip>();

/** Extra styles of a selected chip; the same two objects for the same tone. */
export function selectedChip(tone: AccentTone): SelectedChip {
  const known = selectedChips.get(tone);
  if (known) return known;
  const styles = { fill: { backgroundColor: tone.chip.fill }, text: { color: tone.chip.ink } };
  selectedChips.set(tone, styles);
  return styles;
}

/** Gold accents for rewards, balances and tags. */
export const RevozGold = {
  gold: "#F6D27A",
  ink: "#7A5208",
  onGold: "#2A1A00",
  night: "#2D2144",
  cream: "#F4E9CF",
  lineLight: "#E3C98B",
  lineDark: "rgba(246,210,122,0.45)",
} as const;

/** A surface that looks like night in either appearance; `light…` and below are for a light panel on it. */
export const NightColor = {
  page: "#221935",
  card: "#2D2144",
  cardLine: "rgba(240,237,245,0.08)",
  ink: "#F0EDF5",
  muted: "#C1BACB",
  accent: "#C9B6DA",
  onAccent: "#30243F",
  light: "#EDE8F2",
  lavender: "#D8CBDF",
  lightInk: "#28242E",
  lightMuted: "#635D6B",
  brand: "#74558E",
} as const;

/** The dark ground at the foot of a page. On the dark page, night itself, it stands out by being lighter. */
export const useDeckColor = () => (useAppearance().scheme === "dark" ? NightColor.card : NightColor.page);

/** A surface that looks like day in either appearance. */
export const DayColor = {
  page: "#EDE8F2",
  card: "#FFFFFF",
  cardLine: "#E4DCEB",
  ink: "#28242E",
  muted: "#635D6B",
  accent: "#74558E",
  onAccent: "#FFFFFF",
  light: "#FFFFFF",
  lavender: "#D8CBDF",
  lightInk: "#28242E",
  lightMuted: "#635D6B",
  brand: "#74558E",
} as const;

/** Gradients behind a small picture, the same in either appearance. */
export const PastelTile = {
  peach: ["#FFE6D2", "#FBD3E6"],
  sky: ["#E2DDFB", "#CBD5FA"],
  honey: ["#FFF0C4", "#F8D6EA"],
  lilac: ["#EDE6F4", "#D8CBDF"],
  night: ["#3A3158", "#221935"],
} as const;

/** The frame and cloud banks around a companion. */
export const SceneColor = { frame: "#2C2546", cloud: "#4A4277", cloudBack: "#3B3463" } as const;

export const HomeInk = {
  text: NightColor.lightInk,
  muted: NightColor.lightMuted,
  brand: NightColor.brand,
  lavender: NightColor.lavender,
  faint: NightColor.lavender,
  down: "#C2557A",
} as const;

export const HomeType = {
  heading: TypeSize.heading,
  headline: TypeSize.subheading,
  body: TypeSize.body,
  caption: TypeSize.caption,
  micro: TypeSize.micro,
} as const;

export const HomeSize = {
  pill: ButtonMetrics.compactHeight,
  tile: 48,
  cta: ButtonMetrics.height,
  icon: ButtonMetrics.iconKey,
} as const;

export const HomeRevoz = {
  gold: RevozGold.gold,
  onGold: RevozGold.onGold,
  line: "rgba(246,210,122,0.55)",
  soft: "rgba(246,210,122,0.16)",
} as const;

/** For whole screens in a night tone. */
export const NIGHT_PALETTE: Palette = {
  ...darkPalette,
  card: "#26232D",
  lavender: "#332E3B",
  lavenderDeep: "#3F3849",
  line: "rgba(240,237,245,0.10)",
};

/** Gold on night: the bedtime plan's deck and the screens in a night tone. */
export const RevozInk = {
  gold: RevozGold.gold,
  goldDeep: "#E2B65A",
  onGold: "#30243F",
  lilac: "#D9C8EA",
  face: [HomeSurface.night, "#2A2236", "#3B2A55"],
  glow: ["rgba(201,182,218,0.26)", "rgba(201,182,218,0)"],
  goldEdge: "rgba(246,210,122,0.30)",
} as const;

/** As `useThemeStyles`, with the night palette while the tone is "night". */
export function useToneStyles<Styles>(tone: string, createStyles: (palette: Palette) => Styles): Styles {
  const { palette: current } = useAppearance();
  const palette = tone === "night" ? NIGHT_PALETTE : current;
  return useMemo(() => createStyles(palette), [createStyles, palette]);
}
