import { useState } from "react";
import { StyleSheet, Text, useWindowDimensions, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { SocialPeriod, SocialSort } from "@/lib/social/types";
import { useBoardView } from "@/lib/social/useBoardView";
import { Pressable } from "@/ui/pressable";
import { PreviewBanner } from "@/ui/screenHeader";
import { ScrollArea } from "@/ui/scrollArea";
import { Note } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { touchSlop, Type } from "@/ui/type";

import { BoardCard } from "./boardCard";
import { BoardControls } from "./boardControls";
import { ShareInviteCard } from "./shareInviteCard";
import { YouCard } from "./youCard";

const LINK_HEIGHT = 28;
/** A lower window can't hold the board and the invitation at once, so they scroll as one. */
const ROOM_FOR_BOTH = 800;

export function SocialBoard({ onSortChange }: { onSortChange: (sort: SocialSort) => void }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const [period, setPeriod] = useState<SocialPeriod>("week");
  const [sort, setSort] = useState<SocialSort>("total");
  const view = useBoardView(period, sort);
  const { signedIn, demo, configured } = view;
  const low = useWindowDimensions().height < ROOM_FOR_BOTH;
  const invitation = <ShareInviteCard moment={view.onTop ? "top" : null} style={low && styles.inBoard} />;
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
      <BoardCard insert={low && invitation} period={period} sort={sort} view={view} />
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
      {!low && (
        <ScrollArea alwaysBounceVertical={false} style={styles.invite}>
          {invitation}
        </ScrollArea>
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    board: { flex: 1, gap: 6 },
    link: { alignSelf: "center", justifyContent: "center", minHeight: LINK_HEIGHT, marginBottom: -4 },
    linkText: { ...Type.captionStrong, color: palette.brand, textAlign: "center", textDecorationLine: "underline" },
    dimmed: { opacity: 0.4 },
    inBoard: { marginVertical: 6 },
    // The board gives way down to its first row; where that is not enough, the invitation scrolls.
    invite: { flexGrow: 0, flexShrink: 1, borderRadius: 24 },
  });
