import { Platform } from "react-native";

/** A browser shows an app no page of the system's settings. */
export const HAS_SYSTEM_SETTINGS = Platform.OS !== "web";
