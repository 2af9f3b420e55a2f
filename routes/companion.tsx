import { useLocalSearchParams } from "expo-router";
import { View } from "react-native";

import { BoxPanel } from "@/components/companion/boxPanel";
import { CompanionPanel } from "@/components/companion/companionPanel";
import { IpLaunchBanner } from "@/components/companion/ipLaunch";
import { PersonalityPanel } from "@/components/companion/personalityPanel";
import { ShopPanel } from "@/components/companion/shopPanel";
import { useScrollPast } from "@/components/companion/useScrollPast";
import { useI18n } from "@/i18n/language";
import { useCompanionTabs } from "@/lib/companion/useCompanionTabs";
import { Page } from "@/ui/page";
import { ScreenHeader } from "@/ui/screenHeader";
import { SegmentedTabs } from "@/ui/segmentedTabs";
import { Spacing } from "@/ui/theme";
import { VovuDidi } from "@/ui/vovuDidi";

export default function CompanionScreen() {
  const { t } = useI18n();
  const { tab, section } = useLocalSearchParams<{ tab?: string; section?: string }>();
  const { tabs, active, select } = useCompanionTabs(tab);
  const { scrollRef, onLayout, backToTop } = useScrollPast(section === "personality", Spacing.four);
  const show = (next: typeof active) => {
    select(next);
    backToTop();
  };

  const header = (
    <View style={{ paddingBottom: Spacing.three }}>
      <ScreenHeader back title={t("companionTitle")} />
      <SegmentedTabs
        height={38}
        onChange={show}
        options={tabs.map(({ id, label }) => ({ value: id, label: t(label) }))}
        value={active}
      />
    </View>
  );
  return (
    <Page
      backdrop={<VovuDidi />}
      gap={Spacing.four}
      header={header}
      margin={Spacing.three}
      scrollProps={{ tabIndex: 0 }}
      scrollRef={scrollRef}
    >
      <IpLaunchBanner />
      {active === "companion" && (
        <>
          <View onLayout={onLayout}>
            <CompanionPanel />
          </View>
          <PersonalityPanel />
        </>
      )}
      {active === "box" && <BoxPanel onMeet={() => show("companion")} />}
      {active === "shop" && <ShopPanel onBoxes={() => show("box")} onCompanion={() => show("companion")} />}
    </Page>
  );
}
