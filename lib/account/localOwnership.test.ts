import { freezeAccountData, resumeAccountData } from "@/lib/app/accountData";
import { keyValueStore } from "@/native/keyValueStore";

import {
  localNightOwners,
  localProfileOwner,
  ownedLocalNights,
  primeExistingOwnership,
  saveLocalProfile,
} from "./localOwnership";

const RECORD = "zevivu.local-ownership.v1";
const nights = (...ids: string[]) => ids.map((sessionId) => ({ sessionId }));
const storeNights = (value: unknown) => keyValueStore.setItem("zevivu.nights.v1", JSON.stringify(value));

beforeEach(async () => {
  resumeAccountData();
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys());
});

test("two accounts in turn: each uploads its own nights, and a guest's go to the first that syncs them", async () => {
  await storeNights(nights("a1", "a2"));
  await primeExistingOwnership("ada");
  expect(await ownedLocalNights("ada", nights("a1", "a2"))).toEqual({ nights: nights("a1", "a2"), profileOwned: true });

  await primeExistingOwnership("bo");
  const all = nights("guest1", "a2", "a1");
  expect(await localNightOwners()).toEqual({ a1: "ada", a2: "ada" });
  expect(await ownedLocalNights("bo", all)).toEqual({ nights: nights("guest1"), profileOwned: false });
  expect(await ownedLocalNights("ada", all)).toEqual({ nights: nights("a2", "a1"), profileOwned: true });
  expect(await localNightOwners()).toEqual({ a1: "ada", a2: "ada", guest1: "bo" });
});

test("whoever saves the profile settings last owns them; a guest never does", async () => {
  const seen: boolean[] = [];
  const save = async (mayTakeOver: boolean) => seen.push(mayTakeOver);
  await saveLocalProfile(null, save);
  expect(await localProfileOwner()).toBeNull();
  await saveLocalProfile("ada", save);
  await saveLocalProfile("bo", save);
  await saveLocalProfile(null, save);
  expect(seen).toEqual([true, true, false, true]);
  expect(await localProfileOwner()).toBe("bo");
});

test("a record that doesn't say whose the profile is still knows whose the nights are", async () => {
  await keyValueStore.setItem(RECORD, JSON.stringify({ nights: { a1: "ada", b1: "bo" } }));
  expect(await ownedLocalNights("ada", nights("a1", "b1", "new"))).toMatchObject({ nights: nights("a1", "new") });
  expect(await localNightOwners()).toEqual({ a1: "ada", b1: "bo", new: "ada" });
});

test("an unreadable list of nights leaves the record for the next try", async () => {
  await storeNights({});
  await primeExistingOwnership("ada");
  expect(await keyValueStore.getItem(RECORD)).toBeNull();
  await storeNights(nights("a1"));
  await primeExistingOwnership("ada");
  expect(await localProfileOwner()).toBe("ada");
});

test("a claim that a deletion overtakes writes nothing", async () => {
  const claim = ownedLocalNights("ada", nights("a1"));
  freezeAccountData();
  await expect(claim).rejects.toThrow("account_data_deleted");
  expect(await keyValueStore.getItem(RECORD)).toBeNull();
});

test.each(["{", '{"profile":3}', "null"])(
  "after the damage %j the nights stay everybody's, and no account gets them",
  async (text) => {
    await storeNights(nights("old"));
    await keyValueStore.setItem(RECORD, text);
    expect(await localNightOwners()).toEqual({});

    // A later night has an owner again, and the phone's companion can be changed.
    const all = nights("old", "new");
    expect(await ownedLocalNights("ada", all)).toEqual({ nights: nights("new"), profileOwned: true });
    expect(await ownedLocalNights("bo", all)).toEqual({ nights: [], profileOwned: false });
    await saveLocalProfile("bo", async () => undefined);
    expect([await localProfileOwner(), await localNightOwners()]).toEqual(["bo", { new: "ada" }]);
    const [copy] = (await keyValueStore.getAllKeys()).filter((key) => key.startsWith(`${RECORD}.corrupt.`));
    expect(await keyValueStore.getItem(copy ?? "")).toBe(text);
  },
);
