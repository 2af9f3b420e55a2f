import { format } from "node:util";

import { reportFault, takeFaults } from "./faults";

const LONGEST_MESSAGE = 1_200;

for (const level of ["warn", "error"] as const) {
  jest.spyOn(console, level).mockImplementation((...parts: unknown[]) => {
    reportFault(`console.${level}: ${format(...parts).slice(0, LONGEST_MESSAGE)}`);
  });
}

// Only once all modules are loaded: Reanimated starts its UI runtime as it loads.
beforeAll(() => void jest.useFakeTimers());

afterEach(() => expect(takeFaults()).toEqual([]));
