// Makes the phones' projects in a folder that it throws away, and checks what a night and people's privacy depend on.
import { cp, mkdtemp, readFile, rm, symlink, writeFile } from "node:fs/promises";
import os from "node:os";
import path from "node:path";

import { run } from "./run";

/**
 * These are copied and not linked, so that whatever a command writes to them in the temporary
 * folder leaves the originals as they are. The paths are relative, so the script has to start in
 * the project's root.
 */
const PROJECT = ["package.json", "app.config.ts", "react-native.config.js", "firebase.json"];
/**
 * These are only linked, so a write through one of them would reach the real folder.
 */
const NEEDED = ["node_modules", "assets", "plugins"];

/**
 * Both names serve twice: `main` writes the files under them, and `BUILDS` hands them to the app's
 * configuration as paths.
 */
const ANDROID_SERVICES = "google-services.json";
const IOS_SERVICES = "GoogleService-Info.plist";
const SERVICE_FILES = {
  [ANDROID_SERVICES]: "{}",
  [IOS_SERVICES]: `<plist version="1.0"><dict><key>REVERSED_CLIENT_ID</key><string>none</string></dict></plist>`,
};

/** Two builds: one at a desk, and a release with usage analytics. */
const BUILDS = {
  desk: {
    EXPO_PUBLIC_API_URL: "http://localhost:8787",
    EXPO_PUBLIC_WEB_ORIGIN: "",
    EXPO_PUBLIC_USAGE_ANALYTICS: "false",
    ANDROID_ANALYTICS_FILE: ANDROID_SERVICES,
  },
  release: {
    EXPO_PUBLIC_API_URL: "https://server.example",
    EXPO_PUBLIC_WEB_ORIGIN: "https://web.example",
    EXPO_PUBLIC_USAGE_ANALYTICS: "true",
    ANDROID_ANALYTICS_FILE: ANDROID_SERVICES,
    IOS_ANALYTICS_FILE: IOS_SERVICES,
  },
};
/**
 * Taken from the keys of `BUILDS`, so a rule can't name a build that doesn't exist.
 */
type Build = keyof typeof BUILDS;

/**
 * No build makes these two files. `noteLinked` writes them, so that the same rules can check
 * linked libraries and generated files alike.
 */
const LINKED = { android: "linked-on-android", ios: "linked-on-ios" };
const MANIFEST = "android/app/src/main/AndroidManifest.xml";
const GRADLE = "android/gradle.properties";
const PODFILE = "ios/Podfile";
const POD_SETTINGS = "ios/Podfile.properties.json";
const INFO = "ios/Zevivu/Info.plist";
const ENTITLEMENTS = "ios/Zevivu/Zevivu.entitlements";
const PRIVACY_MANIFEST = "ios/Zevivu/PrivacyInfo.xcprivacy";
const PRIVACY_LINKS = "android/app/src/main/java/app/zevivu/sleep/PrivacyActivity.kt";
const ANALYTICS = "firebase.json";
/** What the analytics library knows of its settings; it passes over all others. */
const ANALYTICS_SETTINGS = "node_modules/@react-native-firebase/app/firebase-schema.json";

/**
 * The tag must close right after the name, so an entry with a further attribute, such as
 * `tools:node="remove"`, doesn't count as allowed.
 */
const allowed = (permission: string) =>
  new RegExp(`<uses-permission android:name="android.permission.${permission}"/>`);
/**
 * The key alone is not enough: `<false/>` or an empty array after it doesn't match.
 */
const granted = (entitlement: string) => new RegExp(`<key>${entitlement}</key>\\s*<(true/|string>|array>\\s*<string>)`);

const collects = (type: string) => new RegExp(`<string>NSPrivacyCollectedDataType${type}</string>`);

/** What a file must say, or must not; in one of the builds or in both. */
type Rule = [file: string, rule: { has: RegExp } | { lacks: RegExp }, only?: Build];

/**
 * A file that is missing reads as empty text, which passes every `lacks` and fails every `has`
 * here. So a `lacks` needs a `has` on the same file beside it, or it would also pass when the file
 * was never made. The patterns carry no `g` flag, since `test` would then remember its position
 * from one build to the next.
 */
