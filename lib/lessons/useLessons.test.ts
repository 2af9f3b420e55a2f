import { act, renderHook, waitFor } from "@testing-library/react";

import { keyValueStore } from "@/native/keyValueStore";

import { pushLessons } from "./api";
import { finishLesson, parseLessons } from "./lessonLog";
import { useLessons } from "./useLessons";

let mockUser = "";
jest.mock("./api");
jest.mock("@/lib/account/auth", () => ({
  useIdentity: () => mockUser,
  useAuth: () => ({ ready: true, session: { token: `token of ${mockUser}`, user: { id: mockUser } } }),
}));

const EARLIER = { read: { nap: "2026-03-01" }, days: ["2026-03-01"] };
const stored = async () => parseLessons(await keyValueStore.getItem(`zevivu.lessons.v1:${mockUser}`));

test("what another device finished arrives with the first push", async () => {
  mockUser = "ada";
  jest.mocked(pushLessons).mockResolvedValue(EARLIER);
  const { result } = renderHook(useLessons);
  await waitFor(() => expect(result.current.log).toEqual(EARLIER));
  expect(await stored()).toEqual(EARLIER);
  expect(pushLessons).toHaveBeenCalledTimes(1);
});

test("a log that can't be read is not saved over, and loses no lesson once it can", async () => {
  mockUser = "bo";
  jest.mocked(pushLessons).mockRejectedValue(new Error("offline"));
  await keyValueStore.setItem("zevivu.lessons.v1:bo", JSON.stringify(EARLIER));
  const busy = new Error("busy");
  jest.spyOn(keyValueStore, "getItem").mockRejectedValueOnce(busy).mockRejectedValueOnce(busy);
  const { result } = renderHook(useLessons);
  await waitFor(() => expect(result.current.log).not.toBeNull());
  await act(async () => result.current.update((log) => finishLesson(log, "light", "2026-03-02")));
  expect(result.current.log?.days).toEqual(["2026-03-02"]);

  await act(async () => result.current.update((log) => finishLesson(log, "duration", "2026-03-03")));
  expect((await stored()).days).toEqual(["2026-03-01", "2026-03-02", "2026-03-03"]);
});
