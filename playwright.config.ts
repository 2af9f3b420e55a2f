import { availableParallelism } from "node:os";

import { defineConfig } from "@playwright/test";

// The server of a journey lives in the same zone as its browser.
process.env.TZ = "Europe/Berlin";

export default defineConfig({
  testDir: "e2e",
  testMatch: "*.spec.ts",
  outputDir: "dist/journeys",
  fullyParallel: true,
  workers: Math.min(4, availableParallelism()),
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: "list",
  use: {
    launchOptions: {
      executablePath: process.env.CHROMIUM ?? "/usr/bin/chromium",
      args: [
        "--disable-quic",
        "--disable-background-networking",
        "--disable-component-update",
        "--disable-sync",
        // A microphone that beeps once a second.
        "--use-fake-device-for-media-stream",
        // Chromium's headless shell has nobody to ask for it.
        "--use-fake-ui-for-media-stream",
      ],
    },
    permissions: ["microphone"],
    viewport: { width: 390, height: 844 },
    locale: "en-US",
    timezoneId: process.env.TZ,
    screenshot: "only-on-failure",
  },
});
