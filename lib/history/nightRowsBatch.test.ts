import { nextNightRows } from "./nightRowsBatch";

test("rows grow near the end, once for each height", () => {
  const [first, nearEnd] = [
    { limit: 20, grownAt: 0 },
    { offset: 1_000, viewport: 500, content: 2_000 },
  ];
  const grown = nextNightRows(first, 300, nearEnd);
  expect(grown.limit).toBe(40);
  expect(nextNightRows(grown, 300, nearEnd)).toBe(grown);
  expect(nextNightRows(first, 300, { ...nearEnd, offset: 999 })).toBe(first);
});
