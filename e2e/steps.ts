import { expect, type Page } from "@playwright/test";

import type { StandInServer } from "../server/http";

/** As it stands in the phone's own list of nights. */
export const NIGHT = {
  sessionId: "night-1",
  startedAt: "2026-03-01T22:00:00.000Z",
  endedAt: "2026-03-02T06:00:00.000Z",
  durationMs: 28_800_000,
  sleepMs: 27_000_000,
  captureMode: "microphone",
  eventCounts: { snore: 3, cough: 0, talk: 0, movement: 0, noise: 0, breath_irregular: 0 },
  events: [],
  recovered: false,
  score: 80,
  explanation: "",
};

/** Somebody who has been through the first evening. */
export async function openApp(page: Page, path = "/", stored: Record<string, string> = {}) {
  const known = { "zevivu.launch.seen.v1": "done", "zevivu.buddy": "rudu", ...stored };
  await page.goto("/favicon.ico");
  await page.evaluate((entries) => {
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
  }, known);
  await page.goto(path);
}

export const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
export const login = (page: Page) => button(page, "Continue with Google");

/** Presses what opens the provider's window, and picks somebody there. */
export async function pick(page: Page, press: string, person: string) {
  const opened = page.waitForEvent("popup");
  await button(page, press).click();
  await (await opened).getByRole("link", { name: person }).click();
}

export async function signIn(page: Page, person: string) {
  await pick(page, "Continue with Google", person);
  await expect(login(page)).toBeHidden();
}

export async function signOut(page: Page) {
  await page.goto("/account");
  await button(page, "Sign out").click();
  await expect(login(page)).toBeVisible();
}

export const calls = (server: StandInServer, method: string, path: string) =>
  server.log.filter((call) => call.method === method && call.path.startsWith(path));
