import { accountDataOperation, registerAccountTeardown } from "@/lib/app/accountData";
import { captureStorageRecovery } from "@/lib/app/errorReporting";
import * as json from "@/lib/json/readers";
import { queuedAccountOperation } from "@/lib/store/queuedAccountOperation";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { keyValueStore } from "@/native/keyValueStore";

/**
 * Several people can use one phone in turn, and its nights and profile settings lie in one place.
 * This record says which account each of them belongs to.
 */
type Ownership = {
  /** Owns the phone's profile settings: the companion and the challenge. */
  profile: string;
  /** The owner of each night, by session id; a night without one goes to the first account that syncs it. */
  nights: Record<string, string>;
};

type Night = { sessionId: string };

const OWNERSHIP_KEY = "zevivu.local-ownership.v1";
const NIGHTS_KEY = "zevivu.nights.v1";
const INVALID = "local_ownership_invalid";

const queue = createSerialQueue();

/** The owners of the nights begun in this run of the app: they hold even while storage is full. */
let begun: Ownership["nights"] = {};

registerAccountTeardown(() => {
  begun = {};
});

const readRecord = json.object<Ownership>({ profile: json.string, nights: json.goodEntries(json.string) });

async function readOwnership(): Promise<Ownership | null> {
  const text = await keyValueStore.getItem(OWNERSHIP_KEY);
  if (!text) return null;
  const ownership = json.parseOr(text, readRecord, null);
  if (!ownership) throw new Error(INVALID);
  return ownership;
}

function writeOwnership(ownership: Ownership): Promise<void> {
  return keyValueStore.setItem(
    OWNERSHIP_KEY,
    JSON.stringify({ ...ownership, nights: { ...ownership.nights, ...begun } }),
  );
}

async function readNightIds(): Promise<string[]> {
  const text = (await keyValueStore.getItem(NIGHTS_KEY)) ?? "[]";
  return json.parse(text, json.goodRows(json.field("sessionId", json.string)));
}

/** Gives what the phone already holds to the first account seen on it; once per phone, and it never fails. */
export function primeExistingOwnership(userId: string): Promise<void> {
  return queue.run(async () => {
    try {
      if (await keyValueStore.getItem(OWNERSHIP_KEY)) return;
      const nights = Object.fromEntries((await readNightIds()).map((id) => [id, userId]));
      await writeOwnership({ profile: userId, nights });
    } catch {
      captureStorageRecovery("ownership_prime_failed");
    }
  });
}

export async function localProfileOwner(): Promise<string | null> {
  await queue.settled();
  return (await readOwnership())?.profile ?? null;
}

/** The owner of each night, by session id; a night that isn't named belongs to nobody yet. */
export async function localNightOwners(): Promise<Readonly<Record<string, string>>> {
  await queue.settled();
  return { ...(await readOwnership())?.nights, ...begun };
}

/** A night begun by a signed-in person is theirs, whoever ends it. Never fails: the next write makes up for it. */
export async function claimBegunNight(userId: string, sessionId: string): Promise<void> {
  begun = { ...begun, [sessionId]: userId };
  await ownedLocalNights(userId, []).catch(() => undefined);
}

/**
 * Saves profile settings and makes the account their owner; a guest's saves leave the owner as it is.
 * `save` is told whether the settings that the phone holds may be taken as this person's.
 */
export function saveLocalProfile<T>(userId: string | null, save: (mayTakeOver: boolean) => Promise<T>): Promise<T> {
  return queuedAccountOperation(queue, async (assertLive) => {
    const ownership = userId === null ? null : ((await readOwnership()) ?? { profile: userId, nights: {} });
    assertLive();
    const result = await save(!ownership || ownership.profile === userId);
    assertLive();
    if (ownership && userId !== null) {
      await writeOwnership({ ...ownership, profile: userId });
      assertLive();
    }
    return result;
  });
}

/** Claims the nights that belong to nobody, and gives those that are now this account's. */
export function ownedLocalNights<T extends Night>(
  userId: string,
  nights: readonly T[],
): Promise<{ nights: T[]; profileOwned: boolean }> {
  return accountDataOperation((assertLive) =>
    queue.run(async () => {
      const { profile, nights: known } = (await readOwnership()) ?? { profile: userId, nights: {} };
      const owners = { ...known, ...begun };
      for (const { sessionId } of nights) owners[sessionId] ||= userId;
      assertLive();
      await writeOwnership({ profile, nights: owners });
      assertLive();
      return {
        nights: nights.filter(({ sessionId }) => owners[sessionId] === userId),
        profileOwned: profile === userId,
      };
    }),
  );
}
