import { act, fireEvent, render, screen } from "@testing-library/react";

import { TopLayer } from "@/native/topLayer";

import { screenLayout } from "./screenLayout.web";

jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/lib/app/navigation", () => ({ goBack: jest.fn() }));

test("a layer that fades out leaves the focus in the screen, also when what opened it is gone", async () => {
  const page = (asking: boolean) => (
    <>
      {screenLayout({ children: <button>Edit</button>, options: {} })}
      <TopLayer label="Question" onBack={jest.fn()} visible={asking}>
        {null}
      </TopLayer>
    </>
  );
  const { rerender } = render(page(false));
  const edit = screen.getByText("Edit");
  edit.focus();
  edit.blur();
  await act(async () => rerender(page(true)));
  const layer = screen.getByLabelText("Question");
  expect(document.activeElement).toBe(layer);

  rerender(page(false));
  const fading = document.querySelector("body > :last-child > *")!;
  await act(async () => void fireEvent.animationEnd(fading));
  expect(document.activeElement).toBe(edit);
});
