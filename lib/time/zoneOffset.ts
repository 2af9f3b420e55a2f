import { isTimeZone } from "./dayKeys";
import { MINUTE } from "./durations";

const clocks = new Map<string, Intl.DateTimeFormat>();

function clockOf(timeZone: string): Intl.DateTimeFormat {
  const digits = { year: "numeric", month: "numeric", day: "numeric", hour: "numeric", minute: "numeric" } as const;
  const clock = clocks.get(timeZone) ?? new Intl.DateTimeFormat("en-US", { ...digits, hourCycle: "h23", timeZone });
  clocks.set(timeZone, clock);
  return clock;
}

/** How many minutes the zone's clocks are ahead of UTC at an instant; the device's for a zone that isn't known. */
export function zoneOffsetMinutes(instant: number, timeZone: string): number {
  if (!Number.isFinite(instant) || !isTimeZone(timeZone)) return -new Date(instant).getTimezoneOffset();
  const parts = clockOf(timeZone).formatToParts(instant);
  const read = (type: string) => Number(parts.find((part) => part.type === type)?.value);
  const shown = Date.UTC(read("year"), read("month") - 1, read("day"), read("hour") % 24, read("minute"));
  return shown / MINUTE - Math.floor(instant / MINUTE);
}
