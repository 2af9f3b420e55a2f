/*
 * Shows the reader's dorm on a card, or a way to create or join one. The query's result picks
 * between the room, an error, a skeleton and the sample room, in that order. For an owner, the
 * card also carries a poster button, which lies outside the pressable card but looks as if it were
 * inside.
 */
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { Dorm } from "@/lib/dorm/types";
import { useMyDorm } from "@/lib/dorm/useDorm";
import { useInBedSince } from "@/lib/dorm/useInBedSince";
import { figures, seasonLine } from "@/lib/dorm/wording";
import { Button } from "@/ui/button";
import { LoadFailed } from "@/ui/loadState";
import { PressScale } from "@/ui/pressScale";
import { Note } from "@/ui/text";
import { SurfaceAppearance } from "@/ui/theme";
import { NightColor, RevozGold } from "@/ui/tones";
import { ButtonMetrics, Type } from "@/ui/type";

import { faint } from "./dormColors";
import { DormPosterKey, DormSkeleton } from "./dormKit";
import { DormRoom, EmptyDormRoom } from "./dormRoom";
import { SeasonBar } from "./seasonMarks";

/**
 * These two also position the poster button, at 16 + 14 = 30 from the left and bottom edges. This
 * one doesn't set the room's padding, so it has to match what the room's glass applies, or the
 * button drifts from its reserved place.
 */
const CARD_PADDING = 16;
const PANEL_PADDING = 14;

/** The way into dorms, on the challenge tab. */
export function MyDormCard() {
  const { t } = useI18n();
  const { data: dorm, known, error, signedIn, refresh } = useMyDorm();
  // A dorm at hand wins over any error, so a failed refresh doesn't take the room away.
  if (dorm) return <OwnRoom dorm={dorm} />;
  // The error and the skeleton are limited to the time when it isn't known whether there is a
  // dorm. The error must be tested first, or a failed first load would show the skeleton with no
  // way to retry.
  if (!known && error) return <LoadFailed message={t(error)} onRetry={refresh} retryLabel={t("dmxRetry")} />;
  if (!known) return <DormSkeleton rows={4} />;
  // Reached when the answer is known and there is no dorm. Creating one sends a signed-out reader
  // to the login first, while entering a code opens directly.
  return (
    <EmptyDormRoom kicker={t("dmxMyDorm")} title={t("bdxMyDormEmpty")}>
      <Note>{t("dmx2CardLead")}</Note>
      <View style={styles.row}>
        <Button
          label={t("dmxCreateUnlock")}
          onPress={() => open(signedIn ? "/dorm/create" : "/login")}
          style={styles.half}
        />
        <Button label={t("dmxEnterCode")} onPress={() => open("/dorm/join")} style={styles.half} variant="secondary" />
      </View>
    </EmptyDormRoom>
  );
}

function OwnRoom({ dorm }: { dorm: Dorm }) {
  const i18n = useI18n();
  const { t } = i18n;
  const { season } = dorm;
  // True when the reader's own entry is the owner's; both flags must be on the same member.
  const isHead = dorm.members.some(({ you, owner }) => you && owner);
  // The hook for the time in bed is called inside the markup, which works because this component
  // has no early return or condition around it; keep it that way. The poster button gets its own
  // night appearance because it stands outside the room, which sets that just for its children.
  return (
    <View>
      <PressScale
        accessibilityHint={t("bdxMyDormOpen")}
        accessibilityRole="button"
        onPress={() => open({ pathname: "/dorm/[id]", params: { id: dorm.id } })}
        scaleTo={0.98}
      >
        <DormRoom dorm={dorm} kicker={t("dmxMyDorm")} selfInBed={useInBedSince() !== null}>
          <View style={styles.panel}>
            <View style={styles.row}>
              <Text numberOfLines={1} style={[styles.strong, styles.grow]}>
                {t("bdxSeasonLabel")}
              </Text>
              <Text numberOfLines={1} style={styles.strong}>
                {t("dmxNightsOf", figures(i18n, season.done, season.needed))}
              </Text>
            </View>
            <SeasonBar height={8} season={season} />
            <View style={styles.row}>
              <Text numberOfLines={1} style={styles.status}>
                {seasonLine(i18n, season)}
              </Text>
              <Text numberOfLines={1} style={styles.open}>
                {t("bdxMyDormOpen")} ›
              </Text>
            </View>
            {isHead && <View style={styles.keyPlace} />}
          </View>
        </DormRoom>
      </PressScale>
      {/* Laid over its place: a screen reader doesn't reach a button inside another. */}
      {isHead && (
        <View style={styles.key}>
          <SurfaceAppearance surface="night">
            <DormPosterKey dormId={dorm.id} />
          </SurfaceAppearance>
        </View>
      )}
    </View>
  );
}

/**
 * The reserved place has the height of the compact key and must stay last in the panel, because
 * the key is positioned from the bottom. Tabular figures keep the count from shifting as its
 * digits change.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  half: { flex: 1, paddingHorizontal: 12 },
  grow: { flex: 1 },
  panel: { gap: 10, padding: PANEL_PADDING, borderRadius: 18, backgroundColor: faint(0.06) },
  strong: { ...Type.captionStrong, color: NightColor.ink, fontVariant: ["tabular-nums"] },
  status: { ...Type.micro, flex: 1, color: NightColor.muted },
  open: { ...Type.captionStrong, color: RevozGold.gold },
  keyPlace: { height: ButtonMetrics.iconKeyCompact },
  key: { position: "absolute", left: CARD_PADDING + PANEL_PADDING, bottom: CARD_PADDING + PANEL_PADDING },
});
