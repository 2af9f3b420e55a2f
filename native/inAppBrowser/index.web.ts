import type { OpenInAppBrowser } from "./types";

export const openInAppBrowser: OpenInAppBrowser = (address) => {
  // Left as it is, "https:/invite" would be read as a path of this site.
  const { href } = new URL(address);
  // With a handle on this window, the page could replace the app with one of its own.
  window.open(href, "_blank", "noopener,noreferrer");
};
