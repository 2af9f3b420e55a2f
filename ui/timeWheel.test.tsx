import { act, fireEvent, render, screen } from "@testing-library/react";
import { useState } from "react";

import { LanguageProvider } from "@/i18n/language";

import { dateFieldOrder } from "./clockHabits";
import { ThemeProvider } from "./theme";
import { TimeWheel } from "./timeWheel";

const HOUR = "Hour";
const MINUTE = "Minute";
const HALF_DAY = "AM or PM";

async function turn(...wheels: string[]) {
  await act(async () => {
    for (const wheel of wheels) fireEvent.keyDown(screen.getByRole("slider", { name: wheel }), { key: "ArrowUp" });
  });
}

async function show(time: Date, settings: { hour12: boolean; minuteStep?: number }) {
  const heard: Date[] = [];
  function Screen() {
    const [value, setValue] = useState(time);
    const onChange = (next: Date) => {
      heard.push(next);
      setValue(next);
    };
    return <TimeWheel value={value} onChange={onChange} {...settings} />;
  }
  await act(async () => {
    render(
      <LanguageProvider>
        <ThemeProvider>
          <Screen />
        </ThemeProvider>
      </LanguageProvider>,
    );
  });
  return heard;
}

const shown = (wheel: string) => screen.getByRole("slider", { name: wheel }).getAttribute("aria-valuetext");

test("an hour and a minute that settle at the same time are both kept", async () => {
  const heard = await show(new Date(2024, 1, 29, 6, 10), { hour12: false });
  await turn(HOUR, MINUTE);
  expect(heard.at(-1)).toEqual(new Date(2024, 1, 29, 7, 11));
});

test("on a 12-hour clock, noon follows 11 AM and the hour wheel turns the half-day along", async () => {
  await show(new Date(2024, 1, 29, 11, 15), { hour12: true });
  expect([HOUR, MINUTE, HALF_DAY].map(shown)).toEqual(["11", "15", "AM"]);
  await turn(HOUR);
  expect([HOUR, MINUTE, HALF_DAY].map(shown)).toEqual(["12", "15", "PM"]);
});

test("choosing PM just after midnight gives just after noon", async () => {
  const heard = await show(new Date(2024, 1, 29, 0, 15), { hour12: true });
  await turn(HALF_DAY);
  expect(heard).toEqual([new Date(2024, 1, 29, 12, 15)]);
});

test("past midnight the day stays, and only the minute wheel puts a minute on a step", async () => {
  const heard = await show(new Date(2024, 1, 29, 23, 58), { hour12: false, minuteStep: 5 });
  expect(shown(MINUTE)).toBe("00");
  await turn(HOUR);
  await turn(MINUTE);
  expect(heard).toEqual([new Date(2024, 1, 29, 0, 58), new Date(2024, 1, 29, 0, 5)]);
});

test("a language that can't be formatted keeps its usual date order", () => {
  expect(dateFieldOrder("ja")).toEqual(["year", "month", "day"]);
  const format = jest.spyOn(Intl, "DateTimeFormat").mockImplementation(() => {
    throw new RangeError();
  });
  expect([dateFieldOrder("ko"), dateFieldOrder("en")]).toEqual([
    ["year", "month", "day"],
    ["month", "day", "year"],
  ]);
  format.mockRestore();
});
