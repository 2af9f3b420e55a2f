import type { I18n } from "@/i18n/language";
import { highlightShownSeconds } from "@/lib/analysis/highlights";
import { formatElapsed } from "@/lib/night/nightTimes";
import { dayStamp } from "@/lib/time/dayKeys";

import type { HighlightClip } from "./highlightGroups";

export type CaptionAvatar = "rudu" | "radad";

/** What the engine writes on a video. */
export type HighlightCaption = Record<"name" | "title" | "accent" | "time" | "date" | "duration", string> & {
  avatar: CaptionAvatar;
};

export function highlightCaption(
  { kind, clock, durationMs }: Pick<HighlightClip, "kind" | "clock" | "durationMs">,
  displayName: string,
  avatar: CaptionAvatar,
  t: I18n["t"],
): HighlightCaption {
  const dated = !Number.isNaN(clock.getTime());
  return {
    name: displayName.trim() || t("you"),
    title: t(kind === "talk" || kind === "cough" ? kind : "snore"),
    accent: t("highlightAlert"),
    // In the device's locale, as its own photos would show it.
    time: dated ? clock.toLocaleTimeString(undefined, { hour: "numeric", minute: "2-digit" }) : "",
    date: dated ? dayStamp(clock).replaceAll("-", ".") : "",
    duration: formatElapsed((highlightShownSeconds(durationMs) || 1) * 1_000),
    avatar,
  };
}
