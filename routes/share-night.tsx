import { useLocalSearchParams } from "expo-router";

import { AiLongImage } from "@/components/share/aiLongImage";
import { NightLongImage } from "@/components/share/nightLongImage";
import { ShareFrame } from "@/components/share/shareLongScreen";
import { useI18n } from "@/i18n/language";
import { type NightTab, useNightShare } from "@/lib/share/useNightShare";
import { SegmentedTabs } from "@/ui/segmentedTabs";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function ShareNightScreen() {
  const { t } = useI18n();
  const { id, focus } = useLocalSearchParams<{ id?: string; focus?: string }>();
  const { basics, tab, setTab, night, nights, stages, ai, share } = useNightShare(id, focus);

  const tabs: { value: NightTab; label: string }[] = [
    { value: "report", label: t("shxTabReport") },
    { value: "ai", label: t("shxTabAi") },
  ];

  const image =
    night &&
    ((width: number) => {
      const shown = { ...basics.common, night, nights, width };
      if (ai) return <AiLongImage {...shown} findings={ai.findings} reading={ai.reading} />;
      return <NightLongImage {...shown} stages={stages} />;
    });

  return (
    <ShareFrame
      empty={t("noSavedNightYet")}
      image={image ?? undefined}
      imageRef={basics.imageRef}
      onShare={share}
      onShowName={basics.setShowName}
      showName={basics.showName}
      tabs={<SegmentedTabs onChange={setTab} options={tabs} value={tab} />}
      title={t("shxLongTitle")}
    />
  );
}
