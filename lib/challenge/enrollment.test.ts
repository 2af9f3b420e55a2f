/*
 * Covers how a stored challenge is read, reconciled with the server's attempts, handed from guest
 * to account, and joined. Parsing and reconciling are tested as plain functions. The other tests
 * go through the key-value store and look at what is left under its keys. They share that store,
 * so it is emptied before each test.
 */
import { deviceTimeZone } from "@/lib/time/dayKeys";
import { keyValueStore } from "@/native/keyValueStore";

import { enrollStoredChallenge, loadStoredChallenge, restoreStoredChallenge } from "./enrollment";
import { currentEnrollment, parseStoredChallenge, reconcileChallenge } from "./storedChallenge";
import type { ChallengeAttempt, ChallengeEnrollment, StoredChallenge } from "./types";

/**
 * These keys repeat the stored names on purpose: a renamed key in the code would lose existing
 * records, and fails here.
 */
const OWNERSHIP = "zevivu.local-ownership.v1";
const LEGACY = "zevivu.challenge";
const LEGACY_OWNER = "zevivu.challenge.legacy-owner.v1";
const keyOf = (identity: string) => `zevivu.challenge.v2.${identity}`;
/**
 * Stands for a caller that still wants the result, since it doesn't throw.
 */
const still = () => undefined;

/**
 * An attempt is told apart by its June day, so on(3) started before on(5). The fixed zone keeps
 * results independent of the device's.
 */
const on = (day: number, days: 7 | 14 | 21 = 7): ChallengeEnrollment => ({
  days,
  startedAt: `2025-06-${String(day).padStart(2, "0")}T20:00:00.000Z`,
  timeZone: "Asia/Tokyo",
});
const stored = (current: ChallengeEnrollment, history: ChallengeEnrollment[] = []): StoredChallenge => ({
  ...current,
  history,
});
/**
 * Open and unfinished unless the change says otherwise.
 */
const attempt = (enrollment: ChallengeEnrollment, change: Partial<ChallengeAttempt> = {}): ChallengeAttempt => ({
  ...enrollment,
  closedAt: null,
  completed: false,
  eligible: false,
  ...change,
});
const closed = { closedAt: "2025-06-30T00:00:00.000Z" };

beforeEach(async () => {
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys());
  // Forgets earlier calls, which the test counting writes depends on.
  jest.clearAllMocks();
});

// A bare number is the old format and has no start, so the device's zone fills in. A start that is
// too early becomes null while the length is kept, and bad history entries drop out singly without
// spoiling the record.
test.each<[name: string, text: string | null, challenge: StoredChallenge | null]>([
  ["nothing", null, null],
  ["a bare length", "14", { days: 14, startedAt: null, timeZone: deviceTimeZone(), history: [] }],
  [
    "a start before there were challenges",
    JSON.stringify(stored({ ...on(1), startedAt: "2019-12-31T23:59:59Z" })),
    { ...on(1), startedAt: null, history: [] },
  ],
  [
    "a history with entries that can't be right",
    JSON.stringify({ ...on(9), history: [on(1), { ...on(2), days: 10 }, { ...on(3), timeZone: "Nowhere" }, null] }),
    stored(on(9), [on(1)]),
  ],
])("reads %s", (_name, text, challenge) => {
  expect(parseStoredChallenge(text)).toEqual(challenge);
});

// The text "null" is refused, whereas a null value means that nothing is stored. "10" is valid
// JSON but no challenge length.
test.each(["{", "10", "{}", "null"])("refuses %s", (text) => {
  expect(() => parseStoredChallenge(text)).toThrow();
});

