import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useState } from "react";
import { useColorScheme } from "react-native";

import { appearance } from "@/native/appearance";
import { keyValueStore } from "@/native/keyValueStore";

export const lightPalette = {
  bg: "#EDE8F2",
  bgSoft: "#EDE8F2",
  card: "#FFFFFF",
  text: "#28242E",
  textMuted: "#635D6B",
  brand: "#74558E",
  brandDark: "#5E4475",
  lavender: "#E4DCEB",
  lavenderDeep: "#D8CBDF",
  pink: "#FF7A9A",
  gold: "#E2A93B",
  onGold: "#30243F",
  teal: "#3ECFB4",
  awake: "#FF8A7A",
  deepStage: "#74558E",
  coreStage: "#A58BBB",
  remStage: "#C9B6DA",
  tabInactive: "#8C8496",
  line: "#D8CBDF",
  button: "#74558E",
  onButton: "#FFFFFF",
  error: "#B84464",
  success: "#237D50",
  successBg: "#D8F6E4",
  track: "#E4DCEB",
  backdrop: "rgba(40,36,46,0.35)",
};

/** The colours of one scheme. Palettes never change, so one is told from another by identity. */
export type Palette = Readonly<typeof lightPalette>;

export const darkPalette: Palette = {
  ...lightPalette,
  bg: "#221935",
  bgSoft: "#221935",
  card: "#2D2144",
  text: "#F0EDF5",
  textMuted: "#C1BACB",
  brand: "#C9B6DA",
  brandDark: "#B6A0CB",
  lavender: "#38333F",
  lavenderDeep: "#443D4D",
  gold: "#F6C445",
  tabInactive: "#8F8899",
  line: "#3B3643",
  button: "#C9B6DA",
  onButton: "#30243F",
  error: "#FF9CB4",
  success: "#81D9A7",
  successBg: "#1D3C32",
  track: "#3B3643",
  backdrop: "rgba(0,0,0,0.65)",
};

export const Spacing = { one: 4, two: 8, three: 16, four: 24 } as const;

/** The same in both schemes. A palette whose `bg` is `night` is a dark one. */
export const HomeSurface = {
  sky: "#EDE8F2",
  night: "#221935",
  nightInk: "#F0EDF5",
  nightMuted: "#C1BACB",
  tabActive: "#C9B6DA",
} as const;

export const MaxAppWidth = 600;

export type ThemePreference = "system" | "light" | "dark";
export type ThemeScheme = "light" | "dark";

export const THEME_STORAGE_KEY = "zevivu.appearance.v2";

export function parseThemePreference(value: string | null | undefined): ThemePreference {
  return value === "system" || value === "light" || value === "dark" ? value : "light";
}

export function resolveThemeScheme(preference: ThemePreference, system: string | null | undefined): ThemeScheme {
  if (preference !== "system") return preference;
  return system === "dark" ? "dark" : "light";
}

export type AppearanceValue = {
  /** True once the stored preference is in force; the app shows nothing but its splash until then. */
  ready: boolean;
  preference: ThemePreference;
  scheme: ThemeScheme;
  palette: Palette;
  /** Takes effect once it is stored; fails, and changes nothing, when it can't be stored. */
  setPreference(preference: ThemePreference): Promise<void>;
};

const AppearanceContext = createContext<AppearanceValue | null>(null);

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [preference, setStoredPreference] = useState<ThemePreference>("light");
  const [ready, setReady] = useState(false);
  const scheme = resolveThemeScheme(preference, useColorScheme());
  const palette = scheme === "dark" ? darkPalette : lightPalette;

  useEffect(() => {
    let mounted = true;
    const start = async () => {
      const stored = await keyValueStore.getItem(THEME_STORAGE_KEY).catch(() => null);
      if (!mounted) return;
      setStoredPreference(parseThemePreference(stored));
      setReady(true);
    };
    void start();
    return () => {
      mounted = false;
    };
  }, []);

  useEffect(() => {
    if (ready) appearance.setColorScheme(preference);
  }, [ready, preference]);

  useEffect(() => {
    // The app's own views draw the page colour all the same.
    appearance.setBackgroundColor(palette.bg).catch(() => undefined);
  }, [palette]);

  const setPreference = useCallback(async (value: ThemePreference) => {
    await keyValueStore.setItem(THEME_STORAGE_KEY, value);
    setStoredPreference(value);
  }, []);

  const value = useMemo(
    () => ({ ready, preference, scheme, palette, setPreference }),
    [ready, preference, scheme, palette, setPreference],
  );
  return <AppearanceContext.Provider value={value}>{children}</AppearanceContext.Provider>;
}

export function useAppearance(): AppearanceValue {
  const value = useContext(AppearanceContext);
  if (!value) throw new Error("useAppearance must be used inside ThemeProvider");
  return value;
}

const FIXED = {
  auto: null,
  night: { scheme: "dark", palette: darkPalette },
  day: { scheme: "light", palette: lightPalette },
} as const;

/** Everything in it draws as on this surface. */
export function SurfaceAppearance({ surface, children }: { surface: keyof typeof FIXED; children: ReactNode }) {
  const current = useAppearance();
  const value = useMemo(() => ({ ...current, ...FIXED[surface] }), [current, surface]);
  return <AppearanceContext.Provider value={value}>{children}</AppearanceContext.Provider>;
}

/** Forces the dark palette on its children, for screens used at night. */
export function NightAppearance({ children }: { children: ReactNode }) {
  return <SurfaceAppearance surface="night">{children}</SurfaceAppearance>;
}

export function usePalette(): Palette {
  return useAppearance().palette;
}

/** Styles for the current palette. Define `createStyles` outside the component: it then runs once per palette. */
export function useThemeStyles<Styles>(createStyles: (palette: Palette) => Styles): Styles {
  const palette = usePalette();
  return useMemo(() => createStyles(palette), [createStyles, palette]);
}
