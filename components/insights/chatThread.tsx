import { Image } from "expo-image";
import { StyleSheet, useWindowDimensions } from "react-native";

import { useI18n } from "@/i18n/language";
import { buddyName } from "@/lib/companion/voice";
import type { SleepChatLine } from "@/lib/insights/useSleepChat";
import type { BuddyId } from "@/lib/night/types";
import { Appear } from "@/ui/appear";
import { buddyPose } from "@/ui/brand";
import { BuddyBubble, BuddyDisc, MyBubble, TypingDots } from "@/ui/chat";
import { ScrollArea } from "@/ui/scrollArea";
import { usePalette } from "@/ui/theme";
import { useChatScroll } from "@/ui/useChatScroll";

const LOWEST_MAX_HEIGHT = 300;
const AVATAR = 36;

type ChatThreadProps = {
  buddyId: BuddyId;
  opening: readonly { id: string; text: string }[];
  thread: readonly SleepChatLine[];
  typing: boolean;
};

export function ChatThread({ buddyId, opening, thread, typing }: ChatThreadProps) {
  const { t } = useI18n();
  const { bg } = usePalette();
  const { height } = useWindowDimensions();
  const { scrollRef, showEnd } = useChatScroll(thread.length > 0);
  const buddy = { buddyId, discSize: AVATAR, fill: bg };
  return (
    <ScrollArea
      ref={scrollRef}
      nestedScrollEnabled
      contentContainerStyle={styles.thread}
      onContentSizeChange={showEnd}
      showsVerticalScrollIndicator={false}
      style={{ maxHeight: Math.max(LOWEST_MAX_HEIGHT, height / 2) }}
    >
      <Appear style={styles.scene}>
        <BuddyDisc color={bg} id={buddyId} size={AVATAR} />
        <Image
          accessibilityLabel=""
          contentFit="contain"
          source={buddyPose("report", buddyId).source}
          style={styles.picture}
        />
      </Appear>
      {opening.map(({ id, text }, place) => (
        <Appear key={id} index={place + 1}>
          <BuddyBubble {...buddy} text={text} />
        </Appear>
      ))}
      {thread.map(({ from, text }, place) => (
        <Appear key={place}>
          {from === "me" ? <MyBubble text={text} /> : <BuddyBubble {...buddy} live text={text} />}
        </Appear>
      ))}
      {typing && (
        <BuddyBubble {...buddy}>
          <TypingDots label={t("aip3Typing", { value0: buddyName(buddyId) })} />
        </BuddyBubble>
      )}
    </ScrollArea>
  );
}

const styles = StyleSheet.create({
  thread: { gap: 8, paddingHorizontal: 14, paddingBottom: 14 },
  scene: { flexDirection: "row", gap: 8 },
  picture: { width: 188, height: 120 },
});
