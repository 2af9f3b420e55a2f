import { useState } from "react";
import { StyleSheet } from "react-native";

import { BedtimePicker } from "@/components/plan/bedtimePicker";
import { EditorFooter } from "@/components/plan/editorFooter";
import { PlanCard } from "@/components/plan/planCard";
import { PlanChat } from "@/components/plan/planChat";
import { PlanForm } from "@/components/plan/planForm";
import { SoundPage } from "@/components/plan/soundPage";
import { useI18n } from "@/i18n/language";
import { usePlanEditor } from "@/lib/plan/usePlanEditor";
import { Page } from "@/ui/page";
import { SegmentedTabs } from "@/ui/segmentedTabs";
import { Spacing } from "@/ui/theme";

export default function BedtimeReminderScreen() {
  const { t } = useI18n();
  const editor = usePlanEditor();
  const [mode, setMode] = useState<"chat" | "form">("chat");
  const [onSoundPage, setOnSoundPage] = useState(false);
  const [pickingTime, setPickingTime] = useState(false);
  const view = onSoundPage ? "sound" : mode;
  const ways = { onPickTime: () => setPickingTime(true), onOpenSound: () => setOnSoundPage(true) };
  const modes = [
    { value: "chat", label: `💬 ${t("planChatModeChat")}` },
    { value: "form", label: `📝 ${t("planChatModeForm")}` },
  ] as const;

  return (
    <Page
      contentStyle={styles.edgeToEdge}
      footer={
        (view !== "chat" || editor.chatHasPlan) && (
          <EditorFooter editor={editor} onSoundPage={setOnSoundPage} view={view} />
        )
      }
      gap={Spacing.two}
      margin={Spacing.three}
      onBack={onSoundPage ? () => setOnSoundPage(false) : undefined}
      scroll={false}
      title={t(onSoundPage ? "soundSettingsTitle" : "planEditTitle")}
    >
      {onSoundPage ? null : (
        <SegmentedTabs height={34} onChange={setMode} options={modes} style={styles.modes} value={mode} />
      )}
      {editor.chatReady && (
        <PlanChat
          card={(compact) => <PlanCard compact={compact} editor={editor} {...ways} />}
          editor={editor}
          hidden={view !== "chat"}
        />
      )}
      {view === "form" && <PlanForm editor={editor} {...ways} />}
      {view === "sound" && <SoundPage editor={editor} />}
      {pickingTime && <BedtimePicker editor={editor} onClose={() => setPickingTime(false)} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  // What scrolls keeps its own margins, so that no card's shadow is cut off.
  edgeToEdge: { paddingHorizontal: 0 },
  modes: { marginHorizontal: Spacing.three },
});
