import { useIsFocused } from "expo-router";
import { useEffect, useState } from "react";

import { useScreenResource } from "@/lib/app/screenResource";
import { clamp } from "@/lib/numbers/clamp";
import { useCloudSync } from "@/lib/sync/cloudSync";
import { deviceTimeZone } from "@/lib/time/dayKeys";

import { fetchWeeklyReview } from "./api";
import type { WeeklyReviewReply } from "./weeklyReview";

/** Timers set for longer fire at once. */
const LONGEST_TIMER_MS = 2_147_000_000;

/** Asks for the next reply when one expires; it is told by the server's clock alone, as the device's may differ. */
function useUntilExpired(reply: WeeklyReviewReply | null, refresh: () => void): WeeklyReviewReply | null {
  const [expired, setExpired] = useState<WeeklyReviewReply | null>(null);
  useEffect(() => {
    if (!reply) return undefined;
    const left = Date.parse(reply.validUntil) - Date.parse(reply.report.asOf);
    const expire = () => {
      if (left > LONGEST_TIMER_MS) return;
      setExpired(reply);
      // A reply that came too late would be followed by another such, without end.
      if (left > 0) refresh();
    };
    const timer = setTimeout(expire, clamp(left, 0, LONGEST_TIMER_MS));
    return () => clearTimeout(timer);
  }, [reply, refresh]);
  return reply === expired ? null : reply;
}

/** The server's review: asked for anew after each upload and each return to the screen, and never kept. */
export function useWeeklyReview() {
  const focused = useIsFocused();
  const { revision } = useCloudSync();
  const [timeZone] = useState(deviceTimeZone);
  const { data, error, loading, refresh } = useScreenResource({
    key: `weeklyReview:${revision}:${timeZone}:${focused}`,
    fetch: (token, signal) => fetchWeeklyReview(token, timeZone, signal),
    fallback: "reviewLoadFailed",
  });
  const reply = useUntilExpired(data, refresh);
  return { data: focused && !error && reply ? reply.report : null, error, loading, refresh };
}
