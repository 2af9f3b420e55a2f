import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { usePlanChat } from "@/lib/plan/usePlanChat";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { BuddyBubble, MyBubble } from "@/ui/chat";
import { ScrollArea } from "@/ui/scrollArea";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { useChatScroll } from "@/ui/useChatScroll";
import { StatusLines } from "./statusLines";
import { ChatQuestion, FinishSteps } from "./chatQuestion";
import { ChatChanges } from "./chatChanges";

type PlanChatProps = {
  editor: PlanEditor;
  /** A hidden chat keeps its transcript and its stage. */
  hidden: boolean;
  card: (compact: boolean) => ReactNode;
};

export function PlanChat({ editor, hidden, card }: PlanChatProps) {
  const styles = useThemeStyles(createStyles);
  const chat = usePlanChat(editor);
  const { scrollRef, showEnd } = useChatScroll(chat.turns.length > 0);
  const buddy = { buddyId: chat.buddyId, discSize: 36, live: true };
  return (
    <View style={[styles.chat, hidden && styles.hidden]}>
      {editor.chatHasPlan && (
        <ScrollArea contentContainerStyle={styles.margins} showsVerticalScrollIndicator={false} style={styles.card}>
          {card(chat.asking)}
        </ScrollArea>
      )}
      <ScrollArea
        ref={scrollRef}
        contentContainerStyle={styles.margins}
        onContentSizeChange={showEnd}
        onLayout={showEnd}
        showsVerticalScrollIndicator={false}
        style={styles.transcript}
      >
        <BuddyBubble {...buddy} text={chat.greeting} />
        {chat.turns.map(({ said, reply }, index) => (
          <View key={index} style={styles.turn}>
            <MyBubble text={said} />
            <BuddyBubble {...buddy} text={reply} />
          </View>
        ))}
      </ScrollArea>
      <ScrollArea alwaysBounceVertical={false} contentContainerStyle={styles.margins} style={styles.dock}>
        {chat.asking ? <ChatQuestion chat={chat} editor={editor} /> : <ChatChanges chat={chat} editor={editor} />}
        {hidden ? null : <StatusLines editor={editor} />}
      </ScrollArea>
      {chat.stage === "steps" && (
        <View style={styles.finish}>
          <FinishSteps chat={chat} />
        </View>
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    chat: { flex: 1 },
    hidden: { display: "none" },
    margins: { gap: 10, paddingHorizontal: Spacing.three, paddingVertical: 10 },
    // On a short screen the card gives way first, then the dock; both scroll.
    card: {
      flexGrow: 0,
      flexShrink: 100,
      minHeight: 112,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: palette.lavenderDeep,
    },
    finish: { paddingHorizontal: Spacing.three, paddingBottom: 10 },
    transcript: { flex: 1, minHeight: 96 },
    turn: { gap: 10 },
    dock: {
      flexGrow: 0,
      flexShrink: 1,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: palette.lavenderDeep,
    },
  });
