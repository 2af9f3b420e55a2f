import { createHash, randomUUID } from "node:crypto";

import type { SleepSummary } from "@/lib/night/types";
import type { SocialProfile } from "@/lib/social/types";
import type { SupSummary } from "@/lib/sup/types";
import { deviceTimeZone } from "@/lib/time/dayKeys";

export type Account = {
  id: string;
  email: string;
  displayName: string;
  nickname: string | null;
  editsRemaining: number;
  /** The app makes no wallet accounts; a seed or a test may. */
  loginMethod: "google" | "apple" | "wallet";
  /** The last profile upload. */
  profile: Record<string, unknown>;
  /** By session id; totals only, for events and sounds never leave the phone. */
  nights: Map<string, SleepSummary>;
  /** Session ids of nights that no longer count against other people's. */
  erased: Set<string>;
  /** The zone that the phone told last. */
  timeZone: string;
  createdAt: string;
  /** One of the seed's many other sleepers. */
  inCrowd: boolean;
  /** Set once the account's deletion was accepted. */
  deletion: "pending" | "deleted" | null;
};

/** How an area learns of what happens in another, without either importing the other. */
export type Hooks = {
  /** Each night once, when it first arrives, with all others of the same upload. */
  nightsUploaded?(world: World, account: Account, nights: readonly SleepSummary[]): void;
  /** When its deletion is accepted: from then on nobody meets it, though it may still come back. */
  accountClosed?(world: World, account: Account): void;
  /** While the account's nights and `perAccount` memories are still there. */
  accountDeleted?(world: World, account: Account): void;
  /** Before every call: the place to settle whatever has fallen due. */
  timePassed?(world: World): void;
  /** Before a wallet is summed: an area pays what is due, and gives its own figures for the summary. */
  walletAsked?(world: World, account: Account): Partial<SupSummary>;
  /** What an area adds to a sleeper's profile; whether the viewer may see it is settled afterwards. */
  profileAsked?(world: World, account: Account): Partial<Pick<SocialProfile, "recipes" | "methods">>;
};

/** Everything the stand-in server remembers; gone when it stops. */
export type World = {
  accounts: Map<string, Account>;
  /** The account of each sign-in, by token. */
  tokens: Map<string, string>;
  features: Record<string, boolean>;
  launches: Record<string, string>;
  minimumVersion: string;
  hooks: readonly Hooks[];
  /** How far the clock has been moved from the real one. */
  clockAheadMs: number;
  now(): Date;
};

export function createWorld(hooks: readonly Hooks[] = []): World {
  const world: World = {
    accounts: new Map(),
    tokens: new Map(),
    features: {},
    launches: {},
    minimumVersion: "1.0.0",
    hooks,
    clockAheadMs: 0,
    now: () => new Date(Date.now() + world.clockAheadMs),
  };
  return world;
}

/** A UUID that is the same for the same name, also after the server has started again. */
export function stableId(name: string): string {
  const digits = createHash("sha256").update(name).digest("hex");
  return digits.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12}).*/, "$1-$2-4$3-8$4-$5");
}

export function addAccount(world: World, details: Partial<Account> = {}): Account {
  const id = details.id ?? randomUUID();
  const account: Account = {
    email: `${id.slice(0, 8)}@example.com`,
    displayName: `Sleeper ${id.slice(0, 4)}`,
    nickname: null,
    editsRemaining: 2,
    loginMethod: "google",
    profile: {},
    nights: new Map(),
    erased: new Set(),
    timeZone: deviceTimeZone(),
    createdAt: world.now().toISOString(),
    inCrowd: false,
    deletion: null,
    ...details,
    id,
  };
  world.accounts.set(id, account);
  return account;
}

export function addToken(world: World, account: Account): string {
  const token = randomUUID();
  world.tokens.set(token, account.id);
  return token;
}

/** Everybody whom others may meet: nobody who has asked to be deleted. */
export function activeAccounts(world: World): Account[] {
  return [...world.accounts.values()].filter(({ deletion }) => deletion === null);
}

/** The name that other people see. */
export function nameOf({ nickname, displayName }: Account): string {
  return nickname ?? displayName;
}

/** For seeds and tests. */
export function accountNamed(world: World, name: string): Account {
  const account = activeAccounts(world).find(({ displayName }) => displayName === name);
  if (!account) throw new Error(`Nobody in this world is called ${name}.`);
  return account;
}
