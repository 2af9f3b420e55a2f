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

function isText(value: unknown, form: RegExp): value is string {
  return typeof value === "string" && form.test(value);
}

function httpsUrl(value: unknown): URL | null {
  try {
    const url = new URL(typeof value === "string" ? value : "");
    return url.protocol === "https:" && !url.username && !url.password ? url : null;
  } catch {
    return null;
  }
}

export function isHttpsUrl(value: unknown): value is string {
  return httpsUrl(value) !== null;
}

/** Takes a number or its digits. */
export function parseBuildVersion(value: unknown): number | null {
  const build = isText(value, /^\d+$/) ? Number(value) : value;
  return typeof build === "number" && Number.isInteger(build) && build >= 1 && build <= MOST_BUILDS ? build : null;
}

/** The manifest as it was read, or null when anything in it is wrong. */
export function parseAndroidRelease(value: unknown, packageName = device.applicationId): AndroidRelease | null {
  const release = Object(value) as Record<keyof AndroidRelease, unknown>;
  const { version, versionCode, releaseNotes, publishedAt, sha256 } = release;
  const valid =
    release.schemaVersion === 1 &&
    release.packageName === packageName &&
    isText(version, /^\d+\.\d+\.\d+$/) &&
    typeof versionCode === "number" &&
    parseBuildVersion(versionCode) !== null &&
    httpsUrl(release.downloadUrl)?.pathname.endsWith(".apk") &&
    typeof releaseNotes === "string" &&
    releaseNotes.length <= LONGEST_NOTES &&
    typeof publishedAt === "string" &&
    !Number.isNaN(Date.parse(publishedAt)) &&
    isText(sha256, /^[0-9a-f]{64}$/);
  return valid ? (value as AndroidRelease) : null;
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
