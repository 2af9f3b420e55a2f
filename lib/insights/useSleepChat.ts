import { useEffect, useState } from "react";

import { useI18n } from "@/i18n/language";
import { joinSentences } from "@/i18n/sentences";
import type { TranslationKey } from "@/i18n/translate";
import { useRevozAddress } from "@/lib/companion/voice";

import type { InsightType } from "./typeInsight";

const REPLY_MS = 700;

/** `plan`: how yesterday's plan went, while that is worth a word. */
export type ChatFacts = { nights: number; plan: { skipped: number; total: number } | null };
export type SleepChatLine = { from: "buddy" | "me"; text: string };

type Topic = { id: InsightType | "fit"; label: TranslationKey };
type Pinned = { path: InsightType; label: string; n: number };
type Chat = {
  thread: SleepChatLine[];
  mode: "topic" | "fit";
  /** The answer that the companion is typing. */
  typing: { id: Topic["id"]; label: string; text: string } | null;
  pinned: Pinned | null;
};

const CHAT_TOPICS: readonly Topic[] = [
  { id: "fit", label: "aipxTopicFit" },
  { id: "beauty", label: "aipxTopicBeauty" },
  { id: "immune", label: "aipxTopicImmune" },
  { id: "work", label: "aipxTopicWork" },
  { id: "money", label: "aipxTopicMoney" },
  { id: "sleep", label: "aipxTopicSleep" },
];

const FIT_TOPICS: readonly Topic[] = [
  { id: "fat", label: "aipxFitFat" },
  { id: "muscle", label: "aipxFitMuscle" },
];

function answered(chat: Chat): Chat {
  if (!chat.typing) return chat;
  const { id, label, text } = chat.typing;
  return {
    thread: [...chat.thread, { from: "buddy", text }],
    mode: id === "fit" ? "fit" : "topic",
    typing: null,
    pinned: id === "fit" ? chat.pinned : { path: id, label, n: (chat.pinned?.n ?? 0) + 1 },
  };
}

/** A scripted talk with the companion, which lasts as long as it is shown. */
export function useSleepChat({ nights, plan }: ChatFacts) {
  const { t } = useI18n();
  const { lines, extras } = useRevozAddress();
  const [chat, setChat] = useState<Chat>({ thread: [], mode: "topic", typing: null, pinned: null });

  useEffect(() => {
    if (!chat.typing) return undefined;
    const timer = setTimeout(() => setChat(answered), REPLY_MS);
    return () => clearTimeout(timer);
  }, [chat.typing]);

  const { lead, main, tail } = lines({ kind: "greeting" });
  const aboutPlan =
    plan && lines(plan.skipped > 0 ? { kind: "nudge", skipped: plan.skipped } : { kind: "praise" }).main;
  const together = extras && nights > 0 ? t("aipxChatNights", { value0: nights, count: nights }) : null;
  const opening = Object.entries({
    lead,
    main,
    aboutPlan,
    pick: joinSentences([together, t("aipxChatPick")]),
    tail,
  }).flatMap(([id, text]) => (text ? [{ id, text }] : []));

  const ask = ({ id, label: key }: Topic) => {
    const label = t(key);
    const text = id === "fit" ? t("aipxFitAsk") : lines({ kind: "reply" }).main;
    setChat((now) =>
      now.typing ? now : { ...now, thread: [...now.thread, { from: "me", text: label }], typing: { id, label, text } },
    );
  };

  return {
    ...chat,
    typing: chat.typing !== null,
    opening,
    topics: chat.mode === "fit" ? FIT_TOPICS : CHAT_TOPICS,
    ask,
  };
}
