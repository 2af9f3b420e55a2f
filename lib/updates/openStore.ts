import * as Linking from "expo-linking";
import { Platform } from "react-native";

import { getAndroidUpdateSource } from "@/lib/http/installSource";
import { device } from "@/native/device";

import { fetchAndroidRelease } from "./androidRelease";

const ANDROID_STORE_URL = `market://details?id=${device.applicationId}`;
const ANDROID_STORE_WEB_URL = `https://play.google.com/store/apps/details?id=${device.applicationId}`;
const IOS_STORE_URL = process.env.EXPO_PUBLIC_IOS_STORE_URL ?? "";

/** Leads to where this copy of the app came from; fails when nothing opens. */
export async function openStore(): Promise<void> {
  if (Platform.OS === "web") {
    // A page is updated by loading it again.
    globalThis.location.reload();
    return;
  }
  if (Platform.OS === "ios") {
    await Linking.openURL(IOS_STORE_URL);
    return;
  }
  const release = (await getAndroidUpdateSource()) === "direct" ? await fetchAndroidRelease() : null;
  if (release) await Linking.openURL(release.downloadUrl);
  else await Linking.openURL(ANDROID_STORE_URL).catch(() => Linking.openURL(ANDROID_STORE_WEB_URL));
}
