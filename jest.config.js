// A zone whose clocks change, so that nights over such a change are tested on every machine.
process.env.TZ = "Europe/Berlin";

/** @type {import("jest").Config} */
module.exports = {
  preset: "jest-expo/web",
  setupFiles: ["<rootDir>/scripts/jestSetup.ts"],
  moduleNameMapper: {
    // Tests translate into any language without loading it first.
    "/otherLanguages$": "<rootDir>/i18n/otherLanguages.ts",
    // Nothing has a size in them, so nothing scrolls.
    "/scrollReach$": "<rootDir>/ui/scrollReach.ts",
  },
  testMatch: ["<rootDir>/**/*.test.ts", "<rootDir>/**/*.test.tsx"],
  // The first test of a screen waits until all that it needs has been compiled; on a small machine that takes minutes.
  testTimeout: 600_000,
  testPathIgnorePatterns: ["/node_modules/", "/dist/", "<rootDir>/e2e/"],
};
