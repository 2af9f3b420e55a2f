/// <reference types="expo/types/metro-require" />
import { type ComponentType } from "react";
import { StyleSheet, Text, View } from "react-native";

import { LANGUAGE_NAMES, SUPPORTED_LOCALES, useI18n } from "@/i18n/language";
import { ScrollArea } from "@/ui/scrollArea";
import { MaxAppWidth, type Palette, Spacing, useAppearance, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { addressWith, type Settings, settings } from "./settings";
import { SectionBoundary } from "./sectionBoundary";

/**
 * The name does three jobs: React key, label in the bar, and the value that settings.section is
 * compared with.
 */
type Section = { name: string; Content: ComponentType };

// A file in sections/ is a section of the page: its default export shows one control in each of its states.
const files = require.context("./sections", false, /\.tsx$/);
/**
 * The regex has two alternatives and the g flag, so both ends go in one pass: "./buttons.tsx"
 * becomes "buttons". Renaming a file therefore changes its link and its testID too.
 */
const sections: Section[] = files.keys().map((file) => ({
  name: file.replace(/^\.\/|\.tsx$/g, ""),
  Content: files<{ default: ComponentType }>(file).default,
}));

/**
 * Draws the bar of links, then the chosen sections, each inside its own SectionBoundary. Nothing
 * is drawn until both the words and the colours report ready; the hooks stand above that early
 * return because React needs the same hooks in the same order on each render.
 */
export function Page() {
  const { ready: wordsReady } = useI18n();
  const { ready: coloursReady } = useAppearance();
  const styles = useThemeStyles(createStyles);
  // Makes the value-to-label record that Choice takes, with the locale codes as the values
  // compared with settings.language.
  const languages = Object.fromEntries(SUPPORTED_LOCALES.map((locale) => [locale, LANGUAGE_NAMES[locale]]));
  if (!wordsReady || !coloursReady) return null;

  // Without a section in the settings the whole list passes. A name that fits no file leaves the
  // bar with nothing below it, from where another link can be picked.
  const shown = sections.filter(({ name }) => !settings.section || name === settings.section);
  return (
    <ScrollArea style={styles.page} contentContainerStyle={styles.column}>
      <View role="navigation" style={styles.bar}>
        <Choice setting="appearance" options={{ light: "Light", dark: "Dark" }} />
        <Choice setting="motion" options={{ full: "Full motion", reduced: "Reduced motion" }} />
        <Choice setting="language" options={languages} />
        <View style={styles.choice}>
          <Link label="All" changes={{ section: undefined }} current={!settings.section} />
          {sections.map(({ name }) => (
            <Link key={name} label={name} changes={{ section: name }} current={name === settings.section} />
          ))}
        </View>
      </View>
      {shown.map(({ name, Content }) => (
        <View key={name} testID={`section-${name}`} style={styles.section}>
          <Text role="heading" style={styles.title}>
            {name}
          </Text>
          <SectionBoundary>
            <Content />
          </SectionBoundary>
        </View>
      ))}
    </ScrollArea>
  );
}

/**
 * One link for each option. The computed key turns setting "motion" and value "reduced" into the
 * change { motion: "reduced" }, so the keys of options must be spelled exactly like the values in
 * settings, or no link is marked as current.
 */
function Choice({ setting, options }: { setting: keyof Settings; options: Record<string, string> }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.choice}>
      {Object.entries(options).map(([value, label]) => (
        <Link key={value} label={label} changes={{ [setting]: value }} current={settings[setting] === value} />
      ))}
    </View>
  );
}

/**
 * Holds no state and has no press handler: the choice travels through the address, and the
 * reloaded page reads it back from settings. The style for current comes last in the array so that
 * its colour wins over the muted one.
 */
function Link({ label, changes, current }: { label: string; changes: Partial<Settings>; current: boolean }) {
  const styles = useThemeStyles(createStyles);
  // A link of the browser: the page loads again, because part of the motion setting is read only then.
  const address = { href: addressWith(changes) };
  return (
    <Text {...address} style={[styles.link, current && styles.current]}>
      {label}
    </Text>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: palette.bg },
    column: { width: "100%", maxWidth: MaxAppWidth, alignSelf: "center", padding: Spacing.four, gap: 48 },
    bar: { gap: Spacing.two },
    choice: { flexDirection: "row", flexWrap: "wrap", columnGap: Spacing.three, rowGap: Spacing.one },
    link: { ...Type.caption, color: palette.textMuted },
    current: { color: palette.brand, textDecorationLine: "underline" },
    section: { gap: Spacing.three },
    title: { ...Type.heading, color: palette.text },
  });
