import { act, createEvent, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";

import { LanguageProvider } from "@/i18n/language";
import { readDorm } from "@/lib/dorm/readers";
import { ThemeProvider } from "@/ui/theme";

import { CheerBar } from "./cheerBar";

test("a double tap sends one cheer, however fast the server answers", async () => {
  const onSend = jest.fn();
  const member = (id: string) => ({ id, name: id });
  function Cheers() {
    const [cheersLeft, setLeft] = useState(3);
    const you = { cheersLeft, cheersPerDay: 3 };
    const dorm = readDorm({ id: "d", members: ["Mina", "Jonas"].map(member), cheers: [], season: {}, you });
    const send = () => {
      onSend();
      setLeft(cheersLeft - 1);
    };
    return <CheerBar dorm={dorm} onClearTarget={jest.fn()} onSend={send} sending={false} target={null} />;
  }
  render(
    <ThemeProvider>
      <LanguageProvider>
        <Cheers />
      </LanguageProvider>
    </ThemeProvider>,
  );
  await act(async () => undefined);
  const chip = screen.getByRole("button", { name: /doing great/ });
  const tap = (timestamp: number) =>
    fireEvent(chip, Object.assign(createEvent.click(chip, { detail: 1 }), { pageX: 100, pageY: 100, timestamp }));
  tap(1_000);
  tap(1_200);
  expect(onSend).toHaveBeenCalledTimes(1);
  tap(2_000);
  expect(onSend).toHaveBeenCalledTimes(2);
});
