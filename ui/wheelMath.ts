// A wheel's position is a length along its rows: row i stands on the centre line at i × row height.
// Defaults are resolved in the bodies: a worklet's parameters are read before its closure is unpacked.

export const WHEEL_ROW_HEIGHT = 40;
export const WHEEL_VISIBLE_ROWS = 5;
/** The drum's radius in rows. */
export const WHEEL_DRUM_ROWS = 2.4;
export const WHEEL_DECELERATION = 0.997;
/** Points per second, as is every velocity here. */
export const WHEEL_MAX_VELOCITY = 5000;
/** A slower release snaps at once, a faster one flings the wheel. */
export const WHEEL_FLICK_VELOCITY = 120;
/** How far ahead, in seconds of travel, a released wheel looks for its row. */
export const WHEEL_SNAP_PROJECTION = 0.08;
export const WHEEL_RUBBER_BAND = 0.55;
export const WHEEL_SNAP_SPRING = { mass: 0.9, stiffness: 320, damping: 26 };

export function wrapIndex(index: number, count: number): number {
  "worklet";
  return count > 0 ? ((index % count) + count) % count : 0;
}

export function clampIndex(index: number, count: number): number {
  "worklet";
  return Math.min(Math.max(index, 0), Math.max(count - 1, 0));
}

/** The index that callers see for a row of a wheel. */
export function normalizeIndex(index: number, count: number, loop: boolean): number {
  "worklet";
  return loop ? wrapIndex(index, count) : clampIndex(index, count);
}

/** Rows from one index to another the short way about a ring; exactly half the ring goes forwards. */
export function loopDelta(from: number, to: number, count: number): number {
  "worklet";
  const delta = wrapIndex(to - from, count);
  return delta > count / 2 ? delta - count : delta;
}

/** The row on which a wheel comes to rest, neither wrapped nor clamped. */
export function snapIndex(position: number, velocity: number, rowHeight?: number, projection?: number): number {
  "worklet";
  const row = rowHeight ?? WHEEL_ROW_HEIGHT;
  if (row <= 0) return 0;
  // Adding 0 turns a negative zero into a plain one.
  return Math.round((position + velocity * (projection ?? WHEEL_SNAP_PROJECTION)) / row) + 0;
}

/**
 * The free run of a wheel flung at `velocity`. It ends once the wheel is slow enough to snap or, with more speed left,
 * at `min` or `max`.
 */
export function flingRun(position: number, velocity: number, min = -Infinity, max = Infinity) {
  "worklet";
  // The deceleration is a rate for each millisecond: speed falls by e in 1 / slowing seconds, and evenly with the way.
  const slowing = -Math.log(WHEEL_DECELERATION) * 1000;
  const free = position + (velocity - Math.sign(velocity) * WHEEL_FLICK_VELOCITY) / slowing;
  const end = Math.min(Math.max(free, min), max);
  const speedLeft = velocity - (end - position) * slowing;
  const duration = (Math.log(velocity / speedLeft) / slowing) * 1000;
  return { end, speedLeft, duration };
}

/** How often a looping wheel's rows are laid about its drum, so that a short list has no gap. */
export function loopCopies(count: number, visibleRows?: number): number {
  "worklet";
  return count > 0 ? Math.max(1, Math.ceil(((visibleRows ?? WHEEL_VISIBLE_ROWS) + 2) / count)) : 1;
}

/** The rubber band: the visible overscroll for a drag of `distance` past an end. */
export function rubberBand(distance: number, dimension: number, coefficient?: number): number {
  "worklet";
  if (distance === 0 || dimension <= 0) return 0;
  const pull = Math.abs(distance) * (coefficient ?? WHEEL_RUBBER_BAND);
  return (Math.sign(distance) * dimension * pull) / (pull + dimension);
}

export function rubberBandInverse(displacement: number, dimension: number, coefficient?: number): number {
  "worklet";
  const give = coefficient ?? WHEEL_RUBBER_BAND;
  if (displacement === 0 || dimension <= 0 || give <= 0) return 0;
  // No pull stretches the band to its whole dimension; short of it the result stays finite.
  const shown = Math.min(Math.abs(displacement), 0.999 * dimension);
  return (Math.sign(displacement) * shown * dimension) / (give * (dimension - shown));
}

export function rubberBandClamp(
  position: number,
  min: number,
  max: number,
  dimension: number,
  coefficient?: number,
): number {
  "worklet";
  if (position < min) return min - rubberBand(min - position, dimension, coefficient);
  if (position > max) return max + rubberBand(position - max, dimension, coefficient);
  return position;
}

