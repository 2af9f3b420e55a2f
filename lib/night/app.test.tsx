import { act, render } from "@testing-library/react";
import { Profiler, type ReactNode, useLayoutEffect } from "react";

import { AuthContext } from "@/lib/account/auth";
import { ownedLocalNights } from "@/lib/account/localOwnership";
import type { Auth } from "@/lib/account/types";
import { drainAccountData } from "@/lib/app/accountData";
import { ChallengeDataProvider } from "@/lib/challenge/challengeData";
import type { ChallengeData } from "@/lib/challenge/types";
import { api } from "@/lib/http/api";
import { keyValueStore } from "@/native/keyValueStore";
import { fakeSleepEngine as fake } from "@/native/sleepEngine/fakeSleepEngine";

import { type AppContextValue, AppProvider, useApp, useSleepEvents } from "./app";
import { saveNight } from "./nightStore";
import { DAY } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { EMPTY_EVENT_COUNTS } from "./types";

jest.mock("@/lib/app/connectivity", () => ({
  useConnectivity: () => ({ online: true, active: true, revision: 0 }),
}));
jest.mock("@/lib/http/api", () => ({ api: jest.fn() }));
jest.mock("@/native/sleepEngine", () => ({
  sleepEngine: jest.requireActual("@/native/sleepEngine/fakeSleepEngine").fakeSleepEngine.engine,
}));

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 30)));
const invalidateSession = async () => undefined;

let app: AppContextValue;
/** Every night that was ever drawn. */
let seen: string[];
let draws: Record<string, number>;

function Screen() {
  const value = useApp();
  useLayoutEffect(() => {
    app = value;
    seen.push(...[...value.nights, ...value.localNights].map(({ sessionId }) => sessionId));
  }, [value]);
  return null;
}

function Counts() {
  return <>{useSleepEvents().snore}</>;
}

function Counted({ name, children }: { name: string; children: ReactNode }) {
  const onRender = () => {
    draws[name] = (draws[name] ?? 0) + 1;
  };
  return (
    <Profiler id={name} onRender={onRender}>
      {children}
    </Profiler>
  );
}

/** The hub as it stands in the app, for a guest or a signed-in user. */
async function open(userId: string | null = null) {
  const tree = (id: string | null) => {
    const session = id ? { token: id, user: { id, email: "" } } : null;
    return (
      <AuthContext.Provider value={{ ready: true, session, invalidateSession } as unknown as Auth}>
        <ChallengeDataProvider>
          <AppProvider>
            <Counted name="screen">
              <Screen />
            </Counted>
            <Counted name="counts">
              <Counts />
            </Counted>
          </AppProvider>
        </ChallengeDataProvider>
      </AuthContext.Provider>
    );
  };
  const view = render(tree(userId));
  await settle();
  return {
    text: () => view.container.textContent,
    async signIn(id: string | null) {
      view.rerender(tree(id));
      await settle();
    },
  };
}

beforeEach(async () => {
  await drainAccountData();
  await keyValueStore.multiRemove(await keyValueStore.getAllKeys());
  fake.reset();
  seen = [];
  draws = {};
  jest
    .mocked(api)
    .mockReset()
    .mockImplementation(async (path) =>
      path === "/challenges" ? { attempts: [], claimed: [] } : { nights: [], nextCursor: null },
    );
});

test("live counts redraw only who shows them", async () => {
  const view = await open();
  await act(() => app.start(null));
  const { id, startedAt, status } = app.session ?? { id: "", startedAt: "", status: "" };
  draws = {};
  for (const snore of [1, 1, 2]) {
    act(() => fake.emit({ id, startedAt, status, eventCounts: { ...EMPTY_EVENT_COUNTS, snore } }));
  }
  expect(view.text()).toBe("2");
  expect(draws).toEqual({ counts: 2 });
});

