import * as Application from "expo-application";
import Constants from "expo-constants";
import * as Device from "expo-device";
import { Platform } from "react-native";

export type DeviceInfo = {
  /** A phone or tablet in someone's hand: neither an emulator nor a browser. */
  physical: boolean;
  model: string | null;
  osName: string | null;
  osVersion: string | null;
  appVersion: string | null;
  appBuild: string | null;
  applicationId: string | null;
};

export const device: DeviceInfo = {
  physical: Platform.OS !== "web" && Device.isDevice,
  model: Device.modelName,
  osName: Device.osName,
  osVersion: Device.osVersion,
  // A browser runs the version that the page was built as.
  appVersion: Application.nativeApplicationVersion ?? Constants.expoConfig?.version ?? null,
  appBuild: Application.nativeBuildVersion,
  applicationId: Application.applicationId,
};
