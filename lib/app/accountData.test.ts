import {
  ACCOUNT_DATA_DELETED,
  accountDataOpen,
  accountDataOperation,
  drainAccountData,
  freezeAccountData,
  registerAccountTeardown,
  resumeAccountData,
} from "./accountData";

const settled = async (promise: Promise<unknown>) => {
  const state = { done: false };
  void promise.then(() => (state.done = true));
  await new Promise(process.nextTick);
  return state.done;
};

test("work that began before a freeze stays dead when the gate is open again", async () => {
  let goOn = () => undefined as void;
  const written: string[] = [];
  const old = accountDataOperation(async (assertLive) => {
    await new Promise<void>((resolve) => (goOn = resolve));
    assertLive();
    written.push("old");
  });
  freezeAccountData();
  freezeAccountData();
  await expect(accountDataOperation(() => written.push("meanwhile"))).rejects.toThrow(ACCOUNT_DATA_DELETED);
  resumeAccountData();
  goOn();
  await expect(old).rejects.toThrow(ACCOUNT_DATA_DELETED);
  await accountDataOperation(() => written.push("new"));
  expect(written).toEqual(["new"]);
});

test("a wipe waits for a slow write, after it has told everybody", async () => {
  let finish = () => undefined as void;
  const write = accountDataOperation(() => new Promise<void>((resolve) => (finish = resolve)));
  const teardown = jest.fn();
  const forget = registerAccountTeardown(teardown);
  registerAccountTeardown(teardown);
  freezeAccountData();
  const drained = drainAccountData();
  expect(teardown).toHaveBeenCalledTimes(1);
  expect(await settled(drained)).toBe(false);
  finish();
  await Promise.all([write, drained]);
  forget();

  const open = accountDataOpen();
  expect(await settled(open)).toBe(false);
  resumeAccountData();
  await open;
});
