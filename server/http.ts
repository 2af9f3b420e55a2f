import http from "node:http";
import type { AddressInfo } from "node:net";

import { isTimeZone } from "@/lib/time/dayKeys";

import { serveSite } from "./site";
import type { Account, World } from "./world";

export type Call = {
  params: Record<string, string>;
  query: URLSearchParams;
  headers: http.IncomingHttpHeaders;
  /** The JSON body, or the fields of a form; an empty object without one. */
  body: Record<string, unknown>;
  token: string;
  /** The address that the caller reached the API under. */
  origin: string;
};

export type Answer = object;

/** A page or a redirect, where a reply isn't JSON. */
export class Page {
  constructor(
    readonly html: string,
    readonly headers: Record<string, string> = {},
    readonly status = 200,
  ) {}
}

export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    readonly error?: string,
  ) {
    super(code);
  }
}

type Method = "GET" | "POST" | "PUT" | "PATCH" | "DELETE";

/** A route gets the account of the caller's token; an `open` one needs no sign-in, and then gets null. */
export type Route =
  | {
      method: Method;
      path: string;
      open: true;
      answer(call: Call, world: World, account: Account | null): Answer | Promise<Answer>;
    }
  | {
      method: Method;
      path: string;
      open?: false;
      answer(call: Call, world: World, account: Account): Answer | Promise<Answer>;
    };

/** What a person at a desk or a journey asks the server to do wrong. */
export type Fault = {
  method?: string;
  /** The beginning of the path. */
  path: string;
  status?: number;
  code?: string;
  delayMs?: number;
  /** Loses the connection: the request never arrives, or with "reply" the work is done and nobody hears of it. */
  drop?: boolean | "reply";
  /** Sent with status 200 in place of the real reply. */
  reply?: object | null;
  /** Leaves out of the real reply whatever is empty, zero or false. */
  bare?: boolean;
  /** How many calls it spoils; all of them when absent. */
  times?: number;
};

export type LoggedCall = { method: string; path: string; status: number; body: unknown; token: string };

export type StandInServer = {
  url: string;
  world: World;
  log: LoggedCall[];
  faults(): readonly Fault[];
  fail(fault: Fault): void;
  heal(): void;
  close(): Promise<void>;
};

/** Where the server's own page stands, for people at a desk. */
export const DESK_PATH = "/desk";

const FORM = "application/x-www-form-urlencoded";

const CORS = {
  "Access-Control-Allow-Origin": "*",
  "Access-Control-Allow-Methods": "GET, POST, PUT, PATCH, DELETE, OPTIONS",
  "Access-Control-Max-Age": "600",
};

/** An iPhone keeps replies on disk, and a deletion of the account doesn't reach them there. */
const KEPT_NOWHERE = { "Cache-Control": "no-store" };

function decodePart(part: string): string {
  try {
    return decodeURIComponent(part);
  } catch {
    throw new Refusal(400, "bad_request", "The path is malformed.");
  }
}

function matchPath(pattern: string, path: string): Record<string, string> | null {
  const wanted = pattern.split("/");
  const given = path.split("/");
  if (wanted.length !== given.length) return null;
  const params: Record<string, string> = {};
  for (const [index, part] of wanted.entries()) {
    const value = given[index] ?? "";
    if (part.startsWith(":")) params[part.slice(1)] = decodePart(value);
    else if (part !== value) return null;
  }
  return params;
}

async function readBody(request: http.IncomingMessage): Promise<Record<string, unknown>> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  const text = Buffer.concat(chunks).toString("utf8");
  if (!text) return {};
  if (request.headers["content-type"] === FORM) return Object.fromEntries(new URLSearchParams(text));
  try {
    const value: unknown = JSON.parse(text);
    if (value !== null && typeof value === "object") return value as Record<string, unknown>;
  } catch {
    // Told to the caller below.
  }
  throw new Refusal(400, "bad_request", "The body is not a JSON object.");
}

/** The app demands these even when there is nothing: a reply without them was cut short. */
const ALWAYS_SENT = new Set(
  [
    "address announcements attempts balance blocked campaigns connections covered current days devices episodes",
    "erased hasMore nextCursor nights owned parameters participations revealed settings startAt streak targetDigit",
    "verified",
  ].flatMap((names) => names.split(" ")),
);

function withoutEmpty(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutEmpty);
  if (value === null || typeof value !== "object") return value;
  const says = (own: unknown) => Boolean(own) && (typeof own !== "object" || Object.keys(Object(own)).length > 0);
  const left = Object.entries(value).map(([name, own]) => [name, withoutEmpty(own)] as const);
  return Object.fromEntries(left.filter(([name, own]) => ALWAYS_SENT.has(name) || says(own)));
}

function accountOf(world: World, token: string): Account {
  const account = world.accounts.get(world.tokens.get(token) ?? "");
  if (!account) throw new Refusal(401, "session_expired");
  if (account.deletion === "pending") throw new Refusal(401, "account_deletion_pending");
  if (account.deletion === "deleted") throw new Refusal(401, "account_deleted");
  return account;
}