// The latest open attempt runs, whichever side knows it, and earlier ones go into the history. The
// last row has one instant written in two forms: it must stay a single entry, in the server's
// form.
test.each<[name: string, local: StoredChallenge | null, cloud: ChallengeAttempt[], result: StoredChallenge | null]>([
  ["knows of nothing", null, [], null],
  ["finds the attempt of another phone", null, [attempt(on(3)), attempt(on(1), closed)], stored(on(3), [on(1)])],
  ["agrees", stored(on(3), [on(1)]), [attempt(on(3))], stored(on(3), [on(1)])],
  ["lets the later attempt run", stored(on(3)), [attempt(on(5, 14))], stored(on(5, 14), [on(3)])],
  ["keeps what was joined here since", stored(on(5)), [attempt(on(3))], stored(on(5), [on(3)])],
  ["never runs a closed attempt", stored(on(3)), [attempt(on(5), closed)], stored(on(3))],
  ["finds a start that an old record lacks", { ...stored(on(3)), startedAt: null }, [attempt(on(3))], stored(on(3))],
  [
    "leaves out an attempt without a usable zone",
    stored(on(5)),
    [attempt({ ...on(3), timeZone: "Nowhere/Atall" })],
    stored(on(5)),
  ],
  [
    "knows an instant in another form",
    stored(on(9), [on(3)]),
    [attempt({ ...on(3), startedAt: "2025-06-03T20:00:00Z" }, closed)],
    stored(on(9), [{ ...on(3), startedAt: "2025-06-03T20:00:00Z" }]),
  ],
])("reconciling with the server %s", (_name, local, attempts, result) => {
  expect(reconcileChallenge(local, { attempts, claimed: [] })).toEqual(result);
});

describe("a guest's attempt, taken into an account,", () => {
  // Fixes now at 10 June, so that a 14-day attempt from 3 June still runs while a 7-day one from
  // 20 May is over. Time still advances, so waiting code doesn't hang.
  beforeEach(() => jest.useFakeTimers({ now: new Date("2025-06-10T12:00:00Z"), advanceTimers: true }));
  afterEach(() => jest.useRealTimers());

  test.each<[name: string, cloud: ChallengeAttempt, result: StoredChallenge]>([
    ["yields to one that still runs", attempt(on(3, 14)), stored(on(3, 14), [on(1)])],
    ["follows one that is done", attempt(on(3), { completed: true }), stored(on(9), [on(1), on(3)])],
    [
      "follows one whose days are over",
      attempt({ ...on(1), startedAt: "2025-05-20T20:00:00.000Z" }),
      stored(on(9), [{ ...on(1), startedAt: "2025-05-20T20:00:00.000Z" }, on(1)]),
    ],
  ])("%s", (_name, own, result) => {
    // The guest flag changes the outcome: an account's running attempt wins although the guest's
    // began later, and the guest's isn't kept in the history. The expected records have no flag,
    // so reconciling must drop it too.
    const taken: StoredChallenge = { ...stored(on(9), [on(1)]), fromGuest: true };
    expect(reconcileChallenge(taken, { attempts: [own], claimed: [] })).toEqual(result);
  });
});

test("a record that can't be read is set aside, and the server's attempt takes its place", async () => {
  await keyValueStore.setItem(keyOf("ada"), "{broken");
  expect(await loadStoredChallenge("ada", still)).toBeNull();
  expect(await restoreStoredChallenge("ada", { attempts: [attempt(on(3))], claimed: [] }, still)).toEqual(
    stored(on(3)),
  );
  // The copy's key only begins with the original key, so it is looked up by prefix. The broken
  // text must survive there unchanged.
  const aside = (await keyValueStore.getAllKeys()).filter((key) => key.startsWith(`${keyOf("ada")}.corrupt.`));
  expect(await keyValueStore.getItem(aside[0] ?? "")).toBe("{broken");
});

test("writes only what reconciling changed", async () => {
  await keyValueStore.setItem(keyOf("ada"), JSON.stringify(stored(on(3))));
  // The setup above wrote to the store itself, and that call would fail the check below.
  jest.clearAllMocks();
  await restoreStoredChallenge("ada", { attempts: [attempt(on(3))], claimed: [] }, still);
  expect(keyValueStore.setItem).not.toHaveBeenCalled();
  await restoreStoredChallenge("ada", { attempts: [attempt(on(4))], claimed: [] }, still);
  expect(await loadStoredChallenge("ada", still)).toEqual(stored(on(4), [on(3)]));
});

