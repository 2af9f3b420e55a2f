import { TextDecoder, TextEncoder } from "node:util";

jest.mock("@react-native-async-storage/async-storage", () =>
  jest.requireActual("@react-native-async-storage/async-storage/jest/async-storage-mock"),
);

// The browser that the tests run in lacks these two.
Object.assign(globalThis, { TextDecoder, TextEncoder });
