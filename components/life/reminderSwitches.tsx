import { useState } from "react";
import { Text, View } from "react-native";

import { SystemSettingsButton } from "@/components/settings/systemSettingsButton";
import { type TranslationKey, useI18n } from "@/i18n/language";
import type { LifePlan } from "@/lib/life/lifePlan";
import { type ReminderNote, useReminderSwitches } from "@/lib/life/useReminderSwitches";
import { Toggle } from "@/ui/listRow";
import { ErrorText } from "@/ui/text";

import { LifeColor, look } from "./lifeLook";

const NOTES: Partial<Record<ReminderNote, TranslationKey>> = {
  "permission-denied": "lbtxRemindersDenied",
  quiet: "lbtxRemindersQuiet",
  error: "lbtxRemindersError",
};

export function ReminderSwitches({ plans }: { plans: readonly LifePlan[] }) {
  const { t } = useI18n();
  const { reminders, allReminders, note, busy, toggle, toggleAll } = useReminderSwitches(plans);
  const noteText = note && NOTES[note];
  const [asked, setAsked] = useState(false);
  const flip = (change: (on: boolean) => void) => (on: boolean) => {
    setAsked(true);
    change(on);
  };
  return (
    <>
      <View style={look.nightLine} />
      <View style={look.row}>
        <Words hint={t("lbtxRemindersHint")} title={`🔔 ${t("lbtxReminders")}`} />
        <Toggle disabled={busy} label={t("lbtxReminders")} onChange={flip(toggle)} value={reminders} />
      </View>
      {reminders && (
        <View style={look.row}>
          <Words hint={t("lbtxAllRemindersHint")} title={t("lbtxAllReminders")} />
          <Toggle disabled={busy} label={t("lbtxAllReminders")} onChange={flip(toggleAll)} value={allReminders} />
        </View>
      )}
      {noteText && (
        <View style={look.row}>
          <ErrorText lasting={!asked} style={[look.fill, look.nightNote, { color: LifeColor.amber }]}>
            {t(noteText)}
          </ErrorText>
          {note !== "error" && <SystemSettingsButton fill={LifeColor.inset} label="lbtxOpenSettings" size="compact" />}
        </View>
      )}
    </>
  );
}

function Words({ title, hint }: { title: string; hint: string }) {
  return (
    <View style={look.fill}>
      <Text style={look.nightTitle}>{title}</Text>
      <Text style={look.nightNote}>{hint}</Text>
    </View>
  );
}
