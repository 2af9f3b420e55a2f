import { EVENING } from "@/testing/evening";
import { nightsUntil } from "@/testing/sampleNights";
import { expect, test } from "./harness";
import { button, openApp } from "./steps";

const nights = nightsUntil(new Date(EVENING), ["snoring", "good", "watch"]);
const stored = { "zevivu.guest.v1": "guest", "zevivu.nights.v1": JSON.stringify(nights) };

test("the report of a night leads to the companion, who answers, and back", async ({ page }) => {
  await openApp(page, `/history/${nights[0]?.sessionId}`, stored);
  await expect(page.getByRole("img", { name: "77", exact: true })).toBeVisible();
  await button(page, "Show all 6 cards").click();
  await expect(page.getByText("42 min", { exact: true })).toBeVisible();

  await button(page, "Ask Rudu").click();
  await expect(page).toHaveURL(/\/history\/ai\/snoring-/);
  await button(page, "Is my snoring a concern?").click();
  await expect(page.getByText(/^The longest snoring spell was at/).first()).toBeVisible();
  await expect(button(page, "Is my snoring a concern?")).toBeHidden();

  await button(page, "Back").last().click();
  await expect(page).toHaveURL(/\/history\/snoring-/);
  await expect(page.getByRole("img", { name: "77", exact: true })).toBeVisible();
});

test("a link to a night that is gone says so, and leads on to the history", async ({ page }) => {
  await openApp(page, "/history/gone", stored);
  await expect(page.getByText("This night is not on the phone anymore.")).toBeVisible();
  await button(page, "Back").click();
  await expect(page).toHaveURL(/\/history$/);
});
