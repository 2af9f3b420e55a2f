import { useEffect, useRef, useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { DEEP_QUESTIONS, deepAnswer, type DeepQuestion } from "@/lib/analysis/deepAnswers";
import type { DeepReading } from "@/lib/analysis/deepReading";
import type { BuddyId } from "@/lib/night/types";
import { announce } from "@/ui/announce";
import { Pressable } from "@/ui/pressable";
import { Type } from "@/ui/type";

import { BuddyDisc } from "./buddyDisc";
import { ReportColor } from "./reportTone";

const REPLY_PAUSE_MS = 900;
const DISC = 32;

type DeepChatMessage = { from: "me" | "buddy"; text: string };

function useDeepChat(reading: DeepReading) {
  const { t } = useI18n();
  const [messages, setMessages] = useState<DeepChatMessage[]>([]);
  const [asked, setAsked] = useState<DeepQuestion[]>([]);
  const [waiting, setWaiting] = useState(false);
  const reply = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(reply.current), []);

  const ask = (question: DeepQuestion, text: string) => {
    if (waiting) return;
    setAsked((before) => [...before, question]);
    setMessages((before) => [...before, { from: "me", text }]);
    setWaiting(true);
    reply.current = setTimeout(() => {
      const answer = deepAnswer(question, reading, t);
      setWaiting(false);
      setMessages((before) => [...before, ...answer.map((line) => ({ from: "buddy" as const, text: line }))]);
      announce(answer.join(" "));
    }, REPLY_PAUSE_MS);
  };
  return { messages, open: DEEP_QUESTIONS.filter(({ id }) => !asked.includes(id)), waiting, ask };
}

/** Questions about the night, each asked and answered once. */
export function DeepChat({ reading, buddyId }: { reading: DeepReading; buddyId: BuddyId }) {
  const { t } = useI18n();
  const { messages, open, waiting, ask } = useDeepChat(reading);
  return (
    <>
      {messages.map(({ from, text }, place) =>
        from === "me" ? (
          <View key={place} style={[styles.bubble, styles.mine]}>
            <Text style={styles.mineText}>{text}</Text>
          </View>
        ) : (
          <BuddyMessage key={place} text={text} id={messages[place - 1]?.from === "buddy" ? null : buddyId} />
        ),
      )}
      {waiting ? <BuddyMessage text="• • •" id={buddyId} /> : null}
      {open.length > 0 ? (
        <View style={styles.chips}>
          {open.map(({ id, text }) => (
            <Pressable
              key={id}
              accessibilityRole="button"
              accessibilityState={{ disabled: waiting }}
              disabled={waiting}
              onPress={() => ask(id, t(text))}
              style={({ pressed }) => [styles.chip, (pressed || waiting) && styles.faint]}
            >
              <Text style={styles.chipText}>{t(text)}</Text>
            </Pressable>
          ))}
        </View>
      ) : null}
    </>
  );
}

/** Without an id it goes on from the message before. */
function BuddyMessage({ text, id }: { text: string; id: BuddyId | null }) {
  return (
    <View style={styles.theirs}>
      {id ? <BuddyDisc id={id} size={DISC} /> : <View style={styles.space} />}
      <View style={[styles.bubble, styles.theirBubble]}>
        <Text style={styles.theirText}>{text}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { paddingHorizontal: 14, paddingVertical: 10, borderRadius: 18 },
  mine: { alignSelf: "flex-end", maxWidth: "82%", borderBottomRightRadius: 4, backgroundColor: ReportColor.stage },
  mineText: { ...Type.bodyStrong, color: ReportColor.stageInk },
  theirs: { flexDirection: "row", alignSelf: "flex-start", gap: 8, maxWidth: "92%" },
  space: { width: DISC },
  theirBubble: { flexShrink: 1, borderTopLeftRadius: 4, backgroundColor: ReportColor.page },
  theirText: { ...Type.body, color: ReportColor.ink },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  chip: {
    justifyContent: "center",
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 999,
    backgroundColor: ReportColor.lavender,
  },
  chipText: { ...Type.captionStrong, color: ReportColor.ink },
  faint: { opacity: 0.7 },
});
