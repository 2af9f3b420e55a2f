import { filesOfPath } from "./filesOfPath";

const LAYOUTS = ["./_layout.tsx", "./(tabs)/_layout.tsx"];
const FILES = [...LAYOUTS, "./(tabs)/index.tsx", "./history/_layout.tsx", "./history/index.tsx", "./history/[id].tsx"];

test.each([
  ["/", ["./(tabs)/index.tsx"]],
  ["/history/", ["./history/_layout.tsx", "./history/index.tsx"]],
  ["/history/n1", ["./history/_layout.tsx", "./history/[id].tsx"]],
  ["/nowhere", []],
])("%s needs the outer layouts and %j", (path, files) => {
  expect(filesOfPath(FILES, path)).toEqual([...LAYOUTS, ...files]);
});
