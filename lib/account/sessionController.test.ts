import { keepSignInWhile } from "./neededSignIn";
import { createSessionController } from "./sessionController";
import type { Session } from "./types";

const ada: Session = { token: "ada-1", user: { id: "ada", email: "ada@example.com" } };
const bo: Session = { token: "bo-1", user: { id: "bo", email: "" } };

type Pending = { name: string; resolve(value?: unknown): void; reject(): void };

/** A storage that answers only when the test says so. */
function slowStorage() {
  const pending: Pending[] = [];
  const written: unknown[] = [];
  const wait = <T>(name: string) =>
    new Promise<T>((resolve, reject) => {
      pending.push({ name, resolve: (value) => resolve(value as T), reject: () => reject(new Error("locked")) });
    });
  const flush = () => new Promise((resolve) => setTimeout(resolve));
  const take = async (name: string) => {
    await flush();
    const index = pending.findIndex((one) => one.name === name);
    if (index < 0) throw new Error(`${name} was not asked for`);
    return pending.splice(index, 1)[0]!;
  };
  return {
    written,
    pending,
    flush,
    storage: {
      load: () => wait<Session | null>("load"),
      loadGuest: () => wait<boolean>("loadGuest"),
      save: (session: Session | null) => {
        written.push(session?.user.id ?? null);
        return wait<void>("save");
      },
      saveGuest: (selected: boolean) => {
        written.push(selected);
        return wait<void>("saveGuest");
      },
    },
    async answer(name: string, value?: unknown) {
      (await take(name)).resolve(value);
      await flush();
    },
    async refuse(name: string) {
      (await take(name)).reject();
      await flush();
    },
  };
}

function open() {
  const store = slowStorage();
  return { ...store, controller: createSessionController(store.storage) };
}

async function restored(session: Session | null, guest = false) {
  const opened = open();
  opened.controller.start();
  await opened.answer("load", session);
  await opened.answer("loadGuest", guest);
  return opened;
}

const signedInAs = (session: Session) => ({ session, status: "authenticated", ready: true, storageError: null });
const SIGNED_OUT = { session: null, status: "signedOut", ready: true, storageError: null };

describe("session controller", () => {
  test.each([
    { session: null, guest: false, status: "signedOut" },
    { session: null, guest: true, status: "guest" },
    { session: ada, guest: true, status: "authenticated" },
  ])("restores $status", async ({ session, guest, status }) => {
    const { controller } = await restored(session, guest);
    expect(controller.getSnapshot()).toMatchObject({ ready: true, status, session });
  });

  test("a sign-in during a slow restore wins, and its storage stays in order", async () => {
    const { controller, answer, written } = open();
    controller.start();
    const signIn = controller.signIn(async () => bo);
    expect(written).toEqual([]);
    await answer("load", ada);
    await answer("loadGuest", false);
    expect(controller.getSnapshot().ready).toBe(false);
    await answer("save");
    expect(await signIn).toBe(true);
    expect(controller.getSnapshot()).toMatchObject(signedInAs(bo));
  });

  test("guest mode after a failed read leaves the stored sign-in alone; a later read brings it back", async () => {
    const { controller, answer, refuse, written } = open();
    controller.start();
    await refuse("load");
    await answer("loadGuest", false);
    expect(controller.getSnapshot()).toMatchObject({ ...SIGNED_OUT, storageError: "sessionStorageUnavailable" });

    const entered = controller.continueAsGuest();
    await answer("saveGuest");
    expect(await entered).toBe(true);
    expect(written).toEqual([true]);
    void controller.restoreSession();
    await answer("load", ada);
    await answer("loadGuest", true);
    expect(controller.getSnapshot()).toMatchObject(signedInAs(ada));
  });

  test("a refused old token leaves the new sign-in; the current one ends it even when storage fails", async () => {
    const { controller, refuse, written } = await restored(bo);
    await controller.invalidateSession(ada.token);
    expect(controller.getSnapshot()).toMatchObject(signedInAs(bo));
    expect(written).toEqual([]);

    const invalidated = controller.invalidateSession(bo.token);
    await refuse("saveGuest");
    await invalidated;
    expect(controller.getSnapshot()).toMatchObject({ ...SIGNED_OUT, storageError: "sessionStorageUnavailable" });
  });

  test("a refused sign-in stays while a night needs it", async () => {
    const { controller, answer } = await restored(ada);
    let night = true;
    keepSignInWhile(async () => night);
    await controller.invalidateSession(ada.token);
    expect(controller.getSnapshot()).toMatchObject(signedInAs(ada));

    night = false;
    const invalidated = controller.invalidateSession(ada.token);
    await answer("saveGuest");
    await answer("save");
    await invalidated;
    expect(controller.getSnapshot()).toMatchObject(SIGNED_OUT);
  });

  test("a sign-out that can't be stored changes nothing and says so", async () => {
    const { controller, answer, refuse } = await restored(ada);
    const signedOut = controller.signOut();
    signedOut.catch(() => undefined);
    await answer("saveGuest");
    await refuse("save");
    await expect(signedOut).rejects.toThrow("locked");
    expect(controller.getSnapshot()).toMatchObject(signedInAs(ada));
  });

  test("a deleted account shows signed out before storage answers", async () => {
    const { controller } = await restored(ada);
    void controller.eraseDeletedSession();
    expect(controller.getSnapshot()).toMatchObject(SIGNED_OUT);
  });

  test("coming back to the app reads again after a failure, five times in a row", async () => {
    const { controller, answer, refuse, pending, flush } = open();
    controller.start();
    await refuse("load");
    await answer("loadGuest", false);
    for (let attempt = 0; attempt < 5; attempt += 1) {
      controller.foregrounded();
      await refuse("load");
      await answer("loadGuest", false);
    }
    controller.foregrounded();
    await flush();
    expect(pending).toEqual([]);
  });

  test.each([
    ["the user gives up", async () => null],
    ["a newer wish came", async () => ada],
  ])("a sign-in gives false when %s", async (reason, authorize) => {
    const { controller, answer } = await restored(null);
    const signIn = controller.signIn(authorize);
    if (reason === "a newer wish came") {
      const guest = controller.continueAsGuest();
      await answer("save");
      await answer("saveGuest");
      await guest;
    }
    expect(await signIn).toBe(false);
    expect(controller.getSnapshot().session).toBeNull();
  });
});
