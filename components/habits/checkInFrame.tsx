import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { PerchedBuddy } from "@/components/companion/perchedBuddy";
import { useI18n } from "@/i18n/language";
import { perchLayout } from "@/lib/companion/perch";
import { useRevozAddress } from "@/lib/companion/voice";
import type { CheckIn } from "@/lib/habits/useCheckIn";
import { FrostedBackdrop } from "@/ui/frostedBackdrop";
import { NightGlass } from "@/ui/glass";
import { Pressable } from "@/ui/pressable";
import { Title } from "@/ui/text";
import { Spacing, SurfaceAppearance } from "@/ui/theme";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";
import { useStepFocus } from "@/ui/useStepFocus";
import { VovuDidi } from "@/ui/vovuDidi";

import { StepDots } from "./stepDots";

const BUDDY_SIZE = 64;
const MAX_DOTS = 9;
const CARD_WIDTH = 440;
const CHEERS = { done: "ckxYay", cheer: "ckxCheer" } as const;

/** The card that floats over the screen behind it, with the companion on its edge. */
export function CheckInFrame({ checkIn, children }: { checkIn: CheckIn; children: ReactNode }) {
  const { t } = useI18n();
  const { pokes } = useRevozAddress();
  const { place, stepCount, done, last, close } = checkIn;
  const mood = done ? "done" : last ? "cheer" : "idle";

  return (
    <SurfaceAppearance surface="night">
      <View style={styles.screen}>
        <FrostedBackdrop label={t("checkInClose")} onPress={close} />
        <VovuDidi surface="night" />
        <SafeAreaView style={styles.column}>
          <View style={styles.perch}>
            <NightGlass color={NightColor.page} padding={20} style={styles.card}>
              <View style={styles.head}>
                <View style={styles.title}>
                  <Title style={Type.subheading}>{t("checkInTitle")}</Title>
                  <View style={styles.rule} />
                </View>
                {place !== null && !done && (
                  <StepDots
                    done={place + 1}
                    label={t("ckxStep", { value0: place + 1, value1: stepCount })}
                    max={MAX_DOTS}
                    total={stepCount}
                  />
                )}
                <Pressable
                  accessibilityLabel={t("checkInClose")}
                  accessibilityRole="button"
                  hitSlop={10}
                  onPress={close}
                >
                  <Text style={styles.close}>✕</Text>
                </Pressable>
              </View>
              <View {...useStepFocus(done ? "done" : place)} style={styles.step}>
                {children}
              </View>
            </NightGlass>
            <PerchedBuddy
              hop={place ?? 0}
              inset={30}
              label={t("ckxBuddyLabel")}
              lines={pokes()}
              mood={mood}
              say={mood === "idle" ? null : t(CHEERS[mood])}
              side="left"
              size={BUDDY_SIZE}
            />
          </View>
        </SafeAreaView>
      </View>
    </SurfaceAppearance>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: "hidden" },
  column: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: Spacing.three,
    pointerEvents: "box-none",
  },
  perch: {
    flexShrink: 1,
    width: "100%",
    maxWidth: CARD_WIDTH,
    paddingTop: perchLayout(BUDDY_SIZE).rise,
    pointerEvents: "box-none",
  },
  card: { flexShrink: 1, gap: Spacing.three },
  head: { flexDirection: "row", alignItems: "center", gap: 12, paddingTop: 4 },
  title: { flex: 1, gap: 6 },
  rule: { width: 28, height: 3, borderRadius: 2, backgroundColor: RevozGold.gold },
  step: { flexShrink: 1, gap: Spacing.three },
  close: { ...Type.subheading, width: 24, lineHeight: 24, color: NightColor.muted, textAlign: "center" },
});
