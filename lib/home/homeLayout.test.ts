import { homeLayout } from "./homeLayout";

test.each([
  ["nothing is measured yet", 390, { viewport: 0, top: 0, words: 0, deck: 0 }, 186, true],
  ["a tall phone: as wide as the page allows", 390, { viewport: 770, top: 180, words: 70, deck: 76 }, 209, true],
  ["a low phone: what is left", 390, { viewport: 500, top: 180, words: 70, deck: 76 }, 174, true],
  ["a lower one: the words make room", 390, { viewport: 450, top: 180, words: 70, deck: 76 }, 194, false],
  ["too low for all: never smaller than this", 390, { viewport: 300, top: 180, words: 70, deck: 76 }, 158, false],
  ["a wide page", 600, { viewport: 770, top: 180, words: 70, deck: 76 }, 229, true],
])("%s", (_, frameWidth, heights, height, speaks) => {
  expect(homeLayout(frameWidth, heights)).toEqual({ scene: { width: 1.75 * height, height }, speaks });
});
