import type { ExpoConfig } from "expo/config";

const MICROPHONE_REASON =
  "Zevivu listens beside your bed to count snores, coughs and other sounds. The sound stays on this phone.";
const PHOTOS_REASON = "Zevivu saves the pictures and highlight videos that you choose to your photos.";
const WIDGET_DESCRIPTION = "Your sleep streak and last night’s score.";
const APPLICATION_ID = "app.zevivu.sleep";

// Usage analytics bring their own project files and want static frameworks on iOS.
const usageAnalytics = process.env.EXPO_PUBLIC_USAGE_ANALYTICS === "true";
const usageAnalyticsPlugins: NonNullable<ExpoConfig["plugins"]> = usageAnalytics
  ? ["@react-native-firebase/app", ["expo-build-properties", { ios: { useFrameworks: "static" } }]]
  : [];

const config: ExpoConfig = {
  name: "Zevivu",
  slug: "zevivu",
  scheme: "zevivu",
  version: "1.0.0",
  orientation: "default",
  userInterfaceStyle: "automatic",
  icon: "./assets/brand/app-icon.png",
  backgroundColor: "#EDE8F2",
  ios: {
    bundleIdentifier: APPLICATION_ID,
    supportsTablet: true,
    googleServicesFile: usageAnalytics ? process.env.IOS_ANALYTICS_FILE : undefined,
    infoPlist: { NSMicrophoneUsageDescription: MICROPHONE_REASON, ITSAppUsesNonExemptEncryption: false },
  },
  android: {
    package: APPLICATION_ID,
    googleServicesFile: usageAnalytics ? process.env.ANDROID_ANALYTICS_FILE : undefined,
    adaptiveIcon: {
      foregroundImage: "./assets/brand/adaptive-foreground.png",
      backgroundImage: "./assets/brand/adaptive-background.png",
      monochromeImage: "./assets/brand/adaptive-monochrome.png",
    },
  },
  web: { output: "single", bundler: "metro", favicon: "./assets/brand/favicon.png" },
  plugins: [
    // In a browser a screen's code comes when the screen is opened.
    ["expo-router", { root: "./routes", asyncRoutes: { web: "production", default: false } }],
    [
      "expo-splash-screen",
      { image: "./assets/brand/splash-icon.png", imageWidth: 200, backgroundColor: "#1B1A22" },
    ],
    "expo-localization",
    "expo-secure-store",
    ["expo-notifications", { icon: "./assets/brand/notification-icon.png", color: "#74558E" }],
    ["expo-media-library", { photosPermission: PHOTOS_REASON, savePhotosPermission: PHOTOS_REASON }],
    [
      "react-native-audio-api",
      {
        iosBackgroundMode: true,
        iosMicrophonePermission: MICROPHONE_REASON,
        androidForegroundService: true,
        androidFSTypes: ["microphone", "mediaPlayback"],
        androidPermissions: [
          "android.permission.RECORD_AUDIO",
          "android.permission.MODIFY_AUDIO_SETTINGS",
          "android.permission.FOREGROUND_SERVICE",
          "android.permission.FOREGROUND_SERVICE_MICROPHONE",
          "android.permission.FOREGROUND_SERVICE_MEDIA_PLAYBACK",
        ],
        disableFFmpeg: true,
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
    ...usageAnalyticsPlugins,
  ],
  experiments: { typedRoutes: true, reactCompiler: true },
};

export default config;
