import { useState } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { SocialPeriod, SocialSort } from "@/lib/social/types";
import { useBoardView } from "@/lib/social/useBoardView";
import { Pressable } from "@/ui/pressable";
import { PreviewBanner } from "@/ui/screenHeader";
import { Note } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { touchSlop, Type } from "@/ui/type";

import { BoardCard } from "./boardCard";
import { BoardControls } from "./boardControls";
import { ShareInviteCard } from "./shareInviteCard";
import { YouCard } from "./youCard";

const LINK_HEIGHT = 28;

export function SocialBoard({ onSortChange }: { onSortChange: (sort: SocialSort) => void }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const [period, setPeriod] = useState<SocialPeriod>("week");
  const [sort, setSort] = useState<SocialSort>("total");
  const view = useBoardView(period, sort);
  const { signedIn, demo, configured } = view;
  const pickSort = (picked: SocialSort) => {
    setSort(picked);
    onSortChange(picked);
  };

  return (
    <View style={styles.board}>
      <BoardControls onPeriod={setPeriod} onSort={pickSort} period={period} sort={sort} />
      {demo && <Note>{t("demoNote")}</Note>}
      {!signedIn && !demo && (
        <PreviewBanner
          copy={t(configured ? "signInToUploadSummariesAndSeeOther" : "offlineTestNightsStayOnThisPhoneA")}
        />
      )}
      <BoardCard period={period} sort={sort} view={view} />
      <YouCard sort={sort} you={view.you} />
      <Pressable
        accessibilityRole="link"
        disabled={!signedIn}
        hitSlop={touchSlop(LINK_HEIGHT)}
        onPress={() => open("/social-sharing")}
        style={[styles.link, !signedIn && styles.dimmed]}
      >
        <Text style={styles.linkText}>{`${t("socialSharingLink")} →`}</Text>
      </Pressable>
      <ScrollView alwaysBounceVertical={false} style={styles.invite}>
        <ShareInviteCard moment={view.onTop ? "top" : null} />
      </ScrollView>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    board: { flex: 1, gap: 6 },
    link: { alignSelf: "center", justifyContent: "center", minHeight: LINK_HEIGHT, marginBottom: -4 },
    linkText: { ...Type.captionStrong, color: palette.brand, textAlign: "center", textDecorationLine: "underline" },
    dimmed: { opacity: 0.4 },
    // The board gives way down to its first row; where that is not enough, the invitation scrolls.
    invite: { flexGrow: 0, flexShrink: 1, borderRadius: 24 },
  });