/** After a flight the phone tells its new zone with whatever it asks first. */
function noteZone(account: Account, { query }: Pick<Call, "query">): void {
  const timeZone = query.get("timeZone");
  if (isTimeZone(timeZone)) account.timeZone = timeZone;
}

function optionalAccountOf(world: World, token: string): Account | null {
  const account = world.accounts.get(world.tokens.get(token) ?? "");
  return account?.deletion === null ? account : null;
}

/** The first route that matches answers. */
export async function answerCall(
  routes: readonly Route[],
  world: World,
  method: string,
  path: string,
  call: Omit<Call, "params">,
): Promise<Answer> {
  for (const hooks of world.hooks) hooks.timePassed?.(world);
  for (const route of routes) {
    const params = route.method === method ? matchPath(route.path, path) : null;
    if (!params) continue;
    if (route.open) return route.answer({ ...call, params }, world, optionalAccountOf(world, call.token));
    const account = accountOf(world, call.token);
    noteZone(account, call);
    return route.answer({ ...call, params }, world, account);
  }
  throw new Refusal(404, "not_found");
}

export type ServerOptions = {
  /** Any free port when absent. */
  port?: number;
  /** A folder with the built app, served beside the API, which then stands under /api. */
  site?: string;
};

export async function startServer(
  routes: readonly Route[],
  world: World,
  { port = 0, site }: ServerOptions = {},
): Promise<StandInServer> {
  const prefix = site ? "/api" : "";
  const log: LoggedCall[] = [];
  let faults: Fault[] = [];

  const takeFault = (method: string, path: string): Fault | undefined => {
    const fault = faults.find((one) => path.startsWith(one.path) && (!one.method || one.method === method));
    if (fault?.times !== undefined) {
      fault.times -= 1;
      if (fault.times <= 0) faults = faults.filter((one) => one !== fault);
    }
    return fault;
  };

  const server = http.createServer((request, response) => {
    const serve = async () => {
      const method = request.method ?? "GET";
      const url = new URL(request.url ?? "/", `http://${request.headers.host}`);
      if (site && !url.pathname.startsWith(`${prefix}/`))
        return serveSite(site, url.pathname, response, world.clockAheadMs);
      const path = url.pathname.slice(prefix.length);
      // The server's own page is for a person, not for other sites' scripts.
      const atDesk = path.startsWith(DESK_PATH);
      const send = (status: number, body: string, headers: Record<string, string>) => {
        response.writeHead(status, { ...KEPT_NOWHERE, ...(!atDesk && CORS), ...headers });
        response.end(body);
      };
      if (method === "OPTIONS") {
        const headers = request.headers["access-control-request-headers"] ?? "*";
        return send(204, "", { "Access-Control-Allow-Headers": headers });
      }

      const token = request.headers.authorization?.replace(/^Bearer /, "") ?? "";
      const entry: LoggedCall = { method, path: path + url.search, status: 0, body: null, token };
      // Whoever watches the app's calls makes none, and can always heal them.
      if (!atDesk) log.push(entry);
      try {
        const body = await readBody(request);
        entry.body = body;
        const fault = atDesk ? undefined : takeFault(method, path);
        if (fault?.delayMs) await new Promise((resolve) => setTimeout(resolve, fault.delayMs));
        if (fault?.drop === true) return request.socket.destroy();
        if (fault?.status) throw new Refusal(fault.status, fault.code ?? "asked_for");
        const call = {
          query: url.searchParams,
          headers: request.headers,
          body,
          token,
          origin: url.origin + prefix,
        };
        const reply = fault?.reply === undefined ? await answerCall(routes, world, method, path, call) : fault.reply;
        if (fault?.drop) {
          // Without the beginning of a reply, a browser would send the request once more by itself.
          response.writeHead(200, { "Content-Length": 2, ...CORS });
          return response.write("{", () => request.socket.destroy());
        }
        const page = reply instanceof Page ? reply : null;
        entry.status = page?.status ?? 200;
        if (page) return send(page.status, page.html, { "Content-Type": "text/html; charset=utf-8", ...page.headers });
        return send(200, JSON.stringify(fault?.bare ? withoutEmpty(reply) : reply), {
          "Content-Type": "application/json",
        });
      } catch (failure) {
        const refusal = failure instanceof Refusal ? failure : new Refusal(500, "server_error", String(failure));
        entry.status = refusal.status;
        return send(refusal.status, JSON.stringify({ code: refusal.code, error: refusal.error }), {
          "Content-Type": "application/json",
        });
      }
    };
    // An address or a host that can't be read spoils only its own request.
    serve().catch(() => response.writeHead(400).end());
  });

  await new Promise<void>((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, "127.0.0.1", resolve);
  });
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    world,
    log,
    faults: () => faults,
    fail: (fault) => faults.push({ ...fault }),
    heal: () => {
      faults = [];
    },
    close: () =>
      new Promise((resolve) => {
        server.closeAllConnections();
        server.close(() => resolve());
      }),
  };
}
