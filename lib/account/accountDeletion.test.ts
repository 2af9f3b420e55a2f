import { ApiError } from "@/lib/app/appError";

import { createAccountDeletionController } from "./accountDeletion";
import type { DeletionReceipt, DeletionStatus } from "./types";

const ADA = "0a0a0a0a-0000-4000-8000-000000000001";
const requestId = "0b0b0b0b-0000-4000-8000-000000000002";
const secret = "5e".repeat(32);

const reply = (status: DeletionStatus["status"]): DeletionStatus => ({
  requestId,
  status,
  purgeAfter: "2026-03-08T00:00:00.000Z",
  completedAt: null,
});

/** One device and one server; stopping the app leaves the stored receipt and a new controller. */
function createDevice() {
  const device = {
    receipt: null as DeletionReceipt | null,
    frozen: false,
    wiped: [] as string[],
    requests: 0,
    answer: (): DeletionStatus | Promise<never> => reply("scheduled"),
    lookUp: (): DeletionStatus | Promise<never> => reply("scheduled"),
    wipe: async () => undefined as void,
  };
  const run = () =>
    createAccountDeletionController({
      load: async () => device.receipt,
      save: async (receipt) => {
        device.receipt = receipt;
      },
      freeze: () => {
        device.frozen = true;
      },
      resume: () => {
        device.frozen = false;
      },
      random: () => ({ requestId, secret }),
      request: async () => {
        device.requests += 1;
        return device.answer();
      },
      status: async () => device.lookUp(),
      clean: async (userId) => {
        await device.wipe();
        device.wiped.push(userId);
      },
    });
  return { device, run };
}

const never = () => new Promise<never>(() => undefined);
const offline = () => Promise.reject(new Error("offline"));
const unknownRequest = () => Promise.reject(new ApiError(404, "not_found"));
const settle = () => new Promise((resolve) => setTimeout(resolve));

describe("account deletion", () => {
  test.each([
    { stopped: "after the receipt was written", stop: { answer: never }, left: "requesting" },
    { stopped: "in the middle of the wipe", stop: { wipe: never }, left: "accepted" },
  ])("stopped $stopped, the next start finishes without a second request", async ({ stop, left }) => {
    const { device, run } = createDevice();
    const works = { ...device };
    Object.assign(device, stop);
    void run().request(ADA, "proof", false);
    await settle();
    expect(device).toMatchObject({ frozen: true, receipt: { phase: left, userId: ADA }, wiped: [] });

    Object.assign(device, { answer: works.answer, wipe: works.wipe });
    const restarted = run();
    await restarted.start();
    expect(device).toMatchObject({ frozen: false, receipt: { phase: "done" }, wiped: [ADA], requests: 1 });
    expect(restarted.getSnapshot()).toMatchObject({ phase: "idle", receipt: { phase: "done" }, error: null });
  });

  test("account data is open again by the time that anybody hears of it", async () => {
    const { device, run } = createDevice();
    const controller = run();
    const frozenWhenIdle: boolean[] = [];
    controller.subscribe(() => {
      if (controller.getSnapshot().phase === "idle") frozenWhenIdle.push(device.frozen);
    });
    await controller.start();
    await controller.request(ADA, "proof", true);
    expect(frozenWhenIdle).toEqual([false, false]);
  });

  test.each([
    { what: "the server has the request all the same", lookUp: () => reply("purging"), wiped: [ADA], phase: "idle" },
    { what: "it never arrived", lookUp: unknownRequest, wiped: [], phase: "error" },
    { what: "it was cancelled", lookUp: () => reply("cancelled"), wiped: [], phase: "error" },
  ])("a lost answer is looked up: $what", async ({ lookUp, wiped, phase }) => {
    const { device, run } = createDevice();
    Object.assign(device, { answer: offline, lookUp });
    const controller = run();
    await controller.request(ADA, "proof", false).catch(() => undefined);
    expect(device).toMatchObject({ wiped, frozen: false });
    expect(controller.getSnapshot()).toMatchObject({ phase, notDeleted: wiped.length === 0 });
    expect(device.receipt?.phase).toBe(wiped.length ? "done" : undefined);

    await controller.retry();
    expect(controller.getSnapshot()).toMatchObject({ phase: "idle", notDeleted: false, error: null });
  });

  test("nothing opens while the look-up fails as well; a retry settles it", async () => {
    const { device, run } = createDevice();
    Object.assign(device, { answer: offline, lookUp: offline });
    const controller = run();
    await expect(controller.request(ADA, "proof", false)).rejects.toThrow("offline");
    expect(device).toMatchObject({ frozen: true, receipt: { phase: "requesting" } });
    await expect(controller.clearReceipt()).rejects.toThrow("deletion_cleanup_incomplete");

    device.lookUp = () => reply("scheduled");
    await controller.retry();
    expect(device).toMatchObject({ frozen: false, wiped: [ADA], requests: 1 });
  });

  test("a request that the server answers with a cancelled deletion wipes nothing", async () => {
    const { device, run } = createDevice();
    device.answer = () => reply("cancelled");
    const controller = run();
    await controller.request(ADA, "proof", false);
    expect(device).toMatchObject({ frozen: false, receipt: null, wiped: [] });
    expect(controller.getSnapshot()).toMatchObject({ phase: "idle", receipt: null });
  });

  test("a second operation waits for the first one's end", async () => {
    const { device, run } = createDevice();
    const controller = run();
    await Promise.all([controller.remoteDeleted("guest"), controller.request(ADA, "proof", true), controller.retry()]);
    expect(device).toMatchObject({ wiped: ["guest"], requests: 0 });
  });
});
