/*
 * Covers what a screen shows around its data: a spinner, a failure with a retry button, an empty
 * state, or the content itself. `Loaded` chooses between spinner, failure and content from the
 * resource's data and error. It has no notion of empty data, so its children have to show `Empty`
 * themselves.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";

import { Button } from "./button";
import { Paragraph, Subheading } from "./text";
import { usePalette } from "./theme";

type StateProps = { style?: StyleProp<ViewStyle> };

/**
 * The spinner speaks the label, which is the message unless another is given; the visible message
 * is hidden from screen readers so that it isn't read twice.
 */
export function Loading({ message, label = message, style }: StateProps & { message?: string; label?: string }) {
  const { t } = useI18n();
  const { brand } = usePalette();
  return (
    <View style={[styles.state, style]}>
      <ActivityIndicator accessibilityLabel={label ?? t("loadingLabel")} color={brand} />
      {message ? (
        <Paragraph aria-hidden muted style={styles.centred}>
          {message}
        </Paragraph>
      ) : null}
    </View>
  );
}

type LoadFailedProps = StateProps & {
  message: string;
  onRetry: () => unknown;
  retryLabel?: string;
  busy?: boolean;
  /** Among other things, whose distance it keeps. */
  compact?: boolean;
};

export function LoadFailed({ message, onRetry, retryLabel, busy, compact, style }: LoadFailedProps) {
  const { t } = useI18n();
  // The result of `onRetry` is dropped, so a promise it returns has to handle its own failure.
  return (
    <View style={[styles.state, compact && styles.compact, style]}>
      <Paragraph accessibilityRole="alert" live muted style={styles.centred}>
        {message}
      </Paragraph>
      <Button label={retryLabel ?? t("tryAgain")} loading={busy} onPress={() => void onRetry()} variant="secondary" />
    </View>
  );
}

type EmptyProps = StateProps & {
  art?: ReactNode;
  title?: string;
  message?: string;
  /** What there is to do about it. */
  children?: ReactNode;
};

export function Empty({ art, title, message, children, style }: EmptyProps) {
  return (
    <View style={[styles.state, style]}>
      {art}
      {title ? <Subheading style={styles.centred}>{title}</Subheading> : null}
      {message ? (
        <Paragraph muted style={styles.centred}>
          {message}
        </Paragraph>
      ) : null}
      {children}
    </View>
  );
}

type LoadedProps<Data> = {
  resource: { data: Data | null | undefined; error: TranslationKey | null; refresh: () => unknown };
  loadingMessage?: string;
  children: (data: Data) => ReactNode;
};

/** Shows a resource once it is there. When a later load fails, what was loaded stays, below the failure. */
export function Loaded<Data>({ resource: { data, error, refresh }, loadingMessage, children }: LoadedProps<Data>) {
  const { t } = useI18n();
  // Only `null` and `undefined` count as absent: 0, an empty string or an empty list is loaded
  // data and reaches `children`.
  const there = data !== null && data !== undefined;
  if (!there && !error) return <Loading message={loadingMessage} />;
  // Three cases are left: failure alone, data alone, or both, where the failure's padding shrinks
  // from 40 to 8 above the data.
  return (
    <>
      {error && <LoadFailed message={t(error)} onRetry={refresh} style={there && styles.brief} />}
      {there && children(data)}
    </>
  );
}

const styles = StyleSheet.create({
  state: { alignItems: "center", gap: 14, paddingVertical: 40 },
  compact: { paddingVertical: 0 },
  brief: { paddingVertical: 8 },
  centred: { textAlign: "center" },
});
