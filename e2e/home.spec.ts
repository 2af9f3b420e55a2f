import { expect, test } from "./harness";
import { button, login, NIGHT, openApp } from "./steps";

const GUEST = { "zevivu.guest.v1": "guest" };

// These journeys set the page's clock themselves.
test.use({ now: null });

test("breathing goes on while the app is away, and its step stays ticked", async ({ page }) => {
  await page.clock.install({ time: new Date("2026-03-02T22:00:00") });
  await openApp(page, "/", GUEST);
  // The plan moves up when the card below it arrives.
  await expect(page.getByText("Start check-in")).toBeVisible();
  const step = page.getByRole("checkbox", { name: /Breathe/ });
  await step.click();
  await expect(page.getByText("Breathe in")).toBeVisible();
  await page.clock.fastForward("05:00");
  await expect(step).toBeChecked();
  await page.reload();
  await expect(step).toBeChecked();
});

test("a language chosen before the sign-in speaks at once and stays", async ({ page }) => {
  await openApp(page);
  await button(page, "Language: English").click();
  await page.getByRole("radio", { name: "日本語" }).click();
  await button(page, "戻る").click();
  await expect(button(page, "Googleで続ける")).toBeVisible();
  await page.reload();
  await expect(button(page, "Googleで続ける")).toBeVisible();
});

test("a guest finds earlier nights and the sign-in under Me", async ({ page }) => {
  await page.clock.setSystemTime("2026-03-04T09:00");
  await openApp(page, "/", { ...GUEST, "zevivu.nights.v1": JSON.stringify([NIGHT]) });
  await page.getByRole("tab", { name: "Me", exact: true }).click();
  // Home lies behind, out of the keyboard's reach.
  const covered = page.getByRole("button", { name: "Start sleep", includeHidden: true });
  await covered.focus();
  await expect(covered).not.toBeFocused();

  await button(page, "Sleep records").click();
  await page.getByRole("button", { name: /Monday, March 2/ }).click();
  await expect(page.getByText("Measured from this night's recording")).toBeVisible();
  for (const from of [/history\/night-1$/, /history$/]) {
    await expect(page).toHaveURL(from);
    await button(page, "Back").click();
  }
  await page.getByRole("button", { name: /Sign in to sync/ }).click();
  await expect(login(page)).toBeVisible();
});
