import { renderHook } from "@testing-library/react";

import { closeDialog, type DialogRequest, hostDialogs } from "@/ui/dialogQueue";

import { useQuestion } from "./useQuestion";

jest.mock("expo-router", () => ({ useFocusEffect: () => {} }));
jest.mock("@/ui/useStillShown", () => ({ useStillShown: () => () => true }));

test("a control pressed twice at once asks once", () => {
  let shown: DialogRequest | null = null;
  hostDialogs((request) => (shown = request));
  const { result } = renderHook(useQuestion);
  result.current("Switch?");
  result.current("Switch?");
  expect(shown).toMatchObject({ title: "Switch?" });
  closeDialog(shown!);
  expect(shown).toBeNull();
});