test("coming back to the app redraws nothing while the nights are the same", async () => {
  await saveNight(testNight("2025-01-02T07:00:00.000Z"));
  await open();
  draws = {};
  document.dispatchEvent(new Event("visibilitychange"));
  await settle();
  expect(fake.callsOf("getActiveSession")).toHaveLength(2);
  expect(draws).toEqual({});
});

test("remembers the companion, also one of an earlier version or from another tab", async () => {
  await keyValueStore.setItem("zevivu.buddy", "panda");
  await open();
  expect(app).toMatchObject({ ready: true, buddyId: "radad" });

  await act(() => app.setBuddy("rudu"));
  expect(await keyValueStore.getItem("zevivu.buddy")).toBe("rudu");
  await keyValueStore.setItem("zevivu.buddy", "radad");
  window.dispatchEvent(new StorageEvent("storage", { key: "zevivu.buddy", storageArea: localStorage }));
  await settle();
  expect(app.buddyId).toBe("radad");
  await act(() => app.setBuddy("rudu"));
  jest.mocked(keyValueStore.setItem).mockRejectedValueOnce(new Error("full"));
  await expect(act(() => app.setBuddy("radad"))).rejects.toThrow("full");
  expect(app.buddyId).toBe("rudu");
});

test("shows a night once, as this device knows it", async () => {
  const mine = testNight("2025-01-02T07:00:00.000Z", { sessionId: "both", score: 80 });
  await saveNight(mine);
  const cloud = [{ ...mine, score: 10 }, testNight("2025-01-03T07:00:00.000Z", { sessionId: "other phone" })];
  jest
    .mocked(api)
    .mockImplementation(async (path) =>
      path === "/challenges" ? { attempts: [], claimed: [] } : { nights: cloud, nextCursor: null },
    );
  await open("ada");
  expect(app.nights.map(({ sessionId, score }) => [sessionId, score])).toEqual([
    ["other phone", 85],
    ["both", 80],
  ]);
  expect(app).toMatchObject({ historyPhase: "idle", summary: { sessionId: "other phone" }, localNights: [mine] });
});

test("shows nobody the nights of another account, not for an instant", async () => {
  const mine = testNight("2025-01-02T07:00:00.000Z");
  await saveNight(mine);
  const view = await open("ada");
  await ownedLocalNights("ada", app.localNights);
  for (const next of ["bob", null]) {
    seen = [];
    await view.signIn(next);
    expect(app).toMatchObject({ ready: true, summary: null });
    expect(seen).toEqual([]);
  }
  await view.signIn("ada");
  expect(app.nights).toMatchObject([mine]);
});

test.each<[string, () => unknown, () => unknown]>([
  ["a restart", () => undefined, drainAccountData],
  ["full storage", () => jest.mocked(keyValueStore.setItem).mockRejectedValueOnce(new Error("full")), () => undefined],
])("a night stays with who began it, whoever ends it, through %s", async (_what, before, after) => {
  const view = await open("ada");
  before();
  await act(() => app.start(null));
  await after();
  await view.signIn("bob");
  expect(app.othersNightRunning).toBe(true);
  await act(() => app.stop());
  expect(app.nights).toEqual([]);
  expect((await ownedLocalNights("bob", [{ sessionId: "night-1" }])).nights).toEqual([]);
  await view.signIn("ada");
  expect(app.nights).toMatchObject([{ sessionId: "night-1" }]);
});

test("while their owners can't be read the nights show, none is offered for upload, and the history says so", async () => {
  const mine = testNight("2025-01-02T07:00:00.000Z");
  await saveNight(mine);
  const storage = jest.mocked(keyValueStore.getItem);
  const read = storage.getMockImplementation();
  storage.mockImplementation(async (key) => {
    if (key === "zevivu.local-ownership.v1") throw new Error("busy");
    return (await read?.(key)) ?? null;
  });
  await open("ada");
  expect(app).toMatchObject({ ready: true, nights: [mine], historyPhase: "error" });
  await expect(ownedLocalNights("ada", app.localNights)).rejects.toThrow();

  storage.mockImplementation(read);
  act(() => app.retryHistory());
  await settle();
  expect(app).toMatchObject({ nights: [mine], historyPhase: "idle" });
});

