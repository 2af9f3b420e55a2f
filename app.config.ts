import type { ExpoConfig } from "expo/config";

const MICROPHONE_REASON =
  "Zevivu listens beside your bed to count snores, coughs and other sounds. The sound stays on this phone.";
const PHOTOS_REASON = "Zevivu saves the pictures and highlight videos that you choose to your photos.";
const APPLICATION_ID = "app.zevivu.sleep";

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
    infoPlist: { NSMicrophoneUsageDescription: MICROPHONE_REASON, ITSAppUsesNonExemptEncryption: false },
  },
  android: {
    package: APPLICATION_ID,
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
  ],
  experiments: { typedRoutes: true, reactCompiler: true },
};

export default config;
