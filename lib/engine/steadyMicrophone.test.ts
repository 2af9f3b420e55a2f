import type { Listening } from "./ports";
import { createSteadyMicrophone } from "./steadyMicrophone";

test("a night that ends while the speaker wakes for the next try opens no microphone any more", async () => {
  let lose = () => {};
  const open = jest.fn(async (lost: () => void) => void (lose = lost));
  const listening = { open, shut: jest.fn() } as Partial<Listening> as Listening;
  let wakeUp = () => {};
  const speakerWakes = () => new Promise<void>((resolve) => (wakeUp = resolve));
  const atOnce = (_ms: number, run: () => void) => {
    run();
    return () => undefined;
  };
  const microphone = createSteadyMicrophone(listening, speakerWakes, () => undefined, atOnce);
  await microphone.open();
  lose();
  microphone.end();
  wakeUp();
  await new Promise((resolve) => setTimeout(resolve));
  expect(open).toHaveBeenCalledTimes(1);
});
