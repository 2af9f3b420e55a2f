import { accountDataOperation, registerAccountTeardown } from "@/lib/app/accountData";
import { captureStorageRecovery } from "@/lib/app/errorReporting";
import * as json from "@/lib/json/readers";
import { queuedAccountOperation } from "@/lib/store/queuedAccountOperation";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { setAside } from "@/lib/store/setAside";
import { keyValueStore } from "@/native/keyValueStore";

/**
 * Several people can use one phone in turn, and its nights and profile settings lie in one place.
 * This record says which account each of them belongs to.
 */
type Ownership = {
  /** Owns the phone's profile settings: the companion and the challenge. */
  profile: string;
  /** The owner of each night, by session id; a night that isn't named goes to the first account that syncs it. */
  nights: Record<string, string>;
};

/** Owns the nights that no account may have. */
const NOBODY = "";

type Night = { sessionId: string };

const OWNERSHIP_KEY = "zevivu.local-ownership.v1";
const NIGHTS_KEY = "zevivu.nights.v1";

const queue = createSerialQueue();

/** The owners of the nights begun in this run of the app: they hold even while storage is full. */
let begun: Ownership["nights"] = {};

registerAccountTeardown(() => {
  begun = {};
});

const readRecord = json.object<Ownership>({
  profile: json.or(json.string, NOBODY),
  nights: json.goodEntries(json.string),
});
const readNightIds = json.goodRows(json.field("sessionId", json.string));

/** Runs in the queue, because it mends a damaged record. */
async function readOwnership(): Promise<Ownership | null> {
  const text = await keyValueStore.getItem(OWNERSHIP_KEY);
  return text ? (json.parseOr(text, readRecord, null) ?? beginAnew(text)) : null;
}

/** Nobody can tell any more whose the phone's nights are: all people see them, and no account gets them. */
function beginAnew(damaged: string): Promise<Ownership> {
  return accountDataOperation(async (assertLive) => {
    const ids = json.parseOr(await keyValueStore.getItem(NIGHTS_KEY), readNightIds, []);
    const ownership = { profile: NOBODY, nights: Object.fromEntries(ids.map((id) => [id, NOBODY])) };
    assertLive();
    await setAside(keyValueStore, OWNERSHIP_KEY, damaged).catch(() => undefined);
    assertLive();
    await writeOwnership(ownership);
    return ownership;
  });
}

/** Profile settings without an owner count as this account's. */
async function ownershipFor(userId: string): Promise<Ownership> {
  const { profile = NOBODY, nights = {} } = (await readOwnership()) ?? {};
  return { profile: profile || userId, nights };
}

function writeOwnership(ownership: Ownership): Promise<void> {
  return keyValueStore.setItem(
    OWNERSHIP_KEY,
    JSON.stringify({ ...ownership, nights: { ...ownership.nights, ...begun } }),
  );
}

/** Gives what the phone already holds to the first account seen on it; once per phone, and it never fails. */
export function primeExistingOwnership(userId: string): Promise<void> {
  return queue.run(async () => {
    try {
      if (await keyValueStore.getItem(OWNERSHIP_KEY)) return;
      const ids = json.parse((await keyValueStore.getItem(NIGHTS_KEY)) ?? "[]", readNightIds);
      const nights = Object.fromEntries(ids.map((id) => [id, userId]));
      await writeOwnership({ profile: userId, nights });
    } catch {
      captureStorageRecovery("ownership_prime_failed");
    }
  });
}

export async function localProfileOwner(): Promise<string | null> {
  return (await queue.run(readOwnership))?.profile || null;
}

/** The owner of each night, by session id; a night that isn't named belongs to nobody. */
export async function localNightOwners(): Promise<Readonly<Record<string, string>>> {
  const known = Object.entries((await queue.run(readOwnership))?.nights ?? {});
  return { ...Object.fromEntries(known.filter(([, owner]) => owner !== NOBODY)), ...begun };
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
    const ownership = userId === null ? null : await ownershipFor(userId);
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
      const { profile, nights: known } = await ownershipFor(userId);
      const owners = { ...known, ...begun };
      for (const { sessionId } of nights) owners[sessionId] ??= userId;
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
