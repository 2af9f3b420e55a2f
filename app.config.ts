import type { ExpoConfig } from "expo/config";

const MICROPHONE_REASON =
  "Zevivu listens beside your bed to count snores, coughs and other sounds. The sound stays on this phone.";
const PHOTOS_REASON = "Zevivu saves the pictures that you choose to your photos.";
const HEALTH_REASON =
  "Zevivu reads your sleep and, when you ask, your nighttime measurements, and shows them in your account.";
// Nothing asks for this leave, but the library names the call, and then the store wants a reason.
const HEALTH_WRITE_REASON = "Zevivu writes nothing to Health.";
const WIDGET_DESCRIPTION = "Your sleep streak and last night’s score.";
const SCHEME = "zevivu";
const APPLICATION_ID = "app.zevivu.sleep";

type SystemTexts = { microphone: string; photos: string; health: string; healthWrite: string; widget: string };

/**
 * What the system says of the app, in the language of the device: why iOS asks for leave, and Android's list of
 * widgets. The iPhone's list of widgets has no place for translations.
 */
const systemTexts = ({ microphone, photos, health, healthWrite, widget }: SystemTexts) => ({
  ios: {
    NSMicrophoneUsageDescription: microphone,
    NSPhotoLibraryUsageDescription: photos,
    NSPhotoLibraryAddUsageDescription: photos,
    NSHealthShareUsageDescription: health,
    NSHealthUpdateUsageDescription: healthWrite,
  },
  android: { widget_sleepwidget_description: widget },
});

// Invites and dorm links on the product's web address open the app, also behind a language such as /ja/.
const webOrigin = process.env.EXPO_PUBLIC_WEB_ORIGIN;
const webHost = webOrigin && new URL(webOrigin).hostname;
const webHosts = webHost ? [webHost, `www.${webHost}`] : [];
const LINK_PATHS = ["/i/.*", "/d/.*", "/.*/i/.*", "/.*/d/.*"];

const PRIVACY_PAGES = [...(webOrigin ? [new URL("/privacy", webOrigin).href] : []), `${SCHEME}:///account-data`];

// Usage analytics bring their own project files and want static frameworks on iOS. firebase.json says what they may collect.
const usageAnalytics = process.env.EXPO_PUBLIC_USAGE_ANALYTICS === "true";
const usageAnalyticsPlugins: NonNullable<ExpoConfig["plugins"]> = usageAnalytics
  ? [
      ["@react-native-firebase/app", { ios: { disableSPM: true } }],
      ["@react-native-firebase/analytics", { ios: { withoutAdIdSupport: true } }],
    ]
  : [];
const STATIC_FRAMEWORKS = { useFrameworks: "static" as const, forceStaticLinking: ["RNFBApp", "RNFBAnalytics"] };

const errorReports = process.env.EXPO_PUBLIC_ERROR_REPORTING === "true";

type Collected = { type: string; linked?: boolean; purpose?: "AppFunctionality" | "Analytics" };

/** What leaves the phone; nothing of it follows a person to other companies' apps. */
const collected = ({ type, linked = true, purpose = "AppFunctionality" }: Collected) => ({
  NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
  NSPrivacyCollectedDataTypeLinked: linked,
  NSPrivacyCollectedDataTypeTracking: false,
  NSPrivacyCollectedDataTypePurposes: [`NSPrivacyCollectedDataTypePurpose${purpose}`],
});
const COLLECTED: readonly Collected[] = [
  { type: "EmailAddress" },
  { type: "UserID" },
  { type: "Health" },
  // Recipes and public profiles.
  { type: "OtherUserContent" },
  ...(usageAnalytics ? [{ type: "ProductInteraction", linked: false, purpose: "Analytics" as const }] : []),
  ...(errorReports ? [{ type: "CrashData", linked: false }] : []),
];

// The stand-in server has no certificate, and a release on Android calls such a server only with leave.
const plainServer = process.env.EXPO_PUBLIC_API_URL?.startsWith("http:") || undefined;

