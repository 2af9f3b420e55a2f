import { type Insets, navigationLayout, type NavigationLayout } from "./navigationLayout";

type Case = [name: string, window: [width: number, height: number, insets?: Insets], layout: Partial<NavigationLayout>];

test.each<Case>([
  ["phone", [390, 844, { top: 47, bottom: 34 }], { rail: false, pageWidth: 390, frameWidth: 390, frameLeft: 0 }],
  [
    "smallest window with a rail",
    [720, 480],
    { rail: true, frameWidth: 512, frameLeft: 104, railRect: { x: 628, y: 208, width: 80, height: 256 } },
  ],
  ["one point too narrow", [719, 1000], { rail: false, frameWidth: 600, frameLeft: 59.5 }],
  ["room for the rail", [720, 480, { top: 192 }], { rail: true }],
  ["one point too low", [720, 480, { top: 193 }], { rail: false }],
  ["phone on its side", [844, 390, { left: 47, right: 47 }], { rail: false, frameWidth: 600, frameLeft: 122 }],
  [
    "upright tablet",
    [800, 1280, { top: 24 }],
    { rail: true, frameWidth: 592, railBottom: 16, railRect: { x: 708, y: 1008, width: 80, height: 256 } },
  ],
  ["tablet on its side", [1024, 768, { top: 24, bottom: 20 }], { rail: true, frameWidth: 600, railBottom: 20 }],
  ["wide side insets", [760, 1000, { left: 30 }], { rail: false, railRight: 42 }],
])("%s", (_name, window, layout) => {
  expect(navigationLayout(...window)).toMatchObject(layout);
});