test.each([{}, 42, { attempts: "gone", claimed: [] }])("challenges sent as %j are a failed load", async (reply) => {
  jest
    .mocked(api)
    .mockImplementation(async (path) => (path === "/challenges" ? reply : { nights: [], nextCursor: null }));
  await open("ada");
  expect(app).toMatchObject({ ready: true, challengeRecoveryError: true });
});

test("a guest's challenge goes along when they sign in, and not with the next person", async () => {
  const view = await open();
  await act(async () => {
    expect(await app.enroll(14)).toBe(false);
    expect(await app.enroll(7)).toBe(true);
  });
  const { enrolledAt } = app;
  expect(app).toMatchObject({ enrolledDays: 7, planDays: 7 });

  await view.signIn("ada");
  expect(app).toMatchObject({ ready: true, enrolledDays: 7, enrolledAt, challengeRecoveryBlocked: false });
  await view.signIn("bob");
  expect(app).toMatchObject({ ready: true, enrolledDays: null, enrolledAt: null });
});

/** The server tells of the account's challenges only once the returned function is called. */
function holdChallenges() {
  let resolveChallenges: (data: unknown) => void = () => undefined;
  jest
    .mocked(api)
    .mockImplementation((path) =>
      path === "/challenges"
        ? new Promise((resolve) => (resolveChallenges = resolve))
        : Promise.resolve({ nights: [], nextCursor: null }),
    );
  return (data: ChallengeData) => resolveChallenges(data);
}

test("joins nothing before the server has told what the user did elsewhere", async () => {
  const answer = holdChallenges();
  await open("ada");
  expect(app).toMatchObject({ ready: true, challengeRecoveryBlocked: true, challengeRecoveryStuck: false });
  expect(await app.enroll(7)).toBe(false);

  const elsewhere = { days: 7 as const, startedAt: "2025-06-01T20:00:00.000Z", timeZone: "Asia/Tokyo" };
  answer({ attempts: [{ ...elsewhere, closedAt: null, completed: false, eligible: false }], claimed: [] });
  await settle();
  expect(app).toMatchObject({
    challengeRecoveryBlocked: false,
    enrolledAt: elsewhere.startedAt,
    challengeTimeZone: "Asia/Tokyo",
  });
});

test("what a guest joined is nobody's until the account's own attempts are known, and yields to them", async () => {
  const own = { days: 14 as const, startedAt: new Date(Date.now() - 6 * DAY).toISOString(), timeZone: "Asia/Tokyo" };
  const answer = holdChallenges();
  const { signIn } = await open();
  await act(async () => void (await app.enroll(7)));
  expect(app.enrolledDays).toBe(7);

  await signIn("ada");
  expect(app).toMatchObject({ ready: true, enrolledDays: null, enrolledAt: null, challengeHistory: [] });
  answer({ attempts: [{ ...own, closedAt: null, completed: false, eligible: false }], claimed: [] });
  await settle();
  expect(app).toMatchObject({ enrolledDays: 14, enrolledAt: own.startedAt, challengeHistory: [] });
});

test("says that progress is unknown when its parts can't be read, and reads them all again", async () => {
  const readItem = jest.mocked(keyValueStore.getItem).getMockImplementation() ?? (async () => null);
  jest
    .mocked(keyValueStore.getItem)
    .mockImplementation((key) =>
      key.startsWith("zevivu.challenge.v2.") ? Promise.reject(new Error("disk")) : readItem(key),
    );
  await open();
  const unknown = { challengeRecoveryBlocked: true, challengeRecoveryError: true, challengeRecoveryStuck: true };
  expect(app).toMatchObject({ ready: true, ...unknown });
  jest.mocked(keyValueStore.getItem).mockImplementation(readItem);
  act(() => app.retryChallengeRecovery());
  await settle();
  expect(app).toMatchObject({ challengeRecoveryBlocked: false, challengeRecoveryError: false });
});
