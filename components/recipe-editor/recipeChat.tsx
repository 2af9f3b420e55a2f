import { type ComponentType, Fragment } from "react";

import { useI18n } from "@/i18n/language";
import { buddyName } from "@/lib/companion/voice";
import { useApp } from "@/lib/night/app";
import { type ChatStage, useRecipeChat } from "@/lib/recipes/useRecipeChat";
import type { RecipeEditor } from "@/lib/recipes/useRecipeEditor";
import { BuddyBubble, MyBubble } from "@/ui/chat";
import { useChatScroll } from "@/ui/useChatScroll";

import {
  BreathStage,
  DoneStage,
  NameStage,
  NoteStage,
  SoundStage,
  type StageProps,
  StepsStage,
  TagsStage,
} from "./chatStages";
import { EditorScroll } from "./editorScroll";
import { GoalStage, PreferStage, StartStage, StyleStage, WindowStage } from "./openingStages";

const STAGES: Record<ChatStage, ComponentType<StageProps>> = {
  start: StartStage,
  aiGoal: GoalStage,
  aiWindow: WindowStage,
  aiPrefer: PreferStage,
  aiBreath: StyleStage,
  steps: StepsStage,
  breath: BreathStage,
  sound: SoundStage,
  name: NameStage,
  tags: TagsStage,
  note: NoteStage,
  done: DoneStage,
};

/** The companion makes a recipe with the user, one question at a time. */
export function RecipeChat({ editor }: { editor: RecipeEditor }) {
  const { t } = useI18n();
  const buddyId = useApp().buddyId ?? "rudu";
  const chat = useRecipeChat(editor.conversation, editor.converse);
  const { scrollRef, showEnd } = useChatScroll(chat.turns.length > 0);
  const Stage = STAGES[chat.stage];
  return (
    <EditorScroll onContentSizeChange={showEnd} scrollRef={scrollRef}>
      <BuddyBubble buddyId={buddyId} text={t("rcpxHello", { value0: buddyName(buddyId) })} />
      {chat.turns.map(({ said, reply, stage }) => (
        <Fragment key={stage}>
          {said ? <MyBubble text={said} /> : null}
          <BuddyBubble buddyId={buddyId} live={stage === chat.stage} text={reply} />
        </Fragment>
      ))}
      <Stage chat={chat} editor={editor} />
    </EditorScroll>
  );
}
