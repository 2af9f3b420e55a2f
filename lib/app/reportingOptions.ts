import type { ReportingOptions } from "@/native/errorReporter";

/** Build settings; reporting stays off unless all of them agree. */
export type ReportingSettings = {
  enabled?: string;
  /** "true" lets a development build report. */
  allowDev?: string;
  /** "true" when the reporter's native half is part of the build. */
  nativeReady?: string;
  /** The address of the app's own gateway, with a public key. */
  dsn?: string;
  /** The project number that ends the address. */
  project?: string;
  environment?: string;
};

// Reports go only to a gateway of our own, never straight to the service's hosts.
const HOSTED_DOMAINS = ["sentry.io", "getsentry.com"];

export function isGatewayAddress(address: string, project: string): boolean {
  let url: URL;
  try {
    url = new URL(address);
  } catch {
    return false;
  }
  const host = url.hostname.toLowerCase().replace(/\.$/, "");
  const hosted = HOSTED_DOMAINS.some((domain) => host === domain || host.endsWith(`.${domain}`));
  return (
    url.protocol === "https:" &&
    host !== "" &&
    !hosted &&
    /^[\w-]+$/.test(url.username) &&
    !/[?#]/.test(address) &&
    url.password === "" &&
    /^\d{16}$/.test(project) &&
    url.pathname.split("/").at(-1) === project
  );
}

/** Errors only: nothing about the person, no trail of what they did, no pictures, no timings. */
export function createReportingOptions(
  settings: ReportingSettings,
  platform: string,
  isDevelopment: boolean,
): ReportingOptions | null {
  const { enabled, allowDev, nativeReady, dsn = "", project = "" } = settings;
  const environment = settings.environment?.trim() ?? "";
  if (isDevelopment && (allowDev !== "true" || environment !== "development")) return null;
  if (platform !== "ios" && platform !== "android") return null;
  if (enabled !== "true" || nativeReady !== "true") return null;
  if (!isGatewayAddress(dsn, project) || !/^[\w-]{1,64}$/.test(environment)) return null;
  return {
    dsn,
    environment,
    enabled: true,
    debug: false,
    sampleRate: 1,

    enableNative: true,
    autoInitializeNativeSdk: true,
    enableNativeCrashHandling: true,
    enableNdk: true,
    enableMetricKit: true,
    enableMetricKitRawPayload: false,

    sendDefaultPii: false,
    sendClientReports: false,
    enableLogs: false,
    enableAutoSessionTracking: false,
    enableCaptureFailedRequests: false,
    attachScreenshot: false,
    attachViewHierarchy: false,
    maxBreadcrumbs: 0,
    beforeBreadcrumb: () => null,

    enableAutoPerformanceTracing: false,
    enableAppStartTracking: false,
    enableNativeFramesTracking: false,
    enableStallTracking: false,
    enableUserInteractionTracing: false,
    tracePropagationTargets: [],
    beforeSendTransaction: () => null,

    beforeSend: (event) => ({
      ...event,
      user: undefined,
      request: undefined,
      extra: undefined,
      breadcrumbs: undefined,
    }),
  };
}
