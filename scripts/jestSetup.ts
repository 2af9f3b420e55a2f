import { TextDecoder, TextEncoder } from "node:util";

jest.mock("@react-native-async-storage/async-storage", () =>
  jest.requireActual("@react-native-async-storage/async-storage/jest/async-storage-mock"),
);

const ignore = () => undefined;
const matchMedia = (media: string) => ({
  matches: false,
  media,
  addListener: ignore,
  removeListener: ignore,
  addEventListener: ignore,
  removeEventListener: ignore,
});

// The browser that the tests run in lacks these three.
Object.assign(globalThis, { TextDecoder, TextEncoder, matchMedia });
