import type { I18n } from "@/i18n/language";
import { shortDate } from "@/i18n/shortDate";
import { referralUrl } from "@/lib/invites/inviteCode";
import { addCalendarDays, dateOfDay, type DayKey } from "@/lib/time/dayKeys";

import { type DormMetric, type RankedRow, regularityBand, sleepParts } from "./boardRules";
import { dormJoinLink } from "./dormLink";
import { dormPosterCaption } from "./posterRules";
import type { Dorm, DormMethod, DormSeason, DormWeek, MorningRow, Roommate } from "./types";
import { cardCaptionKey, DORM_CARD_EMOJI, type DormCardCaption, dormNameKey } from "./vocabulary";

type Words = Pick<I18n, "t" | "formatNumber" | "formatDate">;

type Figures<Values> = { [Place in keyof Values & `${number}` as `value${Place}`]: string };

/** Figures as the values of a text, in their order. */
export function figures<Values extends number[]>({ formatNumber }: Words, ...values: Values): Figures<Values> {
  return Object.fromEntries(values.map((value, place) => [`value${place}`, formatNumber(value)])) as Figures<Values>;
}

export const rowName = ({ t }: Words, { name, you }: Roommate) => (you ? t("dmx2YouName", { value0: name }) : name);
export const namesOf = (rows: readonly { name: string }[]) => rows.map(({ name }) => name).join(", ");
export const captionText = ({ t }: Words, caption: DormCardCaption) =>
  `${DORM_CARD_EMOJI[caption]} ${t(cardCaptionKey(caption))}`;
export const shortDay = (words: Words, day: DayKey) => shortDate(dateOfDay(day), words);
export const overallText = ({ formatNumber }: Words, value: number) =>
  formatNumber(value, { maximumFractionDigits: 1 });

export function seasonLine(words: Words, { complete, ended, daysLeft }: DormSeason): string {
  if (complete) return words.t("dmxSeasonDone");
  return ended ? words.t("dmxSeasonMissed") : words.t("dmxDaysLeft", { ...figures(words, daysLeft), count: daysLeft });
}

function sleepText(words: Words, ms: number | null): string {
  const parts = sleepParts(ms);
  return parts ? words.t("durationHoursMinutes", figures(words, parts.hours, parts.minutes)) : "";
}

function bandText({ t }: Words, regularity: number | null): string {
  const band = regularityBand(regularity);
  return band ? t(`dmx2Band_${band}`) : "";
}

export function morningDetail(words: Words, { score, sleepMs, regularity }: MorningRow): string {
  if (score === null) return words.t("dmx2MorningWaiting");
  return [sleepText(words, sleepMs), bandText(words, regularity) || words.t("dmx2BandNone")]
    .filter(Boolean)
    .join(" · ");
}

export function weekMeta(words: Words, week: DormWeek, live: boolean): string {
  const value0 = `${shortDay(words, week.start)} – ${shortDay(words, addCalendarDays(week.end, -1))}`;
  if (live) {
    return words.t("dmx2WeekLive", { value0, value1: words.formatNumber(week.daysLeft), count: week.daysLeft });
  }
  return words.t(week.final ? "dmx2WeekFinal" : "dmx2WeekPending", { value0 });
}

export function rankedFigure(words: Words, { row, value }: RankedRow, metric: DormMetric): string {
  if (value === null) return "";
  if (metric === "overall") return overallText(words, value);
  if (metric === "score") return words.formatNumber(Math.round(value));
  return metric === "duration" ? sleepText(words, row.sleepMs) : bandText(words, value);
}

export function gainText(words: Words, { source, delta }: DormMethod): string {
  if (delta === null) return words.t("slpxMethodsUsing");
  // The texts bring their own plus sign.
  return words
    .t(source === "trial" ? "slpxMethodsTrialGain" : "slpxMethodsAdoptGain", {
      ...figures(words, delta),
      count: Math.abs(delta),
    })
    .replace("+-", "-");
}

export function inviteMessage({ t }: Words, { nameId, inviteCode, you: { inviteRef } }: Dorm): string {
  const lines = [
    t("dmx2ShareMessage", { value0: t(dormNameKey(nameId)), value1: inviteCode }),
    dormJoinLink(inviteCode, inviteRef),
  ];
  if (inviteRef) lines.push(t("dmx2ShareNoApp", { value0: referralUrl(inviteRef) }));
  return lines.join("\n");
}

export function posterMessage({ t }: Words, dorm: Dorm): string {
  const { key, value1, code } = dormPosterCaption(dorm);
  const lines = [t(key, { value0: t(dormNameKey(dorm.nameId)), value1 })];
  if (code && key !== "dmxShareMessage") lines.push(t("dpxCaptionCode", { value0: code }));
  if (code) lines.push(dormJoinLink(code, dorm.you.inviteRef));
  return lines.join("\n");
}
