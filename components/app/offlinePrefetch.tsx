import { useEffect } from "react";

import { SUPPORTED_LOCALES } from "@/i18n/locale";
import { loadLanguages } from "@/i18n/tables";
import { useConnectivity } from "@/lib/app/connectivity";
import { createRetryLoop } from "@/lib/app/retry";
import { prefetchSleepEngine } from "@/lib/night/sleepEngine";
import { pictures } from "@/native/pictures";
import { prefetch } from "@/native/prefetch";

/** The first screen has the network to itself for this long. */
const HEAD_START_MS = 1_500;

/** What shows between going to bed and sharing the report. */
const NIGHT_PICTURES: number[] = [
  require("@/assets/brand/zevivu-logo.png"),
  require("@/assets/cast/rudu-sticker.png"),
  require("@/assets/cast/radad-sticker.png"),
  require("@/assets/home/rudu-sleeping.png"),
  require("@/assets/home/radad-sleeping.png"),
  require("@/assets/challenge/rudu-ready.png"),
  require("@/assets/challenge/radad-ready.png"),
  require("@/assets/announcements/rudu-report.png"),
  require("@/assets/announcements/radad-report.png"),
  require("@/assets/leaderboard/rudu-trophy.png"),
  require("@/assets/home/scene-evening.png"),
  require("@/assets/home/scene-morning.png"),
  require("@/assets/share/site-qr.png"),
];

async function fetchTheRest(): Promise<void> {
  await Promise.all([
    prefetchSleepEngine(),
    prefetch?.pictures(NIGHT_PICTURES),
    prefetch?.screens(),
    pictures.prefetch?.(),
  ]);
  await loadLanguages(SUPPORTED_LOCALES);
}

/** Fetches the rest of the app into a browser, so that a night and its morning need no network. */
export function OfflinePrefetch() {
  const { online } = useConnectivity();

  useEffect(() => {
    if (!prefetch || !online) return;
    const loop = createRetryLoop({ pass: fetchTheRest });
    const timer = setTimeout(loop.run, HEAD_START_MS);
    return () => {
      clearTimeout(timer);
      loop.stop();
    };
  }, [online]);

  return null;
}
