import { AppState } from "react-native";

/** Long enough for the rest of the app to have heard of its return. */
const SETTLE_MS = 300;

/** The system's permission screen sends the app to the background, and its answer may arrive before the app is back. */
export async function backInFront(): Promise<void> {
  if (AppState.currentState !== "active") {
    await new Promise<void>((resolve) => {
      const listener = AppState.addEventListener("change", (state) => {
        if (state !== "active") return;
        listener.remove();
        resolve();
      });
    });
  }
  await new Promise((resolve) => setTimeout(resolve, SETTLE_MS));
}
