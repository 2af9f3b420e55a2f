import type { Page } from "@playwright/test";

/** A browser without a window refuses all notifications; this one gives the answer when it is asked. */
export function answerPrompt(page: Page, answer: NotificationPermission) {
  return page.addInitScript((given) => {
    Object.defineProperty(Notification, "permission", { get: () => sessionStorage.getItem("answer") ?? "default" });
    Notification.requestPermission = async () => {
      sessionStorage.setItem("answer", given);
      return given;
    };
  }, answer);
}

export async function notices(page: Page): Promise<string[]> {
  const stored = await page.evaluate(() => localStorage.getItem("browser.notices") ?? "");
  return stored.match(/zevivu\.[\w.-]+/g)?.sort() ?? [];
}
