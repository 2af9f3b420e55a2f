import { expect, type Page } from "@playwright/test";

import { SHARE_ADDRESS } from "../lib/share/shareSite";
import { savedPicture } from "./savedPicture";
import { answer, button, text } from "./steps";

/** From the check-in's first question to its end. */
export async function answerCheckIn(page: Page) {
  await button(page, "4 out of 5").click();
  for (let question = 0; question < 4; question += 1) {
    await button(page, "Next").click();
    await page.locator("[role=heading][aria-live] + div").getByRole("button").first().click();
  }
  await button(page, "Done").click();
}

/** From "My plan" through the chat to a day that isn't saved yet. */
export async function planDay(page: Page) {
  await page.getByRole("button", { name: "Let AI plan your day" }).click();
  await answer(page, "Slow to fall asleep", "Build muscle", "+2 kg", "Female", "Plan my day");
}

/** From the dorm view of somebody who has none; gives the link that invites. */
export async function foundDorm(page: Page): Promise<string> {
  await button(page, "New dorm").click();
  await page.getByRole("radio", { name: "Night Owl Rehab" }).click();
  await button(page, "Create and invite").click();
  await button(page, "Share link").click();
  return /http\S+\/d\/\S+/.exec(await text(page, /Join my Zevivu Dorm/).innerText())?.[0] ?? "";
}

export const recipeCard = (page: Page, title: string) => page.getByRole("button", { name: new RegExp(`^${title},`) });

/** Starts a recipe's test in place of a saved plan. */
export async function tryRecipe(page: Page, title: string) {
  await page.goto("/community");
  await recipeCard(page, title).click();
  await button(page, "🧪 Try it for 7 nights").click();
  await answer(page, "Use it");
  await expect(page.getByText("7-night test · night 1 of 7")).toBeVisible();
}

export async function reportOnRecipe(page: Page) {
  await page.getByRole("radio", { name: "Great" }).click();
  await page.getByRole("checkbox", { name: "Fell asleep faster" }).click();
  await button(page, "Post").click();
  await expect(page.getByText("Thanks. Your line helps others choose.")).toBeVisible();
}

/** Saves the long image of a share screen, whole down to its QR code. */
export async function saveImage(page: Page, name: string) {
  const picture = await savedPicture(page, name, () => button(page, "Save").click());
  expect(picture.qr).toBe(SHARE_ADDRESS);
  await button(page, "Got it").click();
  return picture;
}
