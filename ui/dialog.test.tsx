import { act, createEvent, fireEvent, render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";

import { AppDialog } from "./dialog";
import { showDialog } from "./dialogQueue";
import { ThemeProvider } from "./theme";

const nextFrame = () => act(() => new Promise((resolve) => requestAnimationFrame(resolve)));

beforeEach(async () => {
  render(
    <LanguageProvider>
      <ThemeProvider>
        <AppDialog />
      </ThemeProvider>
    </LanguageProvider>,
  );
  await nextFrame();
});

const labels = () => screen.getAllByRole("button", { hidden: true }).map((button) => button.getAttribute("aria-label"));
const press = (name: string) => fireEvent.click(screen.getByRole("button", { name, hidden: true }));

test("a press closes the dialog first, then runs its action, once", async () => {
  const log: string[] = [];
  const note = (entry: string) => () => log.push(entry);
  const ask = () =>
    showDialog(
      "Leave?",
      undefined,
      [
        { text: "Stay", style: "cancel", onPress: note("stayed") },
        {
          text: "Leave",
          onPress: () => {
            note("left")();
            showDialog("Asked last", undefined, undefined, { onPresent: note("last seen") });
          },
        },
      ],
      { onDismiss: note("dismissed"), onPresent: note("seen") },
    );
  act(() => {
    ask();
    showDialog("Waiting", undefined, undefined, { onPresent: note("waiting seen") });
  });
  await nextFrame();
  expect(labels()).toEqual(["Leave", "Stay"]);

  const leave = screen.getByRole("button", { name: "Leave", hidden: true });
  act(() => {
    leave.click();
    leave.click();
  });
  await nextFrame();
  expect(labels()).toEqual(["Got it"]);
  press("Got it");
  await nextFrame();
  expect(log).toEqual(["seen", "left", "waiting seen", "last seen"]);
});

test("a dialog taken back before it was on screen was never seen", async () => {
  const onPresent = jest.fn();
  let takeBack = () => {};
  act(() => {
    takeBack = showDialog("Gone", undefined, undefined, { onPresent });
  });
  act(() => takeBack());
  await nextFrame();
  expect(onPresent).not.toHaveBeenCalled();
});

test("a double tap closes one dialog, not the next one behind it", async () => {
  act(() => {
    showDialog("First");
    showDialog("Second");
  });
  const tap = (timestamp: number) => {
    const button = screen.getByRole("button", { name: "Got it", hidden: true });
    fireEvent(button, Object.assign(createEvent.click(button, { detail: 1 }), { pageX: 9, pageY: 9, timestamp }));
  };
  tap(1_000);
  await nextFrame();
  tap(1_200);
  await nextFrame();
  screen.getByText("Second");
  tap(1_700);
  await nextFrame();
});
