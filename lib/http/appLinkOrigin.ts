import { Platform } from "react-native";

/** The product's own web address. In a browser the page knows it. */
export const APP_LINK_ORIGIN =
  process.env.EXPO_PUBLIC_WEB_ORIGIN || (Platform.OS === "web" ? globalThis.location.origin : "https://zevivu.example");
