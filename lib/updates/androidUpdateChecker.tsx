/*
 * Renders nothing; an effect looks for a newer Android build and offers it in a dialog. A check
 * starts two seconds after the effect has run, passes through findUpdate, which asks for the
 * install source, the release and the snooze in that order, and ends in offerUpdate. Two refs
 * outlast the effect's runs: the time of the last check and the build offered last. The snooze
 * lives in the key-value store instead, so it still counts after the component is gone.
 */
import * as Linking from "expo-linking";
import { useEffect, useRef } from "react";

import { useI18n } from "@/i18n/language";
import { useConnectivity } from "@/lib/app/connectivity";
import { getAndroidUpdateSource } from "@/lib/http/installSource";
import * as json from "@/lib/json/readers";
import { useApp } from "@/lib/night/app";
import { DAY, HOUR } from "@/lib/time/durations";
import { device } from "@/native/device";
import { keyValueStore } from "@/native/keyValueStore";
import { showDialog } from "@/ui/dialogQueue";

import { type AndroidRelease, fetchAndroidRelease, isNewerAndroidRelease } from "./androidRelease";

const SNOOZE_KEY = "zevivu.android-update-snooze.v1";
const CHECK_EVERY_MS = HOUR;
const CHECK_AFTER_MS = 2_000;
const SNOOZE_MS = DAY;

type Snooze = { versionCode: number; until: number };

const readSnooze = json.object<Snooze>({ versionCode: json.number, until: json.number });

async function isSnoozed({ versionCode }: AndroidRelease): Promise<boolean> {
  try {
    const snooze = json.parse(await keyValueStore.getItem(SNOOZE_KEY), readSnooze);
    // A snooze holds for one build number: with 8 put off, 9 is offered at once.
    return snooze.versionCode === versionCode && snooze.until > Date.now();
  } catch {
    // Whatever fails while reading counts as not snoozed, so a damaged record can't hide an
    // update.
    return false;
  }
}

function snooze({ versionCode }: AndroidRelease): void {
  const record: Snooze = { versionCode, until: Date.now() + SNOOZE_MS };
  // Unsaved, the offer comes back with the next start.
  keyValueStore.setItem(SNOOZE_KEY, JSON.stringify(record)).catch(() => undefined);
}

/** A newer build for an app that came onto the phone without a store, unless it was put off. */
async function findUpdate(): Promise<AndroidRelease | null> {
  if ((await getAndroidUpdateSource()) !== "direct") return null;
  const release = await fetchAndroidRelease();
  if (!release || !isNewerAndroidRelease(release, device.appBuild)) return null;
  return (await isSnoozed(release)) ? null : release;
}

function offerUpdate(release: AndroidRelease, t: ReturnType<typeof useI18n>["t"]): void {
  const title = t("androidUpdateTitle");
  const download = () =>
    Linking.openURL(release.downloadUrl).catch(() => showDialog(title, t("androidUpdateDownloadError")));
  const putOff = () => snooze(release);
  showDialog(
    title,
    t("androidUpdateMessage", { version: release.version }),
    [
      { text: t("androidUpdateDownload"), onPress: download },
      { text: t("androidUpdateLater"), style: "cancel", onPress: putOff },
    ],
    { onDismiss: putOff },
  );
}

/** Looks for a newer build at most once an hour, and never while a night is recorded. */
export function AndroidUpdateChecker() {
  const { isRecording, busy } = useApp();
  const { active } = useConnectivity();
  const { t } = useI18n();
  const lastCheck = useRef(0);
  const offered = useRef<number | null>(null);

  useEffect(() => {
    if (!active) return undefined;
    if (isRecording || busy) {
      // The night over, the next check needn't wait for its hour.
      lastCheck.current = 0;
      return undefined;
    }
    // No timer repeats the check. The hour is only compared when a dependency changes, such as the
    // connection turning active again.
    if (Date.now() - lastCheck.current < CHECK_EVERY_MS) return undefined;
    let current = true;
    const check = async () => {
      // Taken before the request, so a check that finds nothing waits out the hour too.
      lastCheck.current = Date.now();
      const release = await findUpdate();
      // An answer that arrives after the cleanup, say because a recording began, opens no dialog.
      // The ref keeps one build from being offered twice in a row while the component stays
      // mounted.
      if (!current || !release || release.versionCode === offered.current) return;
      offered.current = release.versionCode;
      offerUpdate(release, t);
    };
    // A change within the two seconds clears the timer before anything is requested, and lastCheck
    // stays as it was.
    const timer = setTimeout(() => void check(), CHECK_AFTER_MS);
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [active, isRecording, busy, t]);

  return null;
}
