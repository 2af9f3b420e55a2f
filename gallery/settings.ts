import { type Locale, SUPPORTED_LOCALES } from "@/i18n/locale";

/** What the page shows; it stands in the address, so that a view can be sent, reloaded and photographed. */
export type Settings = {
  /** The one section to show; without it the page shows them all. */
  section?: string;
  appearance: "light" | "dark";
  motion: "full" | "reduced";
  language: Locale;
};

function readAddress(): Settings {
  const address = new URLSearchParams(window.location.search);
  return {
    section: address.get("section") ?? undefined,
    appearance: address.get("appearance") === "dark" ? "dark" : "light",
    motion: address.get("motion") === "reduced" ? "reduced" : "full",
    language: SUPPORTED_LOCALES.find((locale) => locale === address.get("language")) ?? "en",
  };
}

export const settings = readAddress();

/** The address of this page with some of its settings changed. */
export function addressWith(changes: Partial<Settings>): string {
  const entries = Object.entries({ ...settings, ...changes }).filter(([, value]) => value !== undefined);
  return `?${new URLSearchParams(entries)}`;
}

// Some libraries read the device's setting once, as they load: this module must load before them.
if (settings.motion === "reduced") {
  const matchMedia = window.matchMedia.bind(window);
  window.matchMedia = (query) => matchMedia(query.includes("prefers-reduced-motion") ? "all" : query);
}
