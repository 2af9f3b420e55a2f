import { AssistantHeader } from "@/components/insights/assistantHeader";
import { AssistantHints } from "@/components/insights/assistantHints";
import { SleepChat } from "@/components/insights/sleepChat";
import { useI18n } from "@/i18n/language";
import { useAssistant } from "@/lib/insights/useAssistant";
import { Page } from "@/ui/page";
import { Note } from "@/ui/text";
import { VovuDidi } from "@/ui/vovuDidi";

export default function AiProfileScreen() {
  const { t } = useI18n();
  const assistant = useAssistant();
  const { chat } = assistant;
  return (
    <Page backdrop={<VovuDidi />} header={<AssistantHeader buddyId={chat.buddyId} nights={chat.facts.nights} />}>
      <SleepChat {...chat} />
      <AssistantHints assistant={assistant} />
      <Note>{t("aiProfilePrivacy")}</Note>
    </Page>
  );
}
