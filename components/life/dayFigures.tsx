import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { iconLabel, lifeAddonCopy, lifeAmountText, lifePlanCopy } from "@/lib/life/lifeCopy";
import type { LifePlan } from "@/lib/life/lifePlan";
import type { LifeToday } from "@/lib/life/lifeToday";
import { Tag } from "@/ui/chip";
import { FitText } from "@/ui/fitText";
import { spokenAs } from "@/ui/spoken";
import { Subheading } from "@/ui/text";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";

/** One plan's day in figures: ticks, water, caffeine, and the days that were kept. */
export function DayFigures({ plan, today }: { plan: LifePlan; today: LifeToday }) {
  const { t } = useI18n();
  const { done, total, water, caffeine, streak, week, stamp } = today;
  const addon = lifeAddonCopy(plan);
  const goals = [
    iconLabel(t, lifePlanCopy(plan)),
    addon && iconLabel(t, addon),
    plan.targetKg && t("lbtxGoalTarget", { value0: plan.targetKg }),
  ];
  return (
    <>
      <View style={[look.wrap, styles.head]}>
        <Subheading style={look.nightTitle}>🗓️ {t("lifxSavedTitle")}</Subheading>
        <Tag fill={LifeColor.lavenderFill} ink={NightColor.ink} label={goals.filter(Boolean).join(" · ")} />
      </View>
      <View style={look.wrap}>
        <Tile icon="✅" label={t("lbtxTileToday")} value={t("lbtxProgressShort", { value0: done, value1: total })} />
        {water && (
          <Tile
            icon="💧"
            label={t("lbtxTileWater")}
            ok={water.actual >= water.target}
            value={`${water.actual}/${lifeAmountText(t, { amount: water.target, unit: "ml" })}`}
          />
        )}
        <Tile
          icon="☕"
          label={caffeine.cutoff ? t("lbtxCaffeineCutoff", { value0: caffeine.cutoff }) : t("lbtxTileCaffeine")}
          ok={caffeine.last !== null && !caffeine.late}
          value={caffeine.last ? t("lbtxCaffeineLast", { value0: caffeine.last }) : t("lbtxCaffeineNone")}
          warn={caffeine.late}
        />
      </View>
      <View style={look.row}>
        <Text style={[look.fill, look.nightText]}>
          🔥 {streak > 0 ? t("lbtxStreak", { value0: streak }) : t("lbtxStreakNone")}
        </Text>
        <View {...spokenAs(t("lbtxWeek"))} style={styles.week}>
          {week.map((day) => (
            <View
              key={day.stamp}
              style={[
                styles.dot,
                day.kept !== null && (day.kept ? styles.kept : styles.missed),
                day.stamp === stamp && styles.today,
              ]}
            />
          ))}
        </View>
      </View>
    </>
  );
}

type TileProps = { icon: string; label: string; value: string; ok?: boolean; warn?: boolean };

function Tile({ icon, label, value, ok = false, warn = false }: TileProps) {
  return (
    <View style={[styles.tile, ok && styles.ok, warn && styles.warn]}>
      <FitText minScale={0.8} style={styles.label} text={`${icon} ${label}`} />
      <FitText minScale={0.8} style={styles.value} text={value} />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { justifyContent: "space-between" },
  // On a narrow phone the third tile takes a line of its own, so that no figure is cut off.
  tile: {
    flexGrow: 1,
    flexBasis: 90,
    gap: 2,
    paddingHorizontal: 8,
    paddingVertical: 10,
    borderRadius: 14,
    backgroundColor: LifeColor.inset,
  },
  ok: { backgroundColor: LifeColor.greenFill },
  warn: { backgroundColor: LifeColor.amberFill },
  label: { ...Type.tiny, color: NightColor.muted },
  value: { ...Type.caption, ...Type.figure, color: NightColor.ink },
  week: { flexDirection: "row", gap: 4 },
  dot: { width: 11, height: 11, borderRadius: 6, backgroundColor: LifeColor.rail },
  kept: { backgroundColor: NightColor.accent },
  missed: { backgroundColor: LifeColor.amber },
  today: { borderWidth: 1.5, borderColor: NightColor.ink },
});
