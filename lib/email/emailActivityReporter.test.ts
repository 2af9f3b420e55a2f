import { MINUTE } from "@/lib/time/durations";

import { createEmailActivityReporter } from "./emailActivityReporter";

test("the same language is reported once in a quarter of an hour, a new one after a minute", async () => {
  let time = 0;
  const send = jest.fn(async (_locale: string, _signal: AbortSignal) => undefined);
  const onFailure = jest.fn();
  const reporter = createEmailActivityReporter({ send, onFailure, now: () => time });
  const reportAt = (minute: number, locale: string) => {
    time = minute * MINUTE;
    return reporter.report(locale);
  };

  for (let minute = 0; minute <= 15; minute++) await reportAt(minute, "en");
  await reportAt(15.5, "ja");
  await reportAt(16, "ja");
  await reportAt(17, "en");
  expect(send.mock.calls.map(([locale]) => locale)).toEqual(["en", "en", "ja", "en"]);

  send.mockRejectedValueOnce(new Error("expired"));
  await reportAt(18, "ko");
  expect(onFailure).toHaveBeenCalledTimes(1);

  send.mockReturnValueOnce(new Promise(() => undefined));
  void reportAt(19, "ko");
  await reportAt(21, "ko");
  expect(send).toHaveBeenCalledTimes(6);
  reporter.cancel();
  expect(send.mock.lastCall?.[1].aborted).toBe(true);
  await reportAt(21, "ko");
  expect(send).toHaveBeenCalledTimes(7);
});