const RULES: Rule[] = [
  // Both widget libraries bring the same classes along.
  [LINKED.android, { lacks: /^expo-widgets$/m }],
  [LINKED.android, { has: /^react-native-android-widget$/m }],
  [LINKED.android, { has: /^react-native-notify-kit$/m }],
  [LINKED.android, { lacks: /nitro/ }],
  [LINKED.ios, { has: /^expo-widgets$/m }],
  [LINKED.ios, { has: /^react-native-nitro-modules$/m }],
  [LINKED.ios, { lacks: /notify-kit/ }],
  [INFO, { has: /<key>UIApplicationSceneManifest</ }],
  [PODFILE, { has: /^\$RNFirebaseDisableSPM = true$/m }, "release"],
  [POD_SETTINGS, { has: /"ios.useFrameworks": "static"/ }, "release"],
  // React Native's own headers are no modules, so these two can't be frameworks.
  [POD_SETTINGS, { has: /"ios.forceStaticLinking": ".*RNFBApp.*RNFBAnalytics/ }, "release"],
  ["android/app/google-services.json", { has: /{/ }],
  ["android/app/build.gradle", { has: /google-services/ }],
  [GRADLE, { has: /^disableAudioapiStaticExternalLibs=true$/m }],
  [PODFILE, { has: /DISABLE_AUDIOAPI_STATIC_EXTERNAL_LIBS'\] = '1'/ }],
  [MANIFEST, { has: /usesCleartextTraffic="true"/ }, "desk"],
  [MANIFEST, { lacks: /usesCleartextTraffic="true"/ }, "release"],
  [MANIFEST, { has: /CentralizedForegroundService"[^>]*foregroundServiceType="microphone\|mediaPlayback"/ }],
  ...["RECORD_AUDIO", "FOREGROUND_SERVICE_MICROPHONE", "FOREGROUND_SERVICE_MEDIA_PLAYBACK", "USE_EXACT_ALARM"].map(
    (permission): Rule => [MANIFEST, { has: allowed(permission) }],
  ),
  ...["WRITE_SETTINGS", "SYSTEM_ALERT_WINDOW", "gms.permission.AD_ID"].map((permission): Rule => [
    MANIFEST,
    { has: new RegExp(`${permission}" tools:node="remove"`) },
  ]),
  ["android/app/src/main/res/raw/alarm.wav", { has: /^RIFF/ }],
  [INFO, { has: /<key>UIBackgroundModes<\/key>\s*<array>\s*<string>audio</ }],
  ...["Microphone", "PhotoLibraryAdd", "HealthShare", "HealthUpdate"].flatMap((subject): Rule[] => [
    [INFO, { has: new RegExp(`<key>NS${subject}UsageDescription</key>\\s*<string>Zevivu `) }],
    ...["ja", "ko", "zh-Hans", "zh-Hant"].map((language): Rule => {
      const file = `ios/Zevivu/Supporting/${language}.lproj/InfoPlist.strings`;
      // With the `m` flag the pattern must fill one whole line, and `.+` turns down an empty
      // translation.
      return [file, { has: new RegExp(`^NS${subject}UsageDescription = ".+";$`, "m") }];
    }),
  ]),
  ...["aps-environment", "com.apple.developer.healthkit", "com.apple.security.application-groups"].map(
    (entitlement): Rule => [ENTITLEMENTS, { has: granted(entitlement) }],
  ),
  [ENTITLEMENTS, { has: granted("com.apple.developer.usernotifications.time-sensitive") }],
  [MANIFEST, { has: /android:allowBackup="false"/ }],
  [MANIFEST, { has: /NotificationReceiverActivity" android:exported="false" tools:replace="android:exported"/ }],
  // Health Connect's links to the privacy policy, up to Android 13 and since.
  [MANIFEST, { has: /PrivacyActivity"[^>]*>\s*<intent-filter>\s*<action [^>]*ACTION_SHOW_PERMISSIONS_RATIONALE"/ }],
  [
    MANIFEST,
    { has: /targetActivity=".PrivacyActivity"[^>]*>\s*<intent-filter>\s*<action [^>]*VIEW_PERMISSION_USAGE"/ },
  ],
  [PRIVACY_LINKS, { has: /listOf\("zevivu:\/\/\/account-data"\)/ }, "desk"],
  [PRIVACY_LINKS, { has: /listOf\("https:\/\/web.example\/privacy", / }, "release"],
  ...["EmailAddress", "UserID", "Health"].map((type): Rule => [PRIVACY_MANIFEST, { has: collects(type) }]),
  [PRIVACY_MANIFEST, { lacks: collects("ProductInteraction") }, "desk"],
  [PRIVACY_MANIFEST, { has: collects("ProductInteraction") }, "release"],
  [PODFILE, { has: /^\$RNFirebaseAnalyticsWithoutAdIdSupport = true$/m }, "release"],
  ...[
    // It would begin before the app can tell whether an account is being deleted.
    "analytics_auto_collection_enabled",
    "google_analytics_adid_collection_enabled",
    "google_analytics_ssaid_collection_enabled",
    "analytics_default_allow_ad_storage",
    "analytics_default_allow_ad_user_data",
    "analytics_default_allow_ad_personalization_signals",
  ].flatMap((setting): Rule[] => [
    [ANALYTICS, { has: new RegExp(`"${setting}": false`) }],
    [ANALYTICS_SETTINGS, { has: new RegExp(`"${setting}": {`) }],
  ]),
];

async function expo(folder: string, args: string[], settings: Record<string, string>): Promise<string> {
  // Later entries win: a build's settings replace those of the shell, and nothing replaces the
  // last two.
  const env = { ...process.env, ...settings, CI: "1", EXPO_NO_TELEMETRY: "1" };
  // `run` resolves even when the command fails or can't start, so without the check on `ok` the
  // rules would judge whatever files happened to be there.
  const { ok, output } = await run("npx", args, { cwd: folder, env });
  if (!ok) throw new Error(`${args.join(" ")}:\n${output}`);
  return output;
}

/** Writes down which libraries join the build of a platform. */
async function noteLinked(folder: string, platform: keyof typeof LINKED): Promise<void> {
  const ask = (command: string) =>
    expo(folder, ["expo-modules-autolinking", command, "--platform", platform, "--json"], BUILDS.release);
  // `run` joins standard output and standard error in one text, so each command must print its
  // JSON and nothing else, or parsing throws.
  const [expoModules, others] = await Promise.all([ask("resolve"), ask("react-native-config")]);
  const modules: { packageName: string }[] = JSON.parse(expoModules).modules;
  const names = [...modules.map(({ packageName }) => packageName), ...Object.keys(JSON.parse(others).dependencies)];
  // One name per line lets a rule such as `/^expo-widgets$/m` match that whole name and not a
  // longer one that contains it.
  await writeFile(path.join(folder, LINKED[platform]), names.join("\n"));
}

/**
 * Generates the native projects with the settings of one build, then returns a line for each rule
 * they break. An empty list means that all rules for this build hold.
 */
async function faultsOf(build: Build, folder: string): Promise<string[]> {
  await expo(folder, ["expo", "prebuild", "--no-install"], BUILDS[build]);
  const faults: string[] = [];
  // A rule without a third entry takes the current build as its `only`, so it passes the next
  // check in both builds.
  for (const [file, rule, only = build] of RULES) {
    if (only !== build) continue;
    const text = await readFile(path.join(folder, file), "utf8").catch(() => "");
    const has = "has" in rule;
    const pattern = has ? rule.has : rule.lacks;
    // A `has` rule is broken when the test gives false, a `lacks` rule when it gives true; both
    // are the case where the result differs from `has`. A release manifest with cleartext traffic
    // gives true against false and is reported as "has".
    if (pattern.test(text) !== has) faults.push(`${build}: ${file} ${has ? "lacks" : "has"} ${pattern}`);
  }
  return faults;
}

async function main(): Promise<void> {
  const folder = await mkdtemp(path.join(os.tmpdir(), "projects-"));
  try {
    // All of this must be in place before the first command, which runs inside the folder and
    // finds its packages through the linked `node_modules`.
    await Promise.all([
      ...PROJECT.map((file) => cp(file, path.join(folder, file))),
      ...NEEDED.map((name) => symlink(path.resolve(name), path.join(folder, name), "junction")),
      ...Object.entries(SERVICE_FILES).map(([name, text]) => writeFile(path.join(folder, name), text)),
    ]);
    await noteLinked(folder, "android");
    await noteLinked(folder, "ios");
    // The builds take turns because both write to the same `android` and `ios` folders, and each
    // must be read before the next one changes it. Faults are printed after both, so one run shows
    // them all.
    const faults = [...(await faultsOf("desk", folder)), ...(await faultsOf("release", folder))];
    for (const fault of faults) console.log(fault);
    // Setting the code instead of calling `process.exit` lets the `finally` below still remove the
    // folder.
    process.exitCode = faults.length ? 1 : 0;
  } finally {
    // Removes the links themselves and not the folders they point to.
    await rm(folder, { recursive: true, force: true });
  }
}

// A command that fails ends up here with its whole output in the message, and the exit code is 1
// just as for a broken rule.
main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
});
