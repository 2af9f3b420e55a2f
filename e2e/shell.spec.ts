import { expect, test } from "./harness";
import { button, calls, leaveAndReturn, login, NIGHT, openApp, openAs, signIn } from "./steps";

test.use({ seed: "twoPeople" });

test("a friend's link leads through the sign-in to the invite, and its code goes along", async ({ page, server }) => {
  await openApp(page, "/i/ABCD2345");
  await signIn(page, "Mina");
  await expect(page).toHaveURL(/\/invite$/);
  expect(calls(server, "POST", "/auth/google/start")[0]?.body).toMatchObject({ inviteCode: "ABCD2345" });
});

test("what waits on the phone goes up after a sign-in, the profile first, also past a failing server", async ({
  page,
  server,
}) => {
  server.fail({ method: "PUT", path: "/nights", status: 500, times: 1 });
  await openApp(page, "/", { "zevivu.nights.v1": JSON.stringify([NIGHT]) });
  await signIn(page, "Mina");
  await expect.poll(() => calls(server, "PUT", "/nights").map(({ status }) => status)).toEqual([500, 200]);
  const uploads = server.log.filter(({ method, path }) => method !== "GET" && ["/me", "/nights"].includes(path));
  expect(uploads.map(({ path }) => path)).toEqual(["/me", "/nights", "/me", "/nights"]);
  const mina = [...server.world.accounts.values()].find(({ displayName }) => displayName === "Mina");
  expect([...(mina?.nights.keys() ?? [])]).toEqual([NIGHT.sessionId]);
});

test("a version that the server no longer takes is covered until it does again", async ({ page, server }) => {
  await openApp(page);
  await expect(login(page)).toBeVisible();
  server.world.minimumVersion = "99.0.0";
  await leaveAndReturn(page);
  await expect(button(page, "Update now")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(button(page, "Update now")).toBeVisible();
  server.world.minimumVersion = "1.0.0";
  await leaveAndReturn(page);
  await expect(button(page, "Update now")).toBeHidden();
});

test("home's first tour makes way for the update, and goes on after it", async ({ page, server }) => {
  await openApp(page, "/", { "zevivu.guest.v1": "guest" }, { prompts: true });
  await button(page, "Next").press("Enter");
  await expect(page.getByText("2/7")).toBeVisible();
  server.world.minimumVersion = "99.0.0";
  await leaveAndReturn(page);
  await expect(button(page, "Update now")).toBeVisible();
  await expect(page.getByText("2/7")).toBeHidden();
  server.world.minimumVersion = "1.0.0";
  await leaveAndReturn(page);
  await expect(page.getByText("2/7")).toBeVisible();
});

test("a feature that the server switches off closes its screens", async ({ page, server }) => {
  await openApp(page);
  await button(page, "Continue as guest").click();
  await page.waitForURL("/");
  await page.goto("/dorm/create");
  await expect(page.getByText("Create a dorm")).toBeVisible();
  server.world.features = { dorms: false };
  await leaveAndReturn(page);
  await expect(page).not.toHaveURL(/dorm/);
});

test("the first screen comes up whole, not its frame alone", async ({ page, server }) => {
  await openAs(page, server, "guest");
  await expect(button(page, "Start sleep").first()).toBeVisible();
  await page.reload({ waitUntil: "commit" });
  const first = await page.waitForFunction(() => {
    const text = document.body?.innerText ?? "";
    return text.includes("Challenge") && text;
  });
  expect(await first.jsonValue()).toContain("Start sleep");
});

test("a screen whose code was lost on the way opens after another try", async ({ page }) => {
  // Until the screen says so: the app fetches this code ahead, too.
  const code = /\/sleep-\w+\.js/;
  await page.route(code, (route) => route.abort());
  await openApp(page, "/", { "zevivu.guest.v1": "guest" });
  await button(page, "Start sleep").first().click();
  await expect(button(page, "Try again")).toBeVisible();
  await page.unroute(code);
  await button(page, "Try again").click();
  await button(page, "Start sleep").first().click();
  await expect(page).toHaveURL(/\/sleep$/);
});

test("the browser's tab is called after the screen in front, in the language of the app", async ({ page, server }) => {
  await openAs(page, server, "guest", "/profile");
  await expect(page).toHaveTitle("Me · Zevivu");
  await page.getByRole("button", { name: "More", exact: true }).click();
  await expect(page).toHaveTitle("More · Zevivu");
  await page.goBack();
  await expect(page).toHaveTitle("Me · Zevivu");
  await button(page, "Settings").click();
  await page.getByRole("button", { name: /^Language/ }).click();
  await page.getByRole("radio", { name: "日本語" }).click();
  await expect(page).toHaveTitle("言語 · Zevivu");
  await page.goBack();
  await expect(page).toHaveTitle("設定 · Zevivu");

  const devTools = await page.context().newCDPSession(page);
  const { entries } = await devTools.send("Page.getNavigationHistory");
  expect(entries.slice(-3).map(({ title }) => title)).toEqual(["Me · Zevivu", "設定 · Zevivu", "言語 · Zevivu"]);
});