export function rubberBandUnclamp(
  shown: number,
  min: number,
  max: number,
  dimension: number,
  coefficient?: number,
): number {
  "worklet";
  if (shown < min) return min - rubberBandInverse(min - shown, dimension, coefficient);
  if (shown > max) return max + rubberBandInverse(shown - max, dimension, coefficient);
  return shown;
}

/** The copy of a value nearest to zero on a ring of this period. */
export function wrapCentered(value: number, period: number): number {
  "worklet";
  return period > 0 ? value - period * Math.round(value / period) : value;
}

/** How far along the drum a row stands from the centre line: positive below it. */
export function rowDistance(slot: number, position: number, rowHeight: number, slots: number, loop: boolean): number {
  "worklet";
  const distance = slot * rowHeight - position;
  return loop ? wrapCentered(distance, slots * rowHeight) : distance;
}

/** Where a row at that distance sits on a drum of that radius: its angle, and its offset from the centre line. */
export function drumPlacement(distance: number, radius: number): { angle: number; offset: number; visible: boolean } {
  "worklet";
  const quarter = Math.PI / 2;
  const turn = radius > 0 ? distance / radius : 0;
  const angle = Math.min(Math.max(turn, -quarter), quarter);
  return { angle, offset: radius * Math.sin(angle), visible: Math.abs(turn) < quarter };
}

/** The distance along the drum of a point `y` below the centre line. */
export function drumDistance(y: number, radius: number): number {
  "worklet";
  return radius > 0 ? radius * Math.asin(Math.min(Math.max(y / radius, -1), 1)) : y;
}

/** The minutes that a minute wheel offers; a step that doesn't divide the hour into at least two counts as 1. */
export function minuteValues(step?: number): number[] {
  const whole = step !== undefined && Number.isInteger(step) && step >= 1 && step <= 30 && 60 % step === 0;
  const used = whole ? step : 1;
  return Array.from({ length: 60 / used }, (_, index) => index * used);
}

/** The row of the offered minute nearest to `minute`; just before the hour that is the first one. */
export function minuteIndex(minute: number, values: readonly number[]): number {
  return wrapIndex(Math.round(minute / (values[1] ?? 60)), values.length);
}

/** Hour 0 stands for the label "12". */
export function toTwelveHour(hour: number): { hour: number; pm: boolean } {
  const wrapped = wrapIndex(hour, 24);
  return { hour: wrapped % 12, pm: wrapped >= 12 };
}

export function fromTwelveHour(hour: number, pm: boolean): number {
  return wrapIndex(hour, 12) + (pm ? 12 : 0);
}

/** That clock time on the same local calendar day. */
export function atClock(date: Date, hour: number, minute: number): Date {
  const moved = new Date(date);
  moved.setHours(hour, minute, 0, 0);
  return moved;
}

/** A local calendar day; the month counts from 1. */
export type CalendarDay = { year: number; month: number; day: number };

function dayKey({ year, month, day }: CalendarDay): number {
  return year * 10_000 + month * 100 + day;
}

export function isLeapYear(year: number): boolean {
  return (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;
}

export function daysInMonth(year: number, month: number): number {
  if (month === 2) return isLeapYear(year) ? 29 : 28;
  return [4, 6, 9, 11].includes(month) ? 30 : 31;
}

export function dayParts(date: Date): CalendarDay {
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

/** The first and last month of a year that lie between two days. */
export function monthBounds(year: number, min?: CalendarDay, max?: CalendarDay): [number, number] {
  const first = min?.year === year ? min.month : 1;
  const last = max?.year === year ? max.month : 12;
  return [first, Math.max(first, last)];
}

/** The first and last day of a month that lie between two days. */
export function dayBounds(year: number, month: number, min?: CalendarDay, max?: CalendarDay): [number, number] {
  const length = daysInMonth(year, month);
  const first = min?.year === year && min.month === month ? min.day : 1;
  const last = max?.year === year && max.month === month ? Math.min(max.day, length) : length;
  return [first, Math.max(first, last)];
}

/** The valid day nearest to what three day wheels show. */
export function composeDay(parts: CalendarDay, min?: CalendarDay, max?: CalendarDay): CalendarDay {
  const { year } = parts;
  const month = Math.min(Math.max(Math.round(parts.month), 1), 12);
  const day = Math.min(Math.max(Math.round(parts.day), 1), daysInMonth(year, month));
  const composed = { year, month, day };
  if (min && dayKey(composed) < dayKey(min)) return { ...min };
  if (max && dayKey(composed) > dayKey(max)) return { ...max };
  return composed;
}

/** That calendar day at the time of day of `date`. */
export function onDay(date: Date, { year, month, day }: CalendarDay): Date {
  const moved = new Date(date);
  moved.setFullYear(year, month - 1, day);
  return moved;
}
