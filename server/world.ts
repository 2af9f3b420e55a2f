import { randomUUID } from "node:crypto";

/** A night as it was uploaded; the server keeps what it was sent. */
export type StoredNight = { sessionId: string; startedAt: string; endedAt: string } & Record<string, unknown>;

export type Account = {
  id: string;
  email: string;
  displayName: string;
  nickname: string | null;
  editsRemaining: number;
  loginMethod: "google" | "apple";
  /** The last profile upload. */
  profile: Record<string, unknown>;
  nights: Map<string, StoredNight>;
  /** Set once the account's deletion was accepted. */
  deletion: "pending" | "deleted" | null;
};

/** Everything the stand-in server remembers; gone when it stops. */
export type World = {
  accounts: Map<string, Account>;
  /** The account of each sign-in, by token. */
  tokens: Map<string, string>;
  features: Record<string, boolean>;
  launches: Record<string, string>;
  minimumVersion: string;
  now(): Date;
};

export function createWorld(): World {
  return {
    accounts: new Map(),
    tokens: new Map(),
    features: {},
    launches: {},
    minimumVersion: "1.0.0",
    now: () => new Date(),
  };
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
