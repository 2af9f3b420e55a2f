import { useLocalSearchParams } from "expo-router";

import { NotificationSettings } from "@/components/settings/notificationSettings";
import { SettingsList } from "@/components/settings/settingsList";
import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { infoTopic } from "@/lib/settings/infoTopics";
import { Page } from "@/ui/page";
import { Note } from "@/ui/text";
import { VovuDidi } from "@/ui/vovuDidi";

export default function InfoScreen() {
  const { t } = useI18n();
  const { topic } = useLocalSearchParams<{ topic?: string }>();
  const { title, body } = infoTopic(topic, useSignedIn() !== null);
  const isSettings = !topic || topic === "settings";
  return (
    <Page backdrop={<VovuDidi />} gap={12} margin={16} title={t(title)}>
      {isSettings && <SettingsList />}
      {topic === "notifications" ? (
        <NotificationSettings />
      ) : (
        <Note style={isSettings && { marginTop: 8, textAlign: "center" }}>{t(body)}</Note>
      )}
    </Page>
  );
}
