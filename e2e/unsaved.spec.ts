import type { Page } from "@playwright/test";

import type { StandInServer } from "../server/http";
import { expect, test } from "./harness";
import { answer, button, calls, leaveAndReturn, openAs, signIn, text } from "./steps";

test.use({ seed: "twoPeople" });

const nameField = (page: Page) => page.getByLabel("Your own name (optional)");
const tab = (page: Page, name: string) => page.getByRole("tab", { name }).click();

/** The server no longer knows anybody's sign-in, and the app hears of it on its way back. */
async function loseSignIn(page: Page, server: StandInServer) {
  server.world.tokens.clear();
  await leaveAndReturn(page);
  await expect(page.getByText("Session expired. Sign in again.")).toBeVisible();
}

test("a recipe outlives the sign-in under which it was written, for its writer alone", async ({
  page,
  server,
  look,
}) => {
  await openAs(page, server, "Mina", "/recipe-editor");
  await tab(page, "Form");
  await nameField(page).fill("Soft landing");
  server.world.tokens.clear();
  await button(page, "Share to the community").click();
  await expect(page.getByText("Session expired. Sign in again.")).toBeVisible();
  await look(page, "the way back in");

  await signIn(page, "Jonas");
  await expect(page).toHaveURL(/\/$/);
  await page.getByRole("tab", { name: /recipes/i }).click();
  await button(page, "Make a recipe").click();
  await tab(page, "Form");
  await expect(nameField(page)).toHaveValue("");
  await loseSignIn(page, server);

  await signIn(page, "Mina");
  await page.getByRole("tab", { name: /recipes/i }).click();
  await button(page, "Make a recipe").click();
  await expect(nameField(page)).toHaveValue("Soft landing");
  await loseSignIn(page, server);
  await signIn(page, "Mina");
  await expect(nameField(page)).toHaveValue("Soft landing");
  await button(page, "Share to the community").click();
  await expect.poll(() => calls(server, "POST", "/recipes").length).toBe(2);
});

type Form = { path: string; write(page: Page): Promise<unknown>; found(page: Page): Promise<unknown> };
const FORMS: Form[] = [
  {
    path: "/bedtime-reminder",
    async write(page) {
      await tab(page, "Form");
      await page.getByRole("button", { name: /Add from the template/ }).click();
      await page.getByRole("button", { name: /^\+ .*shower/i }).click();
    },
    found: (page) => expect(text(page, /shower/i)).toBeVisible(),
  },
  {
    path: "/life-plan",
    write: (page) => answer(page, "Slow to fall asleep", "Build muscle", "+2 kg", "Female", "Plan my day"),
    found: (page) => expect(button(page, "📌 Save as my plan")).toBeVisible(),
  },
  {
    path: "/dorm/create",
    write: (page) => page.getByRole("radio").nth(2).click(),
    found: (page) => expect(page.getByRole("radio").nth(2)).toBeChecked(),
  },
  {
    path: "/account",
    write: (page) => page.getByLabel("Nickname").fill("Luna"),
    found: (page) => expect(page.getByLabel("Nickname")).toHaveValue("Luna"),
  },
];

test("other forms wait for their writer's next sign-in, too", async ({ page, server, look }) => {
  await openAs(page, server, "Mina");
  for (const { path, write, found } of FORMS) {
    await page.goto(path);
    await write(page);
    await loseSignIn(page, server);
    await signIn(page, "Mina");
    await found(page);
    await look(page, path);
  }
});
