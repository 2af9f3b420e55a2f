import { act, renderHook } from "@testing-library/react";

import { keyValueStore } from "@/native/keyValueStore";

import { optInToInsights } from "./sharing";
import { useInsightSharing } from "./useInsightSharing";

jest.mock("@/lib/account/useSignedIn", () => ({ useSignedIn: () => ({ userId: "ada", token: "token" }) }));

test("an opt-out that can't be stored doesn't show as done", async () => {
  await optInToInsights("ada");
  const { result } = renderHook(useInsightSharing);
  expect(result.current.asked).toBeNull();
  await act(async () => undefined);

  jest.spyOn(keyValueStore, "multiSet").mockRejectedValueOnce(new Error("full"));
  await act(() => expect(result.current.set(false)).rejects.toThrow("full"));
  expect(result.current).toMatchObject({ on: true, asked: true });
});
