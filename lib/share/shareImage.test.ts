import type { ScrollView } from "react-native";

import { pictures } from "@/native/pictures";

import { exportImage, type ImageRef, saveSleepScoreImage, shareSleepScoreCard } from "./shareImage";

jest.mock("@/native/pictures", () => ({
  pictures: { capture: jest.fn(), share: jest.fn(), saveToPhotos: jest.fn(), release: jest.fn() },
}));

const device = jest.mocked(pictures);
const drawn: ImageRef = { current: {} as ScrollView };
const missing: ImageRef = { current: null };
const url = "file:///picture.png";

beforeEach(() => {
  jest.clearAllMocks();
  device.capture.mockResolvedValue(url);
  device.share.mockResolvedValue({ sheet: true });
});

test.each([
  [86, undefined, "I scored 86/100 on Zevivu last night — 7h 05m of sleep. Sleep more, live better."],
  [null, null, "I slept 7h 05m last night, tracked with Zevivu."],
  [86, ["A", "B"], "A\nB"],
  [86, [], ""],
])("score %s with lines %j goes out with its picture", async (score, lines, message) => {
  await shareSleepScoreCard(drawn, { score, duration: "7h 05m" }, lines);
  expect(device.share).toHaveBeenCalledWith({ message, url });
});

test("without a picture the text is shared alone, but a save and an export fail", async () => {
  await shareSleepScoreCard(missing, { score: 1, duration: "" }, ["A"]);
  await expect(saveSleepScoreImage(missing)).rejects.toThrow();
  await expect(exportImage(missing, false)).rejects.toThrow();
  expect(device.share.mock.calls).toStrictEqual([[{ message: "A" }]]);
});

test("a refused save says why, and an export lets go of its capture all the same", async () => {
  device.saveToPhotos.mockResolvedValue(false);
  await expect(exportImage(drawn, true)).rejects.toThrow("shareImagePhotosDenied");
  expect(device.release).toHaveBeenCalledWith(url);
});
