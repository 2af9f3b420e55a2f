import { StyleSheet, Text, View } from "react-native";
import Svg, { Circle, Path } from "react-native-svg";

import { useI18n } from "@/i18n/language";
import type { ScoreTrend } from "@/lib/analysis/nightView";
import { Type } from "@/ui/type";

import { Chart, shortDay, spokenDay } from "./chart";
import { cardTone, ReportColor } from "./reportTone";

const HEIGHT = 98;
const INSET = 12;
const BAND = { top: 22, height: 50 };

/** The places of the scores in a chart `width` wide, in their order. */
export function trendPlaces(scores: readonly number[], width: number): { x: number; y: number }[] {
  const low = Math.min(...scores) - 6;
  const range = Math.max(1, Math.max(...scores) + 2 - low);
  const room = width - 2 * INSET;
  return scores.map((score, place) => ({
    x: INSET + (scores.length > 1 ? (place * room) / (scores.length - 1) : room / 2),
    y: BAND.top + (1 - (score - low) / range) * BAND.height,
  }));
}

/** The last point is the one that the chart is about. */
export function ScoreTrendChart({ points, dark = false }: { points: ScoreTrend; dark?: boolean }) {
  const { t, formatDate } = useI18n();
  const { ink, muted, accent } = cardTone(dark);
  if (points.length === 0) return null;

  const told = points.map((night) => `${spokenDay(night, formatDate)} ${night.score}`).join(", ");
  return (
    <Chart height={HEIGHT} label={`${t("sleepScore")}: ${told}`}>
      {(width) => {
        const places = trendPlaces(
          points.map(({ score }) => score),
          width,
        );
        return (
          <>
            <Svg width={width} height={HEIGHT}>
              <Path
                d={`M${places.map(({ x, y }) => `${x} ${y}`).join("L")}`}
                fill="none"
                stroke={accent}
                strokeWidth={2}
              />
              {places.map(({ x, y }, place) => {
                const last = place === places.length - 1;
                return (
                  <Circle
                    key={x}
                    cx={x}
                    cy={y}
                    r={last ? 5 : 3}
                    fill={last ? ReportColor.lavender : "#FFFFFF"}
                    stroke={ReportColor.brand}
                    strokeWidth={2}
                  />
                );
              })}
            </Svg>
            {points.map((night, place) => {
              const { x = 0, y = 0 } = places[place] ?? {};
              return (
                <View key={x} style={[StyleSheet.absoluteFill, styles.untouchable]}>
                  <Text maxFontSizeMultiplier={1} style={[styles.value, { left: x - 16, top: y - 22, color: ink }]}>
                    {night.score}
                  </Text>
                  <Text maxFontSizeMultiplier={1} style={[styles.day, { left: x - 20, color: muted }]}>
                    {shortDay(night)}
                  </Text>
                </View>
              );
            })}
          </>
        );
      }}
    </Chart>
  );
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: "none" },
  value: { ...Type.captionStrong, position: "absolute", width: 32, textAlign: "center" },
  day: { ...Type.tiny, position: "absolute", top: 80, width: 40, textAlign: "center" },
});
