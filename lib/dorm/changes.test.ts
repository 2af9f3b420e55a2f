import { AppError } from "@/lib/app/appError";

import { fetchMyDorm, sendDormCheer } from "./api";
import { cheer } from "./changes";
import { readDorm } from "./readers";

jest.mock("./api", () => ({ fetchMyDorm: jest.fn(), sendDormCheer: jest.fn() }));

test("after a cheer whose answer was lost, one for somebody else is sent, too", async () => {
  const dormWith = (cheersLeft: number) =>
    readDorm({ id: "d", members: [], cheers: [], season: {}, you: { cheersLeft } });
  const offline = new AppError("networkError");
  jest.mocked(sendDormCheer).mockRejectedValueOnce(offline).mockResolvedValue(dormWith(1));
  jest.mocked(fetchMyDorm).mockRejectedValueOnce(offline).mockResolvedValue(dormWith(2));

  await expect(cheer("token", dormWith(3), "proud", "jonas")).rejects.toThrow(offline);
  await cheer("token", dormWith(3), "proud", "amara");
  expect(sendDormCheer).toHaveBeenLastCalledWith("token", "d", "proud", "amara");
});
