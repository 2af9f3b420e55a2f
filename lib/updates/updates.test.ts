/*
 * Covers the update code that needs no rendering: reading and comparing Android releases, and
 * comparing app versions. Each refused manifest is the valid one with a single field changed, so
 * that field alone accounts for the null.
 */
import { type AndroidRelease, isNewerAndroidRelease, parseAndroidRelease } from "./androidRelease";
import { needsUpdate } from "./appVersion";

/**
 * The build number sits on the upper limit: 2_100_000_001 is refused below.
 */
const RELEASE: AndroidRelease = {
  schemaVersion: 1,
  packageName: "app.test",
  version: "1.4.2",
  versionCode: 2_100_000_000,
  downloadUrl: "https://downloads.example/zevivu.apk?from=app",
  releaseNotes: "",
  publishedAt: "2026-03-01T00:00:00Z",
  sha256: "0a".repeat(32),
};

test("a whole manifest is taken as it is", () => {
  expect(parseAndroidRelease(RELEASE, "app.test")).toEqual(RELEASE);
  // The installed build comes as text. An equal build isn't newer, and an unknown one gets no
  // offer.
  expect(isNewerAndroidRelease(RELEASE, "2099999999")).toBe(true);
  expect(isNewerAndroidRelease(RELEASE, "2100000000")).toBe(false);
  expect(isNewerAndroidRelease(RELEASE, null)).toBe(false);
});

test.each<[string, object]>([
  ["another app", { packageName: "app.other" }],
  ["two groups of digits", { version: "1.4" }],
  ["a build number as text", { versionCode: "12" }],
  ["a build number too high", { versionCode: 2_100_000_001 }],
  ["an open line", { downloadUrl: "http://downloads.example/zevivu.apk" }],
  ["a name in the address", { downloadUrl: "https://me@downloads.example/zevivu.apk" }],
  ["the package only in the query", { downloadUrl: "https://downloads.example/?file=zevivu.apk" }],
  ["endless notes", { releaseNotes: "a".repeat(4_001) }],
  ["capitals in the checksum", { sha256: "0A".repeat(32) }],
])("a manifest with %s is none", (_name, change) => {
  expect(parseAndroidRelease({ ...RELEASE, ...change }, "app.test")).toBeNull();
});

// Parts compare as numbers: 10 is above 2, though "1.10.0" sorts before "1.2.3" as text. "2.0" and
// "v2.0.0" don't parse, so they lock nobody out.
test.each([
  ["1.2.3", "1.2.3", false],
  ["1.2.3", "1.10.0", true],
  ["1.10.0", "1.9.9", false],
  ["1.2.3", " 2.0.0 ", true],
  ["2.3.4", "2.3.4-rc1", false],
  ["1.2.3", "2.0", false],
  ["1.2.3", "v2.0.0", false],
  [null, "2.0.0", false],
])("installed %s, lowest %s", (installed, lowest, outdated) => {
  expect(needsUpdate(installed, lowest)).toBe(outdated);
});
