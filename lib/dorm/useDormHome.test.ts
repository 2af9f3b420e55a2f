import { act, renderHook } from "@testing-library/react";

import { showDialog } from "@/ui/dialogQueue";

import { regenerateDormInvite } from "./api";
import { readDorm } from "./readers";
import type { MyDorm } from "./useDorm";
import { useDormHome } from "./useDormHome";

jest.mock("@/i18n/language", () => ({ useI18n: () => ({ t: String }) }));
jest.mock("@/lib/account/useSignedIn", () => ({
  useSignedInCall: () => (request: (token: string) => unknown) => request("token"),
}));
jest.mock("@/ui/dialogQueue", () => ({ showDialog: jest.fn() }));
jest.mock("./api", () => ({ regenerateDormInvite: jest.fn() }));
jest.mock("./useDorm", () => ({ useDormSleep: () => ({ data: null }) }));
jest.mock("./useOwnNight", () => ({ useOwnNight: () => ({ now: 0, inBedSince: null }) }));

test("a new link leaves whoever moved in meanwhile", async () => {
  const dormOf = (...ids: string[]) =>
    readDorm({ id: "d", members: ids.map((id) => ({ id })), cheers: [], season: {}, you: {} });
  let answer: (code: string) => void = () => undefined;
  jest.mocked(regenerateDormInvite).mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const apply = jest.fn();
  const { result, rerender } = renderHook(({ dorm }) => useDormHome(dorm, { apply } as unknown as MyDorm), {
    initialProps: { dorm: dormOf("mina") },
  });
  act(() => result.current.askToRegenerate());
  act(() => void jest.mocked(showDialog).mock.lastCall?.[2]?.at(-1)?.onPress?.());
  rerender({ dorm: dormOf("mina", "jonas") });
  await act(async () => answer("NEWCODE2"));
  expect(apply).toHaveBeenCalledWith({ ...dormOf("mina", "jonas"), inviteCode: "NEWCODE2" });
});
