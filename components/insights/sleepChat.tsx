import { Image } from "expo-image";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { buddyName } from "@/lib/companion/voice";
import { typeInsight } from "@/lib/insights/typeInsight";
import { type ChatFacts, useSleepChat } from "@/lib/insights/useSleepChat";
import type { BuddyId, SleepSummary } from "@/lib/night/types";
import { buddyPose } from "@/ui/brand";
import { GlassButton } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";
import { Divider } from "@/ui/listRow";
import { Rail } from "@/ui/rail";
import { Note, Subheading } from "@/ui/text";

import { ChatThread } from "./chatThread";
import { OnlineDot } from "./onlineDot";
import { ReplyCards } from "./replyCards";

type SleepChatProps = { buddyId: BuddyId; facts: ChatFacts; nights: readonly SleepSummary[] };

/** The user taps a topic; the companion answers, and pins its key points below. */
export function SleepChat({ buddyId, facts, nights }: SleepChatProps) {
  const { t, locale } = useI18n();
  const { opening, thread, typing, mode, topics, pinned, ask } = useSleepChat(facts);
  const name = { value0: buddyName(buddyId) };
  return (
    <>
      <ThemeGlass padding={0} style={styles.card}>
        <View style={styles.head}>
          <OnlineDot />
          <Subheading numberOfLines={1}>{t("aip3ChatTitle", name)}</Subheading>
        </View>
        <ChatThread buddyId={buddyId} opening={opening} thread={thread} typing={typing} />
        <Divider />
        <View style={styles.dock}>
          <Text aria-hidden>💬</Text>
          <Rail key={mode} contentContainerStyle={styles.chips} gap={8} margin={0} style={styles.fill}>
            {topics.map((topic) => (
              <GlassButton
                key={topic.id}
                compact
                disabled={typing}
                label={t(topic.label)}
                onPress={() => ask(topic)}
                variant={mode === "fit" ? "primary" : "glass"}
              />
            ))}
          </Rail>
        </View>
      </ThemeGlass>
      {pinned ? (
        <View key={pinned.n} style={styles.pinned}>
          <Subheading numberOfLines={1}>{t("aip3CardsTitle", { value0: pinned.label })}</Subheading>
          <ReplyCards insight={typeInsight(pinned.path, nights, locale)} />
        </View>
      ) : (
        <ThemeGlass padding={12} style={styles.empty}>
          <Image
            accessibilityLabel=""
            contentFit="contain"
            source={buddyPose("ready", buddyId).source}
            style={styles.pose}
          />
          <Note style={styles.fill}>{t("aip3CardsEmpty", name)}</Note>
        </ThemeGlass>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { overflow: "hidden" },
  head: { flexDirection: "row", alignItems: "center", gap: 8, paddingHorizontal: 16, paddingTop: 14, paddingBottom: 8 },
  dock: { flexDirection: "row", alignItems: "center", gap: 8, paddingLeft: 14 },
  chips: { paddingVertical: 10, paddingRight: 14 },
  fill: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  pinned: { gap: 12 },
  empty: { flexDirection: "row", alignItems: "center", gap: 12 },
  pose: { width: 56, height: 56 },
});
