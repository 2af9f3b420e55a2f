import { useState } from "react";

import { List, Row } from "@/components/profile/settingsRows";
import { useI18n } from "@/i18n/language";
import { isCheckInAutoEnabled, setCheckInAuto } from "@/lib/habits/checkIn";
import { useHomeHabits } from "@/lib/habits/useHabits";
import { blockedNotice } from "@/lib/plan/syncBedtimeReminders";
import { useNotificationSettings } from "@/lib/settings/useNotificationSettings";
import { SecondaryButton } from "@/ui/button";
import { RowGroup, SwitchRow } from "@/ui/listRow";
import { ErrorText, Note } from "@/ui/text";

import { SystemSettingsButton } from "./systemSettingsButton";

const PUSH_TOPIC_TOGGLES = [
  { key: "bedtime", label: "pushBedtime" },
  { key: "challenge", label: "pushChallenge" },
  { key: "announcements", label: "pushAnnouncements" },
] as const;

export function NotificationSettings() {
  const { t } = useI18n();
  const { preferences, loading, error, status, change } = useNotificationSettings();
  const { allowed } = preferences;
  const blocked = blockedNotice(status);
  const [asked, setAsked] = useState(false);
  return (
    <>
      <RowGroup>
        <SwitchRow
          disabled={loading}
          hint={t("pushAllowedHint")}
          label={t("pushAllowed")}
          onChange={(on) => {
            setAsked(on);
            void change({ allowed: on });
          }}
          value={allowed}
        />
        {PUSH_TOPIC_TOGGLES.map(({ key, label }) => (
          <SwitchRow
            key={key}
            disabled={loading || !allowed}
            label={t(label)}
            onChange={(on) => void change({ [key]: on })}
            value={allowed && preferences[key]}
          />
        ))}
      </RowGroup>
      <RowGroup>
        <CheckInAutoSetting />
      </RowGroup>
      <List>
        <Row glyph={{ ios: "moon.fill", android: "bedtime" }} href="/bedtime-reminder" label={t("bedtimeSetupTitle")} />
      </List>
      {status === "needs-bedtime" && <Note>{t("bedtimeTargetHint")}</Note>}
      <Note>{t("bedtimeReminderNote")}</Note>
      <Note>{t("theWakeAlarmInThisTestIsA")}</Note>
      {blocked && (
        <>
          <ErrorText lasting={!asked}>{t(blocked)}</ErrorText>
          <SystemSettingsButton />
        </>
      )}
      {error && <ErrorText>{t(error)}</ErrorText>}
      {error === "pushSyncError" && <SecondaryButton label={t("tryAgain")} onPress={() => void change({})} />}
    </>
  );
}

function CheckInAutoSetting() {
  const { t } = useI18n();
  const { log, updateLog } = useHomeHabits();
  return (
    <SwitchRow
      disabled={!log}
      hint={t("checkInAutoHint")}
      label={t("checkInAutoTitle")}
      onChange={(on) => void updateLog((stored) => setCheckInAuto(stored, on))}
      value={log !== null && isCheckInAutoEnabled(log)}
    />
  );
}
