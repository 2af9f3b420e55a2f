import * as WebBrowser from "expo-web-browser";

import type { OpenInAppBrowser } from "./types";

export const openInAppBrowser: OpenInAppBrowser = (address) => {
  const presentationStyle = WebBrowser.WebBrowserPresentationStyle.AUTOMATIC;
  // The system reads odd addresses its own way: it gets the one that was checked, written out in full.
  WebBrowser.openBrowserAsync(new URL(address).href, { presentationStyle }).catch(() => undefined);
};
