/*
 * Lays out rows of a settings-like list: a glyph or leading piece, a label with small print, and a
 * value, chevron or control at the end. Whether a row has a press handler decides its form, a
 * pressable key or a plain view. The switch row builds on the plain form and puts its switch in
 * the trailing place. Group, divider and row take their styles from one factory that is fed the
 * current palette.
 */
import { Children, Fragment, isValidElement, type ReactNode } from "react";
import { type StyleProp, StyleSheet, Switch, Text, View, type ViewStyle } from "react-native";

import { AppIcon, type IconName, type IconSpec } from "./appIcon";
import { ThemeGlass } from "./glass";
import { PressScale } from "./pressScale";
import { Note, Paragraph } from "./text";
import { lightPalette, type Palette, usePalette, useThemeStyles } from "./theme";
import { ButtonMetrics, Type, TypeSize } from "./type";

/** A card of rows, with a line between each two of its children. */
export function RowGroup({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const styles = useThemeStyles(createStyles);
  // Empty children such as `false` and `null` go, and so does bare text, so a conditional row
  // leaves no stray line: two rows around a `false` get one line. A fragment counts as a single
  // row, with no lines inside it. `toArray` also gives each element the key used below.
  const rows = Children.toArray(children).filter(isValidElement);
  return (
    <ThemeGlass padding={0} radius={22} style={[styles.group, style]}>
      {rows.map((row, index) => (
        <Fragment key={row.key}>
          {index > 0 && <Divider />}
          {row}
        </Fragment>
      ))}
    </ThemeGlass>
  );
}

export function Divider() {
  const styles = useThemeStyles(createStyles);
  return <View style={styles.divider} />;
}

type RowContent = {
  label: string;
  /** Small print below the label. */
  hint?: string;
  glyph?: IconName | IconSpec;
  /** In place of a glyph. */
  leading?: ReactNode;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

type ListRowProps = RowContent & {
  /** A short value before the chevron. */
  meta?: string;
  /** In place of the chevron. */
  trailing?: ReactNode;
  destructive?: boolean;
  /** Without it the row only tells, and has no chevron. */
  onPress?: () => void;
  accessibilityLabel?: string;
};

export function ListRow(props: ListRowProps) {
  const { label, hint, glyph, leading, meta, trailing, destructive, disabled, onPress, style } = props;
  const styles = useThemeStyles(createStyles);
  const chevron = onPress && (
    <Text aria-hidden style={styles.chevron}>
      ›
    </Text>
  );
  // The label is muted just for a disabled row without a handler, since a pressable one fades as a
  // whole. A `trailing` of `null` still lets the chevron through, while `false` hides it.
  const content = (
    <>
      {glyph ? <AppIcon frame="chip" name={glyph} size={20} /> : leading}
      <View style={styles.words}>
        <Paragraph muted={disabled && !onPress} style={destructive && styles.destructive}>
          {label}
        </Paragraph>
        {hint ? <Note>{hint}</Note> : null}
      </View>
      {meta ? <Text style={styles.meta}>{meta}</Text> : null}
      {trailing ?? chevron}
    </>
  );
  if (!onPress) return <View style={[styles.row, style]}>{content}</View>;
  // The handler is wrapped so that it gets no press event as an argument.
  return (
    <PressScale
      accessibilityLabel={props.accessibilityLabel}
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => onPress()}
      scaleTo={0.98}
      style={[styles.row, disabled && styles.disabled, style]}
    >
      {content}
    </PressScale>
  );
}

type ToggleProps = { label: string; value: boolean; onChange: (value: boolean) => void; disabled?: boolean };

const THUMB = lightPalette.card;

/** A bare switch; `label` names it for screen readers. */
export function Toggle({
  label,
  value,
  onChange,
  disabled,
  track,
}: ToggleProps & { track?: { off: string; on: string } }) {
  // Either end of the track can be left to the theme, as each falls back on its own.
  const { brand, line } = usePalette();
  return (
    <Switch
      accessibilityLabel={label}
      disabled={disabled}
      onValueChange={onChange}
      thumbColor={THUMB}
      trackColor={{ false: track?.off ?? line, true: track?.on ?? brand }}
      value={value}
      // The browser's switch draws its thumb in a colour of its own once it is on.
      {...{ activeThumbColor: THUMB }}
    />
  );
}

/**
 * No press handler is passed on, so the row stays a plain view and the switch alone takes the
 * touch. The label serves twice, as the row's text and as the switch's spoken name.
 */
export function SwitchRow({ value, onChange, disabled, ...row }: RowContent & ToggleProps) {
  return (
    <ListRow
      {...row}
      disabled={disabled}
      trailing={<Toggle disabled={disabled} label={row.label} onChange={onChange} value={value} />}
    />
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    group: { paddingHorizontal: 16 },
    divider: { height: StyleSheet.hairlineWidth, backgroundColor: palette.line },
    row: { flexDirection: "row", alignItems: "center", gap: 14, minHeight: 56, paddingVertical: 10 },
    words: { flex: 1, gap: 2 },
    destructive: { color: palette.error },
    meta: { ...Type.caption, maxWidth: "35%", color: palette.textMuted },
    chevron: { color: palette.textMuted, fontSize: TypeSize.heading, fontWeight: "500" },
    disabled: { opacity: ButtonMetrics.disabledOpacity },
  });
