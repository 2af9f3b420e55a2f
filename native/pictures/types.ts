import type { ScrollView } from "react-native";

export type ShareRequest = { message?: string; url?: string };

/** A browser without a share sheet downloads the picture; the text is then still to be offered. */
export type ShareResult = { sheet: true } | { sheet: false; copyText(): Promise<void> };

/** Turns a view into a PNG and lets it leave the app. Each facility is loaded on first use. */
export type Pictures = {
  /** Where to look for what was saved. */
  savedIn: "photos" | "downloads";
  /** Draws all that the view holds, also what is scrolled out of sight, and gives the picture's address. */
  capture(view: ScrollView): Promise<string>;
  /** A dismissed sheet counts as done. */
  share(request: ShareRequest): Promise<ShareResult>;
  /** False when the app may not add to the photos. */
  saveToPhotos(url: string): Promise<boolean>;
  release(url: string): void;
  releaseAll(): void;
  /** Fetches what a browser needs to capture without a network. */
  prefetch?(): Promise<unknown>;
};
