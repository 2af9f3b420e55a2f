import { useLocalSearchParams } from "expo-router";
import { useRef } from "react";
import type { ScrollView } from "react-native";

import { LifeChat } from "@/components/life/lifeChat";
import { LifePlanHeader } from "@/components/life/lifePlanHeader";
import { PlanBlock } from "@/components/life/planBlock";
import { SavedPlans } from "@/components/life/savedPlans";
import { useI18n } from "@/i18n/language";
import type { LifePlanParams } from "@/lib/life/lifeVisit";
import { useLifePlanScreen } from "@/lib/life/useLifePlanScreen";
import { Page } from "@/ui/page";
import { Note } from "@/ui/text";

export default function LifePlanScreen() {
  const { t } = useI18n();
  const screen = useLifePlanScreen(useLocalSearchParams<LifePlanParams>());
  const { loaded, savedKey, chat, editing } = screen;
  const scroll = useRef<ScrollView>(null);
  const followChat = () => {
    if (!savedKey && !editing) scroll.current?.scrollToEnd();
  };

  return (
    <Page gap={12} header={<LifePlanHeader />} scrollProps={{ onContentSizeChange: followChat }} scrollRef={scroll}>
      {savedKey && <SavedPlans screen={screen} selected={savedKey} />}
      {loaded && !savedKey && (
        <LifeChat key={`${chat.startGoal ?? "any"}-${chat.intro}`} {...chat}>
          <PlanBlock screen={screen} />
        </LifeChat>
      )}
      <Note>{t("lifxDisclaimer")}</Note>
    </Page>
  );
}
