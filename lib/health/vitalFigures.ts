import type { TextKey, TranslationKey } from "@/i18n/translate";
import { sum } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";

import type { Span } from "./valueRules";
import type { VitalMetric, VitalPoint, VitalStatus } from "./vitals";

const MAX_DOTS = 96;

type MetricTexts = { label: TranslationKey; unit: TextKey; note?: TranslationKey };

export const METRIC_TEXTS: Record<VitalMetric, MetricTexts> = {
  heart_rate: { label: "healthVitalsHeartRate", unit: "healthVitalsBpm" },
  hrv_sdnn: { label: "healthVitalsHrvSdnn", unit: "healthVitalsMs", note: "healthVitalsHrvExplanation" },
  hrv_rmssd: { label: "healthVitalsHrvRmssd", unit: "healthVitalsMs", note: "healthVitalsHrvExplanation" },
  respiratory_rate: { label: "healthVitalsRespiratory", unit: "healthVitalsBreaths" },
  oxygen_saturation: { label: "healthVitalsOxygen", unit: "healthVitalsPercent" },
  wrist_temperature: {
    label: "healthVitalsWristTemperature",
    unit: "healthVitalsCelsius",
    note: "healthVitalsTemperatureExplanation",
  },
  skin_temperature_delta: {
    label: "healthVitalsSkinDelta",
    unit: "healthVitalsDeltaCelsius",
    note: "healthVitalsTemperatureExplanation",
  },
  breathing_disturbances: {
    label: "healthVitalsBreathingDisturbances",
    unit: "healthVitalsIndex",
    note: "healthVitalsBreathingExplanation",
  },
  sleep_apnea_notification: {
    label: "healthVitalsApneaNotifications",
    unit: "healthVitalsNotificationsUnit",
    note: "healthVitalsApneaExplanation",
  },
};

export const MISSING_TEXTS: Record<Exclude<VitalStatus, "available">, TranslationKey> = {
  no_data_or_permission: "healthVitalsNoData",
  not_authorized: "healthVitalsNotAuthorized",
  unsupported: "healthVitalsUnsupported",
  error: "healthVitalsReadFailed",
};

export function vitalFigures(points: readonly VitalPoint[]) {
  const total = sum(points.map(({ count }) => count));
  return {
    total,
    mean: sum(points.map(({ value, count }) => value * count)) / total,
    low: Math.min(...points.map(({ min }) => min)),
    high: Math.max(...points.map(({ max }) => max)),
  };
}

/** Where the dots of a plot stand, in percent of its width and from its foot. */
export function plotDots(points: readonly VitalPoint[], window: Span) {
  const { low, high } = vitalFigures(points);
  const [start, end] = [Date.parse(window.start), Date.parse(window.end)];
  const step = Math.max(1, Math.ceil(points.length / MAX_DOTS));
  return points
    .filter((_, index) => index % step === 0)
    .map(({ at, value }) => ({
      at,
      left: clamp(((Date.parse(at) - start) / (end - start)) * 98, 0, 98),
      bottom: high > low ? 8 + ((value - low) / (high - low)) * 76 : 46,
    }));
}