describe("what was on the device before", () => {
  // Names the owner of the device's profile, which loading consults before handing over what a
  // guest left.
  const profileOf = (profile: string) => keyValueStore.setItem(OWNERSHIP, JSON.stringify({ profile, nights: {} }));

  test("a guest's challenge goes to the first account, and to no second one", async () => {
    const { challenge } = await enrollStoredChallenge(null, 7, false, still);
    expect(await loadStoredChallenge(null, still)).toEqual(challenge);
    // Taking over also records "ada" as the owner of what was left, which is why bob gets nothing
    // next. The flag stays until the record has been reconciled with the server, even against an
    // empty list.
    expect(await loadStoredChallenge("ada", still)).toEqual({ ...challenge, fromGuest: true });
    expect(await loadStoredChallenge("bob", still)).toBeNull();
    await restoreStoredChallenge("ada", { attempts: [], claimed: [] }, still);
    expect(await loadStoredChallenge("ada", still)).toEqual(challenge);
  });

  test("somebody who signs in again takes along what they joined as a guest", async () => {
    // Finds nothing, but notes "guest" as the one the old record was left for. From then on the
    // profile's owner decides, so bob is refused and ada isn't.
    expect(await loadStoredChallenge("ada", still)).toBeNull();
    await profileOf("ada");
    const { challenge } = await enrollStoredChallenge(null, 7, false, still);
    expect(await loadStoredChallenge("bob", still)).toBeNull();
    expect(await loadStoredChallenge("ada", still)).toMatchObject(challenge);
  });

  test("an old version's record belongs to the profile's owner", async () => {
    await keyValueStore.setItem(LEGACY, "14");
    await profileOf("ada");
    expect(await loadStoredChallenge("bob", still)).toBeNull();
    // Bob's refused load has already fixed the owner, taken from the profile.
    expect(await keyValueStore.getItem(LEGACY_OWNER)).toBe("ada");
    expect(await loadStoredChallenge("ada", still)).toMatchObject({ days: 14, startedAt: null });
  });
});

describe("joining", () => {
  test("the running length again changes nothing, unless it is started anew", async () => {
    const first = await enrollStoredChallenge("ada", 7, false, still);
    expect(first).toMatchObject({ isNew: true, challenge: { days: 7, timeZone: deviceTimeZone(), history: [] } });
    // Without a rejoin the same length returns the stored record, with its start unchanged.
    expect(await enrollStoredChallenge("ada", 7, false, still)).toEqual({ ...first, isNew: false });

    const again = await enrollStoredChallenge("ada", 7, true, still);
    expect(again).toMatchObject({ isNew: true, challenge: { history: [currentEnrollment(first.challenge)] } });
    expect(await loadStoredChallenge("ada", still)).toEqual(again.challenge);
    expect(JSON.parse((await keyValueStore.getItem(OWNERSHIP)) ?? "")).toMatchObject({ profile: "ada" });
  });

  test("waits for the start that an old record lacks", async () => {
    // A bare length has no start, so there is no running attempt to move into the history. Joining
    // is refused until a rejoin is asked for, and the history then stays empty.
    await keyValueStore.setItem(keyOf("guest"), "7");
    await expect(enrollStoredChallenge(null, 14, false, still)).rejects.toThrow("challenge_recovery_required");
    expect(await enrollStoredChallenge(null, 14, true, still)).toMatchObject({ challenge: { days: 14, history: [] } });
  });

  test("writes nothing for somebody who has left meanwhile", async () => {
    // Throws at the first check, before the record is read, so the operation ends without a write.
    const leave = () => {
      throw new Error("challenge_cancelled");
    };
    await expect(enrollStoredChallenge("ada", 7, false, leave)).rejects.toThrow("challenge_cancelled");
    expect(await keyValueStore.getItem(keyOf("ada"))).toBeNull();
  });
});
