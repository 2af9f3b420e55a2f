import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { PERIOD_LABELS, SORT_TEXTS } from "@/lib/social/boardRules";
import { SOCIAL_PERIODS, SOCIAL_SORTS, type SocialPeriod, type SocialSort } from "@/lib/social/types";
import { showDialog } from "@/ui/dialogQueue";
import { Pressable } from "@/ui/pressable";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { ButtonMetrics, Type } from "@/ui/type";

type BoardControlsProps = {
  period: SocialPeriod;
  sort: SocialSort;
  onPeriod: (period: SocialPeriod) => void;
  onSort: (sort: SocialSort) => void;
};

export function BoardControls({ period, sort, onPeriod, onSort }: BoardControlsProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const sortLabel = t(SORT_TEXTS[sort].label);
  const askSort = () =>
    showDialog(t("socialSortBy"), t(SORT_TEXTS[sort].rules), [
      ...SOCIAL_SORTS.map((one) => ({
        text: `${one === sort ? "✓ " : ""}${t(SORT_TEXTS[one].label)}`,
        onPress: () => onSort(one),
      })),
      { text: t("cancel"), style: "cancel" },
    ]);

  return (
    <View style={styles.controls}>
      <View accessibilityRole="tablist" style={styles.tabs}>
        {SOCIAL_PERIODS.map((one) => (
          <Pressable
            key={one}
            accessibilityRole="tab"
            accessibilityState={{ selected: one === period }}
            onPress={() => onPeriod(one)}
            style={styles.key}
          >
            <Text style={one === period ? styles.selected : styles.label}>{t(PERIOD_LABELS[one])}</Text>
            {one === period && <View style={styles.bar} />}
          </Pressable>
        ))}
      </View>
      <Pressable
        accessibilityLabel={`${t("socialSortBy")}: ${sortLabel}`}
        accessibilityRole="button"
        onPress={askSort}
        style={[styles.key, styles.sort]}
      >
        <Text numberOfLines={1} style={styles.sortLabel}>
          {sortLabel}
        </Text>
        <Text style={styles.arrow}>▾</Text>
      </Pressable>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    controls: {
      flexDirection: "row",
      justifyContent: "space-between",
      gap: 10,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderColor: palette.line,
    },
    tabs: { flexDirection: "row", gap: 14 },
    key: {
      alignItems: "center",
      justifyContent: "center",
      minWidth: ButtonMetrics.touchTarget,
      minHeight: ButtonMetrics.touchTarget,
    },
    label: { ...Type.body, color: palette.textMuted },
    selected: { ...Type.bodyStrong, color: palette.text },
    bar: {
      position: "absolute",
      left: 0,
      right: 0,
      bottom: 0,
      height: 3,
      borderRadius: 2,
      backgroundColor: palette.button,
    },
    sort: { flexDirection: "row", flexShrink: 1, gap: 4 },
    sortLabel: { ...Type.captionStrong, flexShrink: 1, color: palette.brand },
    arrow: { ...Type.caption, color: palette.brand },
  });
