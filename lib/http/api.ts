import { accountDataOperation } from "@/lib/app/accountData";
import { ApiError, AppError } from "@/lib/app/appError";
import * as json from "@/lib/json/readers";
import { device } from "@/native/device";

import { installation } from "./installation";

const TIMEOUT_MS = 15_000;
const INSTALLATION_WAIT_MS = 500;
const LOOPBACK_HOSTS = ["localhost", "127.0.0.1", "[::1]", "::1"];

export type ApiRequest = {
  method?: "GET" | "POST" | "PUT" | "PATCH" | "DELETE";
  token?: string;
  /** Any JSON value; none when absent. */
  body?: unknown;
  signal?: AbortSignal;
};

/** A phone can't reach the server on a developer's desk, so there a loopback address means production. */
export function resolveBaseUrl(configured: string, production: string, physical: boolean): string {
  const base = configured.trim().replace(/\/$/, "");
  return physical && LOOPBACK_HOSTS.includes(hostOf(base)) ? production : base;
}

function hostOf(address: string): string {
  try {
    return new URL(address).hostname;
  } catch {
    return "";
  }
}

const baseUrl = resolveBaseUrl(
  process.env.EXPO_PUBLIC_API_URL ?? "",
  process.env.EXPO_PUBLIC_PRODUCTION_API_URL ?? "",
  device.physical,
);

export const apiConfigured = baseUrl !== "";

const deletedSessionListeners = new Set<(token: string) => void>();

/** Called with the token of a call that the server refused because its account is gone. */
export function onDeletedSession(listener: (token: string) => void): () => void {
  deletedSessionListeners.add(listener);
  return () => {
    deletedSessionListeners.delete(listener);
  };
}

export function appVersionHeaders(): Record<string, string> {
  return device.appVersion ? { "X-Zevivu-App-Version": encodeURIComponent(device.appVersion.slice(0, 32)) } : {};
}

function headerValue(text: string): string {
  return encodeURIComponent(text.replace(/[\x00-\x1f\x7f]/g, "").slice(0, 100));
}

/** Says which device asks; sent with sign-in calls only. Slow storage never holds a sign-in up. */
export async function clientContextHeaders(): Promise<Record<string, string>> {
  const installationId = await withTimeLimit(installation.getId(), INSTALLATION_WAIT_MS);
  const values = [
    ["X-Zevivu-Installation-ID", installationId],
    ["X-Zevivu-Device-Model", device.model],
    ["X-Zevivu-OS-Name", device.osName],
    ["X-Zevivu-OS-Version", device.osVersion],
    ["X-Zevivu-App-Version", device.appVersion],
    ["X-Zevivu-App-Build", device.appBuild],
  ] as const;
  const headers: Record<string, string> = { "X-Zevivu-Client": "app" };
  for (const [name, value] of values) if (value) headers[name] = headerValue(value);
  return headers;
}

async function withTimeLimit<T>(work: Promise<T>, ms: number): Promise<T | null> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<null>((resolve) => {
    timer = setTimeout(() => resolve(null), ms);
  });
  try {
    return await Promise.race([work, limit]);
  } finally {
    clearTimeout(timer);
  }
}

const readRefusal = json.object({ code: json.or(json.string, undefined), error: json.or(json.string, undefined) });

async function request(path: string, { method = "GET", token, body, signal }: ApiRequest): Promise<unknown> {
  if (!baseUrl) throw new AppError("accountsAreNotConfiguredYet");
  const cancel = new AbortController();
  const abort = () => cancel.abort();
  if (signal?.aborted) abort();
  signal?.addEventListener("abort", abort);
  const timer = setTimeout(abort, TIMEOUT_MS);
  try {
    const context = path.startsWith("/auth/") ? await clientContextHeaders().catch(() => ({})) : appVersionHeaders();
    const reply = await fetch(baseUrl + path, {
      method,
      headers: {
        Accept: "application/json",
        ...context,
        ...(body === undefined ? {} : { "Content-Type": "application/json" }),
        ...(token ? { Authorization: `Bearer ${token}` } : {}),
      },
      body: body === undefined ? undefined : JSON.stringify(body),
      signal: cancel.signal,
    });
    return await readReply(reply, path, token);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener("abort", abort);
  }
}

async function readReply(reply: Response, path: string, token: string | undefined): Promise<unknown> {
  const fallbackCode = path.startsWith("/wellness/") && reply.status === 404 ? "health_service_unavailable" : undefined;
  let body: unknown;
  try {
    body = json.parse(await reply.text(), json.unknown);
  } catch {
    throw reply.ok ? new AppError("networkError") : new ApiError(reply.status, fallbackCode);
  }
  if (reply.ok) return body;
  const { code = fallbackCode, error } = readRefusal(json.fieldsOf(body));
  if (reply.status === 401 && token && (code === "account_deletion_pending" || code === "account_deleted")) {
    deletedSessionListeners.forEach((listener) => listener(token));
  }
  throw new ApiError(reply.status, code, error);
}

/** These go on while a deletion keeps every other call on account data out. */
function isOutsideGate(path: string, method: string | undefined): boolean {
  return path.startsWith("/auth/") || path.startsWith("/account-deletion") || (path === "/me" && method === "DELETE");
}

/** One JSON request to the app's own server. The reply is the caller's to check. */
export function api(path: string, options: ApiRequest = {}): Promise<unknown> {
  if (isOutsideGate(path, options.method)) return request(path, options);
  return accountDataOperation(async (assertLive) => {
    const reply = await request(path, options);
    assertLive();
    return reply;
  });
}
