import { type Finished, run } from "./run";

/** Where the built page lies; the journeys serve it from there. */
export const WEB_BUILD = "dist/web";

/** The built page finds its server beside itself, so each journey can bring a server of its own. */
export function buildWeb(settings: Record<string, string> = {}): Promise<Finished> {
  return exportApp("web", WEB_BUILD, { EXPO_PUBLIC_API_URL: "/api", ...settings });
}

/** For the journeys, as at a desk, a night can begin in the past; no release knows how. */
export const buildForJourneys = () => buildWeb({ EXPO_PUBLIC_DESK: "1" });

export function buildPhone(platform: "android" | "ios"): Promise<Finished> {
  return exportApp(platform, `dist/${platform}`);
}

export function exportApp(
  platform: string,
  folder: string,
  settings: Record<string, string> = {},
  project = process.cwd(),
): Promise<Finished> {
  return run("npx", ["expo", "export", "--platform", platform, "--output-dir", folder], {
    cwd: project,
    patient: platform !== "web",
    env: { ...process.env, EXPO_NO_TELEMETRY: "1", CI: "1", ...settings },
  });
}
