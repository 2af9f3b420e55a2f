import * as WebBrowser from "expo-web-browser";

import type { OpenInAppBrowser } from "./types";

export const openInAppBrowser: OpenInAppBrowser = (address) => {
  const presentationStyle = WebBrowser.WebBrowserPresentationStyle.AUTOMATIC;
  WebBrowser.openBrowserAsync(address, { presentationStyle }).catch(() => undefined);
};
