/*
 * Drives LessonScreen through a whole lesson, from picking an answer to finishing, and checks that
 * the finish is reported once while the lesson text stays on screen.
 */
import { act, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";

import { LanguageProvider } from "@/i18n/language";
import { LESSONS } from "@/lib/lessons/lessons";
import { ThemeProvider } from "@/ui/theme";

import { LessonScreen } from "./lessonScreen";

// Stands in for the native insets, so no provider is needed around the screen.
jest.mock("react-native-safe-area-context", () => ({ useSafeAreaInsets: () => ({ bottom: 0 }) }));
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ buddyId: "rudu" }) }));

test("a finished lesson counts from the press on, and stays in sight while it is celebrated", async () => {
  const onFinish = jest.fn();
  // Plays the owner of the done flag: it turns true within the finishing press, which is the
  // moment the screen could switch views too early.
  function Host() {
    const [done, setDone] = useState(false);
    const finish = () => {
      onFinish();
      setDone(true);
    };
    return <LessonScreen done={done} lesson={LESSONS[0]} onClose={jest.fn()} onFinish={finish} read={{}} streak={1} />;
  }
  render(
    <ThemeProvider>
      <LanguageProvider>
        <Host />
      </LanguageProvider>
    </ThemeProvider>,
  );
  // The async act lets promises and state updates started by the click settle before the next step
  // looks for its button.
  const press = (name: RegExp) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));
  await act(async () => void fireEvent.click(screen.getByRole("radio", { name: "True" })));
  await press(/^See answer/);
  await press(/^Finish lesson/);
  expect(onFinish).toHaveBeenCalledTimes(1);
  // Done is true by now and LessonDone shows no lesson text, so this match means the reading view
  // is still mounted.
  expect(screen.queryByText("Van Dongen", { exact: false })).not.toBeNull();
});
