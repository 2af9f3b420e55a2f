import type { Ref } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { HomeDay } from "@/lib/home/homeDay";
import { DECK_BOTTOM, DECK_TOP } from "@/lib/home/homeLayout";
import type { HomeLayout } from "@/lib/home/useHomeLayout";
import { useApp } from "@/lib/night/app";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { ErrorText } from "@/ui/text";
import { SurfaceAppearance } from "@/ui/theme";
import { NightColor, useDeckColor } from "@/ui/tones";

import { CoachingCards } from "./coachingCards";
import { FirstCampaignCard, WeekCard } from "./occasionalCards";
import { PlanPanel } from "./planPanel";

type HomeDeckProps = { day: HomeDay; layout: HomeLayout; sleepRef: Ref<View> };

/** The night's own ground at the foot of home, where tonight begins. */
export function HomeDeck({ day, layout: { planLimit, measure }, sleepRef }: HomeDeckProps) {
  const { t } = useI18n();
  const { isRecording, busy, error } = useApp();
  const backgroundColor = useDeckColor();
  return (
    <View style={[styles.deck, { backgroundColor }]}>
      <View onLayout={measure.deck} style={styles.first}>
        <PlanPanel day={day} limit={planLimit} onCardLayout={measure.plan} />
        <View ref={sleepRef} collapsable={false}>
          <Button
            disabled={busy}
            icon={<AppIcon color={NightColor.onAccent} name="night" selected size={20} surface="night" />}
            label={t(isRecording ? "seeTracking" : "startSleep")}
            onPress={() => open("/sleep")}
            style={busy && styles.busy}
            surface="night"
          />
        </View>
        {error && (
          <SurfaceAppearance surface="night">
            <ErrorText style={styles.error}>{t(error)}</ErrorText>
          </SurfaceAppearance>
        )}
        <CoachingCards day={day} />
      </View>
      <WeekCard day={day} />
      <FirstCampaignCard />
    </View>
  );
}

const styles = StyleSheet.create({
  deck: {
    paddingTop: DECK_TOP,
    paddingHorizontal: 12,
    paddingBottom: DECK_BOTTOM,
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
  },
  first: { gap: 10 },
  busy: { opacity: 0.85 },
  error: { textAlign: "center" },
});
