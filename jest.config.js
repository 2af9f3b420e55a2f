// A zone whose clocks change, so that nights over such a change are tested on every machine.
process.env.TZ = "Europe/Berlin";

/** @type {import("jest").Config} */
module.exports = {
  preset: "jest-expo/web",
  setupFiles: ["<rootDir>/scripts/jestSetup.ts"],
  testMatch: ["<rootDir>/**/*.test.ts", "<rootDir>/**/*.test.tsx"],
  testPathIgnorePatterns: ["/node_modules/", "/dist/", "<rootDir>/e2e/"],
};
