import { render } from "@testing-library/react";

import { drainAccountData } from "@/lib/app/accountData";
import { pictures } from "@/native/pictures";

import { CaptureCleanup } from "./captureCleanup";

jest.mock("@/native/pictures", () => ({ pictures: { releaseAll: jest.fn() } }));

test("captured pictures go at the start, and in a wipe, for which the app has unmounted", async () => {
  const app = render(<CaptureCleanup />);
  expect(pictures.releaseAll).toHaveBeenCalledTimes(1);
  app.unmount();
  await drainAccountData();
  expect(pictures.releaseAll).toHaveBeenCalledTimes(2);
});
