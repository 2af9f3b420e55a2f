import { DAY } from "../lib/time/durations";
import { balanceOf, ledgerOf } from "../server/ledger";
import { accountNamed } from "../server/world";
import { expect, test } from "./harness";
import { button, calls, openAs, passTime } from "./steps";

test.use({ seed: "livedIn", now: "2026-03-04T09:00" });

test("the report quest pays once, and Mina erases that night", async ({ page, server, look }) => {
  const mina = accountNamed(server.world, "Mina");
  await openAs(page, server, "Mina", "/quests");
  await expect(button(page, "SUP wallet")).toBeVisible();
  await button(page, "View, View your sleep report").click();
  await expect(page.getByText("+1 SUP").filter({ visible: true })).toBeVisible();
  await look(page, "the toast");

  await button(page, "Remove from leaderboard (night eraser)").click();
  await button(page, "Use").click();
  await button(page, "Got it").click();
  await expect(page.getByText("This night is off the leaderboard. Your report keeps it.")).toBeVisible();
  await look(page, "erased");

  await page.goBack();
  await expect(button(page, "View, View your sleep report")).toBeHidden();
  await button(page, "SUP wallet").click();
  await expect(page.getByLabel(`SUP balance: ${balanceOf(mina).toLocaleString("en")}`)).toBeVisible();
  await expect(page.getByText("You have 0 · 1 left this month")).toBeVisible();
  await button(page, "History").click();
  await expect(page.getByLabel(/^View your sleep report, \+1 SUP, 9:0/)).toHaveCount(1);
  expect(ledgerOf(mina)[0]?.source).toBe("quest_report");
});

test("Mina misses a day, buys one card with a double tap, and fills it", async ({ page, server, look }) => {
  await openAs(page, server, "Mina", "/quests");
  await expect(button(page, "SUP wallet")).toBeVisible();
  await passTime(server, 2 * DAY, page);
  await page.reload();
  const hint = page.getByText("Missed a day? A makeup card keeps your streak.");
  await expect(hint).toBeVisible();
  await look(page, "the hint");
  await hint.click();

  server.fail({ method: "POST", path: "/sup/shop/buy", delayMs: 400 });
  await expect(button(page, "Get for 60 SUP")).toBeEnabled();
  await look(page, "no card yet");
  await button(page, "Get for 60 SUP").dblclick();
  await expect(page.getByText("You have 1 · 0-day streak")).toBeVisible();
  expect(calls(server, "POST", "/sup/shop/buy")).toHaveLength(1);

  await button(page, "Fill Thu, Mar 5").click();
  await button(page, "Use").click();
  await expect(page.getByText("Filled. Your streak is 13 days.")).toBeVisible();
  await button(page, "Got it").click();
  await expect(page.getByRole("radio", { name: "Thu, Mar 5, Filled" })).toBeVisible();
  await look(page, "filled");
  await page.goBack();
  await expect(hint).toBeHidden();
});

test("a guest is asked to sign in, and waits for nothing", async ({ page, server }) => {
  await openAs(page, server, "guest", "/sup");
  for (const path of ["/sup", "/sup-history", "/sup-card/makeup", "/sup-card/erase"]) {
    await page.goto(path);
    await expect(page.getByText("Sign in to earn and spend SUP.")).toBeVisible();
    await expect(page.getByRole("progressbar")).toHaveCount(0);
  }
  expect(calls(server, "GET", "/sup")).toEqual([]);
});
