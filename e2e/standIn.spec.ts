import http from "node:http";

import { DAY } from "../lib/time/durations";
import { expect, test } from "./harness";

function statusOf(url: string, options: http.RequestOptions): Promise<number | undefined> {
  return new Promise((resolve, reject) => {
    const request = http.request(url, options, (reply) => resolve(reply.resume().statusCode));
    request.on("error", reject).end();
  });
}

test("a request that can't be read is refused, and the server lives on", async ({ server }) => {
  const unreadable = [
    { path: "//" },
    { path: "/%E0%A4%A" },
    { path: "/api/auth/attempts/%E0%A4%A" },
    { headers: { host: "a b" } },
  ];
  for (const options of unreadable) expect(await statusOf(server.url, options)).toBe(400);
  expect(await statusOf(server.url, { path: "/api/features" })).toBe(200);
});

test("the server's page moves the clock, and no other site can use it", async ({ page, request, server }) => {
  const foreign = { headers: { origin: "https://example.com" }, form: { by: DAY } };
  expect((await request.post("/api/desk/clock", foreign)).status()).toBe(403);
  expect((await request.get(`/api/desk/clock?by=${DAY}`)).status()).toBe(404);
  expect((await request.get("/api/desk")).headers()).not.toHaveProperty("access-control-allow-origin");

  await page.goto("/api/desk");
  const tomorrow = server.world.clockAheadMs + DAY;
  await page.getByRole("button", { name: "+ 1 day" }).click();
  await expect.poll(() => server.world.clockAheadMs).toBe(tomorrow);
});
