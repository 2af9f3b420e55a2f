import { keyValueStore } from "@/native/keyValueStore";

type Lab = typeof import("./sleepLab");

const KEY = "zevivu.sleep-lab.v2";

/** The settings as a fresh start of the app finds them. */
function restart(sleepLabSupported = true): Lab {
  let lab: Lab | undefined;
  jest.isolateModules(() => {
    jest.doMock("./sleepEngine", () => ({ sleepLabSupported, sleepHighlightsSupported: true }));
    jest.doMock("@/lib/features/features", () => ({}));
    jest.doMock("@/native/keyValueStore", () => ({ keyValueStore }));
    lab = jest.requireActual<Lab>("./sleepLab");
  });
  return lab!;
}

beforeEach(async () => keyValueStore.multiRemove(await keyValueStore.getAllKeys()));

test.each([
  ['{"highlights":true}', true],
  ['{"highlights":"true"}', false],
  ["[]", false],
  ["{", false],
])("reads %s as %s", async (text, highlights) => {
  await keyValueStore.setItem(KEY, text);
  expect(await restart().sleepLabForNight()).toEqual({ highlights });
  expect(await restart(false).sleepLabForNight()).toEqual({ highlights: false });
});

test("stores quick changes in their order, and nothing that couldn't be written", async () => {
  const lab = restart();
  const heard = jest.fn();
  lab.subscribeSleepLab(heard);
  await Promise.all([lab.setSleepLab({ highlights: true }), lab.setSleepLab({ highlights: false })]);
  expect(heard).toHaveBeenCalledTimes(2);
  expect(await keyValueStore.getItem(KEY)).toBe('{"highlights":false}');

  jest.mocked(keyValueStore.setItem).mockRejectedValueOnce(new Error("full"));
  await expect(lab.setSleepLab({ highlights: true })).rejects.toThrow("full");
  expect(lab.getSleepLab()).toEqual({ highlights: false });
});

test("a night goes by what another tab has chosen", async () => {
  const lab = restart();
  await lab.setSleepLab({ highlights: true });
  await keyValueStore.setItem(KEY, '{"highlights":false}');
  window.dispatchEvent(new StorageEvent("storage", { key: KEY, storageArea: localStorage }));
  expect(await lab.sleepLabForNight()).toEqual({ highlights: false });
});
