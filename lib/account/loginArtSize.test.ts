import { loginArtSize } from "./loginArtSize";

test.each([
  [390, 844, 236],
  [430, 932, 261],
  [768, 1024, 280],
  [600, 400, 150],
  [180, 400, 124],
])("a window of %d × %d gives the picture %d points", (width, height, size) => {
  expect(loginArtSize(width, height, 28)).toBe(size);
});
