import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { type I18n, useI18n } from "@/i18n/language";
import { blockLabel, LIFE_KIND, lifeItemCopy, ownAmountText } from "@/lib/life/lifeCopy";
import { isKeyBlock, isRule, type LifeBlock, type LifePlan } from "@/lib/life/lifePlan";
import { keyBlocks } from "@/lib/life/lifeSchedule";
import { Tag } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { spokenAs } from "@/ui/spoken";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";

const TONES = {
  task: { ink: NightColor.ink, fill: LifeColor.inset },
  rule: { ink: LifeColor.amber, fill: LifeColor.amberFill },
  bed: { ink: NightColor.accent, fill: LifeColor.lavenderFill },
} as const;

type Stop = {
  time: string;
  icon: string;
  title: string;
  tone: keyof typeof TONES;
  amount?: string | null;
  why?: string;
};

function stopOf(t: I18n["t"], block: LifeBlock, keysOnly: boolean): Stop {
  const { icon, label } = blockLabel(t, block);
  const stop: Stop = {
    time: block.time,
    icon,
    title: label,
    tone: isRule(block) ? "rule" : "task",
    amount: ownAmountText(t, block),
  };
  if (keysOnly && isKeyBlock(block)) {
    return {
      ...stop,
      title: block.kind === "winddown" ? t("lifxKeyWinddown") : label,
      why: t(`lifxKeyWhy_${block.kind}`),
    };
  }
  const [kind, item] = [LIFE_KIND[block.kind], lifeItemCopy(block)];
  return { ...stop, why: item ? `${t(kind.label)} · ${t(item.why)}` : kind.why && t(kind.why) };
}

/** A plan's day as a timeline, for a dark surface: its key points first, and on request all of it. */
export function LifePlanView({ plan, bed }: { plan: LifePlan; bed?: string | null }) {
  const { t } = useI18n();
  const [all, setAll] = useState(false);
  const keys = keyBlocks(plan);
  const keysOnly = keys.length > 0 && !all;
  const others = plan.blocks.length - keys.length;
  const stops = (keysOnly ? keys : plan.blocks).map((block) => stopOf(t, block, keysOnly));
  const bedStop: Stop[] = bed ? [{ time: bed, icon: "🛏️", title: t("lifxKindBed"), tone: "bed" }] : [];
  return (
    <View>
      {[...stops, ...bedStop].map((stop, place, { length }) => (
        <StopRow key={place} last={place === length - 1} stop={stop} whyLines={keysOnly ? 3 : 2} />
      ))}
      {keys.length > 0 && others > 0 && (
        <Pressable
          accessibilityRole="button"
          accessibilityState={{ expanded: all }}
          hitSlop={8}
          onPress={() => setAll(!all)}
          style={styles.toggle}
        >
          <Text style={[look.nightLink, look.centred]}>
            {all ? t("lifxShowKeys") : t("lifxShowAll", { value0: others })}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

function StopRow({ stop, last, whyLines }: { stop: Stop; last: boolean; whyLines: number }) {
  const { time, icon, title, amount, why } = stop;
  const { ink, fill } = TONES[stop.tone];
  const name = amount ? `${time} ${title} ${amount}` : `${time} ${title}`;
  return (
    <View {...spokenAs(why ? `${name}, ${why}` : name)} style={styles.stop}>
      <Text style={[look.time, styles.time, { color: ink }]}>{time}</Text>
      <View style={styles.track}>
        <View style={[styles.bubble, { backgroundColor: fill }]}>
          <Text style={Type.body}>{icon}</Text>
        </View>
        {!last && <View style={styles.rail} />}
      </View>
      <View style={[look.fill, styles.words]}>
        <View style={look.wrap}>
          <Text numberOfLines={2} style={[look.nightTitle, styles.title, { color: ink }]}>
            {title}
          </Text>
          {amount ? (
            <Tag fill={LifeColor.amberFill} ink={LifeColor.amber} label={amount} style={styles.amount} />
          ) : null}
        </View>
        {why ? (
          <Text numberOfLines={whyLines} style={look.nightNote}>
            {why}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  stop: { flexDirection: "row", gap: 8, minHeight: 54 },
  time: { paddingTop: 8 },
  track: { alignItems: "center" },
  bubble: { width: 34, height: 34, alignItems: "center", justifyContent: "center", borderRadius: 17 },
  rail: { flex: 1, width: 2, backgroundColor: LifeColor.rail },
  words: { gap: 2, paddingTop: 6, paddingBottom: 10 },
  title: { flexShrink: 1 },
  amount: { paddingHorizontal: 8, paddingVertical: 2 },
  toggle: { paddingVertical: 6 },
});