const HEALTH_CONNECT_READS = [
  "SLEEP",
  "HEART_RATE",
  "HEART_RATE_VARIABILITY",
  "RESPIRATORY_RATE",
  "OXYGEN_SATURATION",
  "SKIN_TEMPERATURE",
].map((type) => `android.permission.health.READ_${type}`);

const config: ExpoConfig = {
  name: "Zevivu",
  slug: "zevivu",
  scheme: SCHEME,
  version: "1.0.0",
  orientation: "default",
  userInterfaceStyle: "automatic",
  icon: "./assets/brand/app-icon.png",
  backgroundColor: "#EDE8F2",
  locales: {
    ja: systemTexts({
      microphone: "枕元でいびきや咳などの音を数えます。音声はこの端末から出ません。",
      photos: "選んだ画像を写真に保存します。",
      health: "睡眠データと、ご希望に応じて夜間の測定値を読み取り、アカウントに表示します。",
      healthWrite: "Zevivu がヘルスケアに書き込むことはありません。",
      widget: "睡眠の連続記録と昨夜のスコア。",
    }),
    ko: systemTexts({
      microphone: "침대 옆에서 코골이와 기침 같은 소리가 몇 번 났는지 기록해요. 소리는 이 기기에만 남아요.",
      photos: "선택한 이미지를 사진에 저장해요.",
      health: "수면 데이터와, 요청하면 야간 측정값을 읽어 계정에 보여 줘요.",
      healthWrite: "Zevivu는 건강 앱에 아무것도 기록하지 않아요.",
      widget: "연속 기록과 어젯밤 점수.",
    }),
    "zh-Hans": systemTexts({
      microphone: "在床边记录鼾声、咳嗽等声音的次数。声音只留在这台设备上。",
      photos: "将你选择的图片保存到照片。",
      health: "读取你的睡眠数据，并在你需要时读取夜间测量数据，显示在你的账号中。",
      healthWrite: "Zevivu 不会向“健康”写入任何数据。",
      widget: "你的连续睡眠天数和昨晚的得分。",
    }),
    "zh-Hant": systemTexts({
      microphone: "在床邊記錄鼾聲、咳嗽等聲音的次數。聲音只留在這台裝置上。",
      photos: "將你選擇的圖片儲存到照片。",
      health: "讀取你的睡眠資料，並在你需要時讀取夜間測量資料，顯示在你的帳號中。",
      healthWrite: "Zevivu 不會向「健康」寫入任何資料。",
      widget: "你的連續睡眠天數和昨晚的分數。",
    }),
  },
  ios: {
    bundleIdentifier: APPLICATION_ID,
    supportsTablet: true,
    googleServicesFile: usageAnalytics ? process.env.IOS_ANALYTICS_FILE : undefined,
    associatedDomains: webHosts.map((host) => `applinks:${host}`),
    // The wake alarm comes through while notifications are held back for the night.
    entitlements: { "com.apple.developer.usernotifications.time-sensitive": true },
    privacyManifests: { NSPrivacyTracking: false, NSPrivacyCollectedDataTypes: COLLECTED.map(collected) },
    infoPlist: { NSMicrophoneUsageDescription: MICROPHONE_REASON, ITSAppUsesNonExemptEncryption: false },
  },
  android: {
    package: APPLICATION_ID,
    // What was heard at night never leaves in a backup.
    allowBackup: false,
    // A wake alarm rings on the minute.
    permissions: [
      "android.permission.USE_EXACT_ALARM",
      "android.permission.SCHEDULE_EXACT_ALARM",
      ...HEALTH_CONNECT_READS,
    ],
    // Libraries ask for these, for calls that the app doesn't make.
    blockedPermissions: [
      "android.permission.WRITE_SETTINGS",
      "android.permission.SYSTEM_ALERT_WINDOW",
      "com.google.android.gms.permission.AD_ID",
      "android.permission.ACCESS_ADSERVICES_AD_ID",
      "android.permission.ACCESS_ADSERVICES_ATTRIBUTION",
    ],
    intentFilters: webHosts.map((host) => ({
      action: "VIEW",
      autoVerify: true,
      category: ["BROWSABLE", "DEFAULT"],
      data: LINK_PATHS.map((pathPattern) => ({ scheme: "https", host, pathPattern })),
    })),
    // Push notifications need it, too.
    googleServicesFile: process.env.ANDROID_ANALYTICS_FILE,
    adaptiveIcon: {
      foregroundImage: "./assets/brand/adaptive-foreground.png",
      backgroundImage: "./assets/brand/adaptive-background.png",
      monochromeImage: "./assets/brand/adaptive-monochrome.png",
    },
  },
  web: { output: "single", bundler: "metro", favicon: "./assets/brand/favicon.png" },
  plugins: [
    // In a browser a screen's code comes when the screen is opened.
    ["expo-router", { root: "./routes", sitemap: false, asyncRoutes: { web: "production", default: false } }],
    ["expo-splash-screen", { image: "./assets/brand/splash-icon.png", imageWidth: 200, backgroundColor: "#1B1A22" }],
    "expo-localization",
    ["expo-secure-store", { faceIDPermission: false }],
    [
      "expo-notifications",
      {
        icon: "./assets/brand/notification-icon.png",
        color: "#74558E",
        sounds: ["./assets/sounds/alarm.wav"],
      },
    ],
    [
      "expo-media-library",
      // The app adds to the photos and never looks at them.
      { photosPermission: PHOTOS_REASON, savePhotosPermission: PHOTOS_REASON, granularPermissions: [] },
    ],
    [
      "react-native-audio-api",
      {
        iosBackgroundMode: true,
        iosMicrophonePermission: MICROPHONE_REASON,
        androidForegroundService: true,
        androidFSTypes: ["microphone", "mediaPlayback"],
        // Many people swipe all apps away before they sleep; the night goes on.
        androidFSStopWithTask: false,
        androidPermissions: [
          "android.permission.RECORD_AUDIO",
          "android.permission.MODIFY_AUDIO_SETTINGS",
          "android.permission.FOREGROUND_SERVICE",
          "android.permission.FOREGROUND_SERVICE_MICROPHONE",
          "android.permission.FOREGROUND_SERVICE_MEDIA_PLAYBACK",
        ],
        // Codecs for file types that the app doesn't play.
        disableFFmpeg: true,
        disableStaticExternalLibs: true,
      },
    ],
    [
      "expo-widgets",
      {
        bundleIdentifier: `${APPLICATION_ID}.widgets`,
        groupIdentifier: `group.${APPLICATION_ID}`,
        widgets: [
          {
            name: "SleepWidget",
            displayName: "Zevivu",
            description: WIDGET_DESCRIPTION,
            supportedFamilies: ["systemSmall", "systemMedium", "accessoryCircular", "accessoryInline"],
            contentMarginsDisabled: false,
          },
        ],
      },
    ],
    [
      "react-native-android-widget",
      {
        widgets: [
          {
            name: "SleepWidget",
            label: "Zevivu",
            description: WIDGET_DESCRIPTION,
            minWidth: "110dp",
            minHeight: "110dp",
            targetCellWidth: 2,
            targetCellHeight: 2,
            resizeMode: "horizontal|vertical",
            updatePeriodMillis: 1_800_000,
          },
        ],
      },
    ],
    ["expo-sqlite", { useSQLCipher: true }],
    [
      "@kingstinct/react-native-healthkit",
      {
        NSHealthShareUsageDescription: HEALTH_REASON,
        NSHealthUpdateUsageDescription: HEALTH_WRITE_REASON,
        background: false,
      },
    ],
    ["./plugins/privacyLinks", PRIVACY_PAGES],
    "./plugins/closedNotices",
    [
      "expo-build-properties",
      {
        // Health Connect needs Android 8.
        android: { minSdkVersion: 26, usesCleartextTraffic: plainServer },
        // An app without scenes stops at launch when the newest Xcode has built it.
        ios: { enableSceneSupport: true, ...(usageAnalytics && STATIC_FRAMEWORKS) },
      },
    ],
    ...usageAnalyticsPlugins,
  ],
  experiments: { typedRoutes: true, reactCompiler: true },
};

export default config;
