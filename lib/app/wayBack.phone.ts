import { savePendingLink } from "@/lib/links/pendingLink";
import { MINAS_DORM } from "@/server/seeds/dorms";
import { settle, texts, visit } from "@/testing/phone/drive";
import { launch } from "@/testing/phone/launch";
import { signInAs } from "@/testing/phone/signInAs";

const DORM = `/dorm/${MINAS_DORM.id}` as const;
const dormLink = () => savePendingLink({ kind: "dorm", code: MINAS_DORM.code, from: null }, "link");

test.each([
  ["a dorm's link", "Mina", "/dorm/join", dormLink],
  ["a dorm's link", "Jonas", "/dorm/join", dormLink],
  ["a notification", "Mina", DORM, () => visit(DORM)],
  ["a notification", "Jonas", "/", () => visit(DORM)],
  ["a tab's address", "Mina", "/challenge", () => visit("/challenge?view=board")],
])("%s that meets Mina's expired sign-in leads %s to %s after the next one", async (_, next, place, arrive) => {
  const { server, pathname } = await launch({ as: "Mina", seed: "livedIn" });
  server.world.tokens.clear();
  await arrive();
  await settle(3_000);
  expect(texts()).toContain("Session expired. Sign in again.");
  await signInAs(server, next);
  await settle(3_000);
  expect(pathname()).toBe(place);
});
