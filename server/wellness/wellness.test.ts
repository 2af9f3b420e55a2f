/*
 * Runs the import and view routes together through a test server whose clock starts at 09:00. Each
 * person joins with a public connection and one accepted batch, and the tests then send, pause or
 * disconnect and look at what the views answer.
 */
import { randomUUID } from "node:crypto";

import type { SleepEpisode } from "@/lib/health/episodes";
import type { HealthConnection, SleepRecord } from "@/lib/health/records";
import { at, sample, session, sourceNamed } from "@/testing/sleepRecords";
import { testServer } from "@/testing/testServer";

import { addAccount } from "../world";

function setUp() {
  const { world, ask } = testServer(undefined, at("09:00"));
  async function join(displayName: string, records: SleepRecord[]) {
    const account = addAccount(world, { displayName });
    const consent = { provider: "healthkit", libraryId: "phone", consentVersion: "sleep-sync-v1", cloudSync: true };
    const { connection } = await ask<{ connection: HealthConnection }>(account, "POST /wellness/connections", {
      ...consent,
      publicParticipation: true,
    });
    // Each call makes a fresh batch id, so no send counts as a repeat. The sender can differ from
    // the connection's owner.
    const send = (sequence: number, sender = account) =>
      ask(sender, "POST /wellness/imports", {
        version: 1,
        connectionId: connection.id,
        generation: 1,
        sequence,
        batchId: randomUUID(),
        records,
        deletedIds: [],
      });
    const change = (body: object) => ask(account, `PATCH /wellness/connections/${connection.id}`, body);
    // Uses up sequence 1, so the next batch in order is 2.
    await send(1);
    return { account, send, change };
  }
  return { ask, join };
}

test("batches are taken in order, from their owner, and only while the connection runs", async () => {
  const { ask, join } = setUp();
  const [ada, bo] = [await join("Ada", [session("a")]), await join("Bo", [])];
  // A refused batch does not move the count, so 2 is still the next number in the lines below, and
  // those refusals come from the owner and the status.
  expect(await ada.send(3)).toMatchObject({ status: 409 });
  expect(await ada.send(2, bo.account)).toMatchObject({ status: 403 });
  await ada.change({ status: "paused" });
  expect(await ada.send(2)).toMatchObject({ code: "health_consent_required" });

  // Pausing stops imports but not reading.
  const { episodes } = await ask<{ episodes: SleepEpisode[] }>(ada.account, "GET /wellness/sleep?days=7");
  const report = `GET /wellness/sleep/report?id=${episodes[0]?.id}&days=7`;
  expect(await ask(ada.account, report)).toHaveProperty("report");
  expect(await ask(bo.account, report)).toMatchObject({ code: "health_report_not_found" });
});

test("the board counts measured days, shares ranks, and shows badges only with leave", async () => {
  const { ask, join } = setUp();
  const ring = { source: sourceNamed("com.ouraring.oura") };
  const earlier = { start: "2024-03-07T23:00:00Z", end: "2024-03-08T07:00:00Z" };
  // The night and the nap fall on one recording date, so Ada has 1 day.
  const ada = await join("Ada", [
    session("night", ring),
    session("nap", { ...ring, start: at("08:00"), end: at("08:30") }),
    sample("in_bed", "22:45", "07:05", "iphone"),
  ]);
  // Bo's second night was entered by hand and doesn't count, which leaves him level with Ada.
  await join("Bo", [session("night"), session("typed", { ...earlier, recordingMethod: "manual" })]);
  const cy = await join("Cy", [session("night"), session("earlier", earlier)]);
  await ada.change({ showDeviceBadge: true });
  const board = () => ask(ada.account, "GET /wellness/leaderboard?days=7");
  expect((await board()).rows).toMatchObject([
    { displayName: "Cy", rank: 1, days: 2 },
    { displayName: "Ada", rank: 2, days: 1, deviceBadges: ["oura"] },
    { displayName: "Bo", rank: 2, days: 1, deviceBadges: [] },
  ]);
  // Disconnecting clears publicParticipation, so Cy has 0 days and the row goes.
  await cy.change({ status: "disconnected" });
  expect((await board()).rows).toHaveLength(2);
});
