import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { iconLabel, lifeAddonCopy, lifePlanCopy } from "@/lib/life/lifeCopy";
import type { LifePlan } from "@/lib/life/lifePlan";
import { Chip } from "@/ui/chip";
import { PressScale } from "@/ui/pressScale";
import { DayColor, NightColor, RevozGold } from "@/ui/tones";
import { ButtonMetrics, Type } from "@/ui/type";

import { DoorCard } from "./doorCard";
import { look } from "./lifeLook";

type LifeEntryProps = { life: LifePlan | null; onOpen: () => void; onAdjust?: () => void; onRemove: () => void };

/** The life plan of a recipe that is being written, or the invitation to add one. */
export function LifeEntry({ life, onOpen, onAdjust, onRemove }: LifeEntryProps) {
  const { t } = useI18n();
  if (!life) return <DoorCard body={t("lifxEntryCopy")} onPress={onOpen} title={t("lifxEntryTitle")} />;
  const addon = lifeAddonCopy(life);
  return (
    <View style={look.row}>
      <PressScale accessibilityRole="button" onPress={onOpen} style={[look.fill, styles.plan]}>
        <Text numberOfLines={1} style={styles.name}>
          {t("lifxRecipeIncluded")} · {iconLabel(t, lifePlanCopy(life))}
          {addon && ` + ${iconLabel(t, addon)}`}
        </Text>
      </PressScale>
      {onAdjust && (
        <Chip
          hitSlop={6}
          label={`🛠 ${t("lpexChipAdjust")}`}
          onPress={onAdjust}
          style={styles.adjust}
          textStyle={styles.adjustInk}
        />
      )}
      <Chip
        accessibilityLabel={t("lifxRecipeRemove")}
        hitSlop={8}
        label="✕"
        onPress={onRemove}
        style={styles.remove}
        textStyle={look.dayText}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  plan: {
    justifyContent: "center",
    minHeight: ButtonMetrics.touchTarget,
    paddingHorizontal: 14,
    borderRadius: ButtonMetrics.radius,
    backgroundColor: NightColor.card,
  },
  name: { ...Type.captionStrong, color: NightColor.ink },
  adjust: { backgroundColor: RevozGold.gold },
  adjustInk: { color: RevozGold.onGold },
  remove: { minWidth: 36, paddingHorizontal: 0, backgroundColor: DayColor.card },
});
