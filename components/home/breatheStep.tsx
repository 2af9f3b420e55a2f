import { StyleSheet } from "react-native";

import { useI18n } from "@/i18n/language";
import { useBreatheStep } from "@/lib/home/useBreatheStep";
import { PressScale } from "@/ui/pressScale";
import { StrikeText, TickMark } from "@/ui/tick";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { BreathingSheet } from "./breathingSheet";

/** Tonight's minutes of calm breathing, to tick off before sleep. */
export function BreatheStep({ now }: { now: Date }) {
  const { t } = useI18n();
  const { planned, ticked, press, guide, finish, rhythm } = useBreatheStep(now);
  if (!planned) return null;
  const label = t("homeBeforeBreathe");
  return (
    <>
      <PressScale
        accessibilityHint={ticked ? undefined : t("homeBreatheHint")}
        accessibilityLabel={label}
        accessibilityRole="checkbox"
        accessibilityState={{ checked: ticked }}
        onPress={press}
        scaleTo={0.98}
        style={styles.row}
      >
        <TickMark checked={ticked} fill={NightColor.accent} ink={NightColor.onAccent} size={20} style={styles.tick} />
        <StrikeText color={NightColor.muted} done={ticked} textStyle={styles.label}>
          {label}
        </StrikeText>
      </PressScale>
      {guide && <BreathingSheet onClose={finish} rhythm={rhythm} />}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "center",
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 16,
  },
  tick: { borderWidth: 1.5, borderColor: NightColor.muted },
  label: { ...Type.bodyStrong, color: NightColor.ink },
});
