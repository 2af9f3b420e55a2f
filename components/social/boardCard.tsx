import type { ReactNode } from "react";
import { FlatList, RefreshControl, StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { boardValue, SORT_TEXTS } from "@/lib/social/boardRules";
import type { SocialPeriod, SocialSort } from "@/lib/social/types";
import type { BoardView } from "@/lib/social/useBoardView";
import { ThemeGlass } from "@/ui/glass";
import { Divider } from "@/ui/listRow";
import { Pressable } from "@/ui/pressable";
import { renderScrollArea } from "@/ui/scrollArea";
import { ErrorText, Note } from "@/ui/text";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { ButtonMetrics, Type } from "@/ui/type";
import { useManualRefresh } from "@/ui/useManualRefresh";

import { GoodSleepers } from "./goodSleepers";
import { COLUMNS, SleeperRow } from "./sleeperRow";

type BoardCardProps = {
  view: BoardView;
  period: SocialPeriod;
  sort: SocialSort;
  /** Stands among the rows, below the first two. */
  insert: ReactNode;
};

export function BoardCard({ view, period, sort, insert }: BoardCardProps) {
  const { rows, signedIn, userId, error, emptyText, refresh, like } = view;
  const { t, formatNumber } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { brand } = usePalette();
  const pull = useManualRefresh(refresh);
  const followed = signedIn && period === "following";
  const failure = error && `${t(error)} · ${t("tryAgain")}`;
  const fewFollowed = followed && rows.length > 0 && rows.length <= 2;

  return (
    <ThemeGlass padding={0} style={styles.card}>
      <View style={styles.heads}>
        <Text style={[styles.head, styles.rank]}>#</Text>
        <Text style={[styles.head, styles.name]}>{t("socialSleeper")}</Text>
        <Text style={styles.head}>{t(SORT_TEXTS[sort].column)}</Text>
        <View style={styles.mark} />
      </View>
      {failure && (
        <Pressable
          accessibilityLabel={failure}
          accessibilityRole="button"
          onPress={() => void refresh()}
          style={styles.retry}
        >
          <ErrorText style={styles.centred}>{failure}</ErrorText>
        </Pressable>
      )}
      <FlatList
        // Another board starts at its top.
        key={period}
        contentContainerStyle={styles.rows}
        data={rows}
        initialNumToRender={10}
        ItemSeparatorComponent={Divider}
        keyExtractor={({ id }) => id}
        ListEmptyComponent={failure ? null : <Note style={[styles.note, styles.centred]}>{t(emptyText)}</Note>}
        ListFooterComponent={
          fewFollowed ? <Note style={[styles.note, styles.centred]}>{t("socialFollowingEmpty")}</Note> : null
        }
        ListHeaderComponent={followed ? <GoodSleepers /> : null}
        refreshControl={signedIn ? <RefreshControl {...pull} colors={[brand]} tintColor={brand} /> : undefined}
        renderItem={({ item, index }) => (
          <>
            <SleeperRow
              onLike={like}
              row={item}
              self={item.id === userId}
              value={boardValue(sort, item, formatNumber)}
            />
            {index === 1 && insert}
          </>
        )}
        renderScrollComponent={renderScrollArea}
        showsVerticalScrollIndicator={false}
      />
    </ThemeGlass>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { flex: 1, minHeight: 96, overflow: "hidden" },
    heads: {
      flexDirection: "row",
      gap: COLUMNS.gap,
      paddingHorizontal: COLUMNS.margin,
      paddingTop: 10,
      paddingBottom: 2,
    },
    head: { ...Type.micro, color: palette.textMuted },
    rank: { width: COLUMNS.rank, textAlign: "center" },
    name: { flex: 1 },
    mark: { width: COLUMNS.mark },
    retry: { justifyContent: "center", minHeight: ButtonMetrics.touchTarget, paddingHorizontal: COLUMNS.margin },
    rows: { paddingHorizontal: COLUMNS.margin },
    note: { paddingHorizontal: 12, paddingVertical: 20 },
    centred: { textAlign: "center" },
  });
