// What stands in for native code. A library that needs more than a few lines has a file in mocks/.
import { AppState, NativeModules } from "react-native";

type UIRuntime = typeof import("./uiRuntime");

// The app lives from one test of a file to the next; `launch` closes the one before.
process.env.RNTL_SKIP_AUTO_CLEANUP = "true";
AppState.currentState = "active";
Object.defineProperty(NativeModules, "NotifeeApiModule", {
  get: () => jest.requireActual("./mocks/notifications").alarmModule,
});

// It would replace Reanimated by a mock that runs no worklet.
jest.mock("expo-router/build/testing-library/mocks", () => ({}));
// The preset passes for Expo Go, which this app never runs in.
jest.mock("expo/src/environment/ExpoGo", () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}));

jest.mock("react-native-reanimated", () =>
  jest
    .requireActual<UIRuntime>("./uiRuntime")
    .withUIRuntime("react-native-reanimated", [
      "useAnimatedProps",
      "useAnimatedReaction",
      "useAnimatedStyle",
      "useDerivedValue",
      "useFrameCallback",
      "withDecay",
      "withSpring",
      "withTiming",
    ]),
);
jest.mock("react-native-worklets", () => {
  const { withUIRuntime, workerRuntimes } = jest.requireActual<UIRuntime>("./uiRuntime");
  return { ...withUIRuntime("react-native-worklets", ["scheduleOnUI"]), ...workerRuntimes };
});

jest.mock("@react-native-async-storage/async-storage", () =>
  jest.requireActual("@react-native-async-storage/async-storage/jest/async-storage-mock"),
);
jest.mock("expo-crypto", () => ({
  ...jest.requireActual("expo-crypto"),
  randomUUID: jest.requireActual("node:crypto").randomUUID,
}));
jest.mock("expo-network", () => ({
  getNetworkStateAsync: async () => ({ isConnected: true }),
  addNetworkStateListener: () => ({ remove() {} }),
}));
jest.mock("expo-notifications", () => jest.requireActual("./mocks/notifications").notifications);
jest.mock("expo-secure-store", () => jest.requireActual("./mocks/secureStore").secureStore);
jest.mock("expo-sqlite", () => jest.requireActual("./mocks/health").sqlite);
jest.mock("@kingstinct/react-native-healthkit", () => jest.requireActual("./mocks/health").healthKit);
jest.mock("react-native-health-connect", () => jest.requireActual("./mocks/health").healthConnect);
jest.mock("expo-widgets", () => ({ createWidget: () => ({ updateTimeline() {} }) }));
jest.mock("react-native-audio-api", () => jest.requireActual("./mocks/audio").audio);
jest.mock("react-native-device-info", () =>
  jest.requireActual("react-native-device-info/jest/react-native-device-info-mock"),
);
jest.mock(
  "react-native-safe-area-context",
  () => jest.requireActual("react-native-safe-area-context/jest/mock").default,
);
jest.mock("react-native-permissions", () => ({ canScheduleExactAlarms: jest.fn(async () => true) }));
jest.mock("@/native/pictures", () => ({
  pictures: {
    savedIn: "photos",
    capture: jest.fn(async () => "file:///picture.png"),
    share: jest.fn(async () => ({ sheet: true })),
    saveToPhotos: jest.fn(async () => true),
    release() {},
    releaseAll() {},
  },
}));
