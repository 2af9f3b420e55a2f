import { act, renderHook } from "@testing-library/react";

import { useRecord } from "@/lib/account/useRecord";
import { drainAccountData, freezeAccountData, resumeAccountData } from "@/lib/app/accountData";
import * as json from "@/lib/json/readers";

import { createDeviceRecord } from "./deviceRecord";
import { createRecordStore } from "./recordStore";

const mockIdentity = { current: "mina" };
jest.mock("@/lib/account/auth", () => ({ useIdentity: () => mockIdentity.current }));

type Words = readonly string[];

const EMPTY: Words = [];
const add = (word: string) => (words: Words) => [...words, word];

/** A store of words over texts that the test can see, and a disk that can be slow or full. */
function words(stored: Record<string, string> = {}) {
  const disk = {
    getItem: async (key: string) => stored[key] ?? null,
    setItem: jest.fn(),
    removeItem: async (key: string) => void delete stored[key],
  };
  disk.setItem.mockImplementation(async (key: string, text: string) => {
    stored[key] = text;
  });
  const parse = (text: string) => (text.startsWith("[") ? (JSON.parse(text) as Words) : null);
  return { store: createRecordStore({ key: "words", parse, empty: EMPTY }, disk), disk, stored };
}

test("each person has a record of their own, not read, empty or filled", async () => {
  const { store, stored } = words({ "words:mina": '["moon"]' });
  expect(store.snapshot("mina").status).toBe("loading");
  expect(await Promise.all([store.load("mina"), store.load("jonas")])).toEqual([["moon"], EMPTY]);
  await store.update("jonas", add("rain"));
  expect(store.snapshot("mina")).toEqual({ status: "ready", value: ["moon"] });
  expect(stored).toEqual({ "words:mina": '["moon"]', "words:jonas": '["rain"]' });
});

test("all screens show a change at once, and the last one stays stored though an earlier save was slower", async () => {
  const { store, disk, stored } = words();
  const screens = [renderHook(() => useRecord(store)), renderHook(() => useRecord(store))];
  await act(async () => undefined);
  let finish = () => undefined as void;
  const write = disk.setItem.getMockImplementation()!;
  disk.setItem.mockImplementationOnce(async (key, text) => {
    await new Promise<void>((resolve) => (finish = resolve));
    await write(key, text);
  });
  const saves = ["moon", "rain"].map((word) => store.update("mina", add(word)));
  await act(async () => undefined);
  expect(screens.map(({ result }) => result.current.value)).toEqual(Array(2).fill(["moon", "rain"]));
  finish();
  await Promise.all(saves);
  expect(stored["words:mina"]).toBe('["moon","rain"]');
});

test("what another tab stores takes the place of what shows, with no moment of loading between", async () => {
  const { store, stored } = words({ "words:mina": '["moon"]' });
  const seen: string[] = [];
  renderHook(() => {
    const { status, value } = useRecord(store);
    seen.push(`${status} ${value.join()}`);
  });
  await act(async () => undefined);
  stored["words:mina"] = '["rain"]';
  await act(async () => {
    window.dispatchEvent(new StorageEvent("storage", { key: "words:mina", storageArea: localStorage }));
  });
  expect(seen).toEqual(["loading ", "ready moon", "ready rain"]);
  await act(() => store.update("mina", add("wind")));
  expect(stored["words:mina"]).toBe('["rain","wind"]');
});

test("a change that can't be saved is taken back", async () => {
  const { store, disk } = words({ "words:mina": '["moon"]' });
  disk.setItem.mockRejectedValueOnce(new Error("full"));
  await expect(store.update("mina", add("rain"))).rejects.toThrow("full");
  expect(store.snapshot("mina").value).toEqual(["moon"]);
});

test("nothing is saved over a record that can't be read", async () => {
  const { store, stored } = words({ "words:mina": "damaged" });
  await expect(store.update("mina", add("rain"))).rejects.toThrow("record_unreadable");
  expect(store.snapshot("mina")).toEqual({ status: "failed", value: EMPTY });
  expect(stored["words:mina"]).toBe("damaged");

  stored["words:mina"] = "[]";
  await expect(store.update("mina", add("rain"))).resolves.toEqual(["rain"]);
});

test("a device's record sets unreadable text aside and starts anew", async () => {
  const { disk, stored } = words({ words: "[1]" });
  const record = createDeviceRecord<Words>(
    { key: "words", read: json.list(json.string), empty: EMPTY, unreadable: "setAside" },
    disk,
  );
  await record.update(add("rain"));
  expect(Object.entries(stored)).toEqual([
    [expect.stringMatching(/^words\.corrupt\.\d+$/), "[1]"],
    ["words", '["rain"]'],
  ]);
});

test("a deletion leaves nothing in memory, and screens read again when it is over", async () => {
  const { store, stored } = words({ "words:mina": '["moon"]' });
  const { result } = renderHook(() => useRecord(store));
  await act(async () => undefined);
  expect(result.current.value).toEqual(["moon"]);

  await act(async () => {
    freezeAccountData();
    await drainAccountData();
  });
  await expect(store.update("mina", add("rain"))).rejects.toThrow("account_data_deleted");
  expect(result.current).toMatchObject({ status: "loading", value: EMPTY });
  delete stored["words:mina"];
  await act(async () => resumeAccountData());
  expect(result.current).toMatchObject({ status: "ready", value: EMPTY });
  expect(stored).toEqual({});
});
