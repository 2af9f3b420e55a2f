import { clearFormatters, clock24, clockAtMinutes, formatCountK, formatDate, formatNumber } from "./format";
import { SUPPORTED_LOCALES } from "./locale";

beforeEach(clearFormatters);

test.each(SUPPORTED_LOCALES)("midnight and the small hours read as two digits in %s", (locale) => {
  const day = (hour: number, minute: number) => new Date(2026, 0, 5, hour, minute);
  expect(clock24(day(0, 5), locale)).toBe("00:05");
  expect(clock24(day(7, 5), locale)).toBe("07:05");
  expect(clock24(day(23, 59), locale)).toBe("23:59");
});

test.each([
  [-30, "23:30"],
  [1440, "00:00"],
  [89.5, "01:30"],
  [NaN, "—"],
])("minute %p of the day reads %s", (minutes, text) => {
  expect(clockAtMinutes(minutes, "en")).toBe(text);
});

test("a planned time in the hour that the clocks skip keeps its own text", () => {
  jest.useFakeTimers({ now: new Date("2026-03-08T12:00:00Z") });
  expect(clockAtMinutes(150, "en")).toBe("02:30");
  jest.useRealTimers();
});

test.each([
  [3.9, "en", "3"],
  [-5, "en", "0"],
  [1_250, "en", "1.3k"],
  [999_950, "en", "1000k"],
  [9_999, "ja", "9,999"],
  [15_000, "zh-TW", "1.5万"],
  [15_000, "ja", "1.5万"],
  [12_345, "ko", "1.2만"],
] as const)("%p counts in %s as %s", (value, locale, text) => {
  expect(formatCountK(value, locale)).toBe(text);
});

test("what rounds to nothing has no sign", () => {
  const whole = { maximumFractionDigits: 0 };
  expect([-0, -0.4, -0.6, 0.4].map((value) => formatNumber(value, whole, "en"))).toEqual(["0", "0", "-1", "0"]);
});

test("an instant that isn't one shows as a dash", () => {
  expect(formatDate(new Date("never"))).toBe("—");
  expect(formatDate(8.64e15 + 1)).toBe("—");
  expect(clock24("never")).toBe("—");
});

test("formatters are kept by locale and options, the oldest going first", () => {
  const build = jest.spyOn(Intl, "NumberFormat");
  formatNumber(1, { maximumFractionDigits: 1, useGrouping: false }, "en");
  formatNumber(1, { useGrouping: false, maximumFractionDigits: 1, style: undefined }, "en");
  expect(build).toHaveBeenCalledTimes(1);
  for (let digits = 1; digits <= 21; digits++) {
    for (const locale of ["en", "ja", "ko"] as const) formatNumber(1, { minimumIntegerDigits: digits }, locale);
  }
  formatNumber(1, { maximumFractionDigits: 1, useGrouping: false }, "en");
  expect(build).toHaveBeenCalledTimes(64);
  formatNumber(1, { minimumIntegerDigits: 3, maximumFractionDigits: 3 }, "en");
  formatNumber(1, { maximumFractionDigits: 1, useGrouping: false }, "en");
  expect(build).toHaveBeenCalledTimes(66);
  build.mockRestore();
});
