import { act, renderHook, waitFor } from "@testing-library/react";
import type { ReactNode } from "react";

import { AuthContext } from "@/lib/account/auth";
import type { Auth } from "@/lib/account/types";
import { keyValueStore } from "@/native/keyValueStore";

import type { BedtimePlan } from "./bedtimePlan";
import { BEDTIME_PLAN_KEY, subscribePlanChanges } from "./planStore";
import { useBedtimePlan } from "./useBedtimePlan";

const mockApp = { nights: [] };
jest.mock("expo-router", () => ({ useFocusEffect: jest.requireActual("react").useEffect }));
jest.mock("@/lib/night/app", () => ({ useApp: () => mockApp }));

const own: BedtimePlan = {
  items: [{ id: "read", offset: -20 }],
  source: "manual",
  breathing: null,
  recipeId: null,
  sound: null,
  autoSleep: true,
};
const keyOf = (user: string) => `${BEDTIME_PLAN_KEY}:${user}`;

let user = "";

async function open(id: string) {
  user = id;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <AuthContext.Provider value={{ ready: true, session: { user: { id: user } } } as unknown as Auth}>
      {children}
    </AuthContext.Provider>
  );
  const hook = renderHook(() => useBedtimePlan(), { wrapper });
  await waitFor(() => expect(hook.result.current.loaded).toBe(true));
  return hook;
}

test("saves each person's plan, and tells whoever plans by it", async () => {
  await keyValueStore.setItem(keyOf("B"), JSON.stringify(own));
  const { result, rerender } = await open("A");
  expect(result.current.saved).toBeNull();
  expect(result.current.effective).toMatchObject({ plan: { source: "ai" }, reasons: {} });

  const changed = jest.fn();
  const stop = subscribePlanChanges(changed);
  await act(() => result.current.save({ ...own, items: [] }));
  stop();
  expect(changed).toHaveBeenCalledTimes(1);
  expect(result.current.saved?.items).toEqual([]);

  user = "B";
  rerender();
  expect(result.current).toMatchObject({ loaded: false, saved: null });
  await waitFor(() => expect(result.current.effective.plan).toEqual(own));
});

test("never saves over a plan that couldn't be read", async () => {
  await keyValueStore.setItem(keyOf("C"), JSON.stringify(own));
  const storage = jest.mocked(keyValueStore.getItem);
  const read = storage.getMockImplementation();
  storage.mockRejectedValue(new Error("busy"));
  const { result } = await open("C");
  expect(result.current.saved).toBeNull();
  await act(() => expect(result.current.save({ ...own, items: [] })).rejects.toThrow());

  // Readable again: the save that knew nothing of the stored plan fails, the next one knows it.
  storage.mockImplementation(read);
  await act(() => expect(result.current.save({ ...own, items: [] })).rejects.toThrow());
  expect(result.current.saved).toEqual(own);
  await act(() => result.current.save({ ...own, items: [] }));
  expect(await keyValueStore.getItem(keyOf("C"))).toContain('"items":[]');
});

test("shows a plan only once it is written", async () => {
  const { result } = await open("slow");
  let written = () => undefined as void;
  jest.spyOn(keyValueStore, "setItem").mockImplementationOnce(() => new Promise((resolve) => (written = resolve)));
  await act(async () => void result.current.save(own));
  expect(result.current.saved).toBeNull();
  await act(async () => written());
  expect(result.current.saved).toEqual(own);
});
