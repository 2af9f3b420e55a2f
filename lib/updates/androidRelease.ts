import { httpsUrl, isHttpsUrl } from "@/lib/http/httpsUrl";
import * as json from "@/lib/json/readers";
import { device } from "@/native/device";

/** What the maker publishes about the newest build for phones without an app store. */
export type AndroidRelease = {
  schemaVersion: 1;
  packageName: string;
  version: string;
  versionCode: number;
  downloadUrl: string;
  releaseNotes: string;
  publishedAt: string;
  sha256: string;
};

const ANDROID_RELEASE_URL = process.env.EXPO_PUBLIC_ANDROID_RELEASE_URL ?? "";
const TIMEOUT_MS = 8_000;
const MOST_BUILDS = 2_100_000_000;
const LONGEST_NOTES = 4_000;

const readVersionCode = json.between(1, MOST_BUILDS, json.integer);
const readBuild = json.or(readVersionCode, null);

/** Takes a number or its digits. */
export function parseBuildVersion(value: unknown): number | null {
  return readBuild(typeof value === "string" && /^\d+$/.test(value) ? Number(value) : value);
}

const readRelease = json.object<AndroidRelease>({
  schemaVersion: json.oneOf([1]),
  packageName: json.string,
  version: json.matching(/^\d+\.\d+\.\d+$/),
  versionCode: readVersionCode,
  downloadUrl: json.where(json.string, (url) => httpsUrl(url)?.pathname.endsWith(".apk") === true),
  releaseNotes: json.where(json.string, (notes) => notes.length <= LONGEST_NOTES),
  publishedAt: json.instant,
  sha256: json.matching(/^[0-9a-f]{64}$/),
});

/** The manifest as it was read, or null when anything in it is wrong. */
export function parseAndroidRelease(value: unknown, packageName = device.applicationId): AndroidRelease | null {
  const release = json.or(readRelease, null)(value);
  return release?.packageName === packageName ? release : null;
}

/** Null whatever goes wrong; the next check asks again. */
export async function fetchAndroidRelease(
  address = ANDROID_RELEASE_URL,
  request: typeof fetch = fetch,
): Promise<AndroidRelease | null> {
  if (!isHttpsUrl(address)) return null;
  const cancel = new AbortController();
  const timer = setTimeout(() => cancel.abort(), TIMEOUT_MS);
  try {
    const reply = await request(address, { cache: "no-store", signal: cancel.signal });
    return reply.ok ? parseAndroidRelease(await reply.json()) : null;
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}

export function isNewerAndroidRelease(release: AndroidRelease, installedBuild: unknown): boolean {
  const installed = parseBuildVersion(installedBuild);
  return installed !== null && release.versionCode > installed;
}
