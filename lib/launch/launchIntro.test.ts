import { createLaunchIntroStore, LAUNCH_CHOICE_KEY, LAUNCH_SEEN_KEY } from "./launchIntro";

function storageWith(marker: string | null, choice: string | null = null) {
  const kept = new Map<string, string>();
  if (marker !== null) kept.set(LAUNCH_SEEN_KEY, marker);
  if (choice !== null) kept.set(LAUNCH_CHOICE_KEY, choice);
  return {
    kept,
    getItem: async (key: string) => kept.get(key) ?? null,
    setItem: async (key: string, text: string) => void kept.set(key, text),
  };
}

const INSTALLED = 1_790_000_000_000;

test.each([
  { stored: `done:${INSTALLED}`, installed: INSTALLED, fresh: true, seen: true },
  { stored: "done:5", installed: INSTALLED, fresh: false, seen: false },
  { stored: "done", installed: INSTALLED, fresh: false, seen: true, rewritten: `done:${INSTALLED}` },
  { stored: "done", installed: INSTALLED, fresh: true, seen: false },
  { stored: "done", installed: 0, fresh: true, seen: true },
  { stored: "done:5", installed: 0, fresh: true, seen: true },
  { stored: "Done", installed: 0, fresh: false, seen: false },
  { stored: null, installed: INSTALLED, fresh: true, seen: false },
])("a marker $stored on an app installed at $installed", async ({ stored, installed, fresh, seen, rewritten }) => {
  const storage = storageWith(stored);
  const store = createLaunchIntroStore(
    storage,
    async () => installed,
    async () => fresh,
  );
  await store.load();
  expect(store.getState()).toMatchObject({ loaded: true, seen });
  expect(storage.kept.get(LAUNCH_SEEN_KEY) ?? null).toBe(rewritten ?? stored);
});

test("an unreadable marker never tells the story again", async () => {
  const storage = storageWith(null);
  const store = createLaunchIntroStore({ ...storage, getItem: () => Promise.reject(new Error("locked")) });
  await store.load();
  expect(store.getState()).toMatchObject({ loaded: true, seen: true, choice: { goal: null, pet: null } });
});

test("a pick made while loading stays, and only real goals and pets are kept", async () => {
  const storage = storageWith(null, JSON.stringify({ goal: "quiet", pet: "owl" }));
  const store = createLaunchIntroStore(storage);
  const loaded = store.load();
  await store.saveChoice({ goal: "energy" });
  await loaded;
  expect(store.getState().choice).toEqual({ goal: "energy", pet: null });
  await store.saveChoice({ goal: "flying", pet: "radad" });
  expect(JSON.parse(storage.kept.get(LAUNCH_CHOICE_KEY) ?? "")).toEqual({ goal: "energy", pet: "radad" });
});
