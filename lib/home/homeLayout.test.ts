import { homeLayout } from "./homeLayout";

test.each([
  ["nothing is measured yet", 390, { viewport: 0, top: 0, deck: 0, plan: 0 }, 186, 214],
  ["a tall phone: as wide as the page allows", 390, { viewport: 900, top: 180, deck: 380, plan: 200 }, 209, 300],
  ["a lower one: what is left", 390, { viewport: 750, top: 180, deck: 380, plan: 200 }, 190, 222],
  ["too low for all: never smaller than this", 390, { viewport: 500, top: 180, deck: 380, plan: 200 }, 158, 214],
  ["a wide page", 600, { viewport: 900, top: 180, deck: 380, plan: 200 }, 229, 300],
])("%s", (_, frameWidth, heights, height, planLimit) => {
  expect(homeLayout(frameWidth, heights)).toEqual({ scene: { width: 1.75 * height, height }, planLimit });
});
