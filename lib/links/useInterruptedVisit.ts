import { useGlobalSearchParams, useSegments } from "expo-router";
import { useEffect, useRef } from "react";

import type { Href } from "@/lib/app/navigation";
import { returnAfterSignIn } from "@/lib/app/wayBack";

import { parseAppLink } from "./appLink";
import { restorePendingLink } from "./pendingLink";

type Visit = { path: string; params: Record<string, string>; userId: string };

/**
 * An expired sign-in shows with the first call of the screen that a link, a notification or an address has led to: the
 * same person is back there after the next sign-in. A dorm's link is for whoever holds the phone, so it waits like one
 * that comes while nobody is signed in.
 */
export function useInterruptedVisit(usable: boolean, userId: string | null, expired: boolean): void {
  const path = useSegments().join("/");
  const params = useGlobalSearchParams<Record<string, string>>();
  const latest = useRef<Visit | null>(null);

  useEffect(() => {
    if (usable) latest.current = userId === null ? null : { path, params, userId };
  });

  useEffect(() => {
    if (!expired || !latest.current) return;
    const visit = latest.current;
    const link = parseAppLink(`zevivu://${visit.path}?${new URLSearchParams(visit.params)}`);
    if (link) void restorePendingLink({ link, source: "link", at: new Date().toISOString() });
    else returnAfterSignIn({ pathname: `/${visit.path}`, params: visit.params } as Href, visit.userId);
  }, [expired]);
}
