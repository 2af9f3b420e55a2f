import { randomUUID } from "node:crypto";

import { type Choice, choicePage, endPage } from "./authPages";
import { type Call, Refusal, type Route } from "./http";
import { acceptInvite } from "./invites";
import { perWorld } from "./perWorld";
import { type Account, addAccount, addToken, nameOf, stableId, type World } from "./world";

type Attempt = {
  provider: Exclude<Account["loginMethod"], "wallet">;
  exchangeSecret: string;
  /** Proves an identity for a deletion in place of signing in. */
  verifies: boolean;
  /** The signed-in account that a verification has to match. */
  expected?: string;
  /** Where the app runs when it runs in a browser. */
  appOrigin?: string;
  /** Counts only when the sign-in makes a new account. */
  inviteCode: unknown;
};

type Proof = { account: Account; madeAt: number };

const PROOF_MS = 10 * 60 * 1000;

const memory = perWorld(() => ({
  attempts: new Map<string, Attempt>(),
  /** Each opens one exchange. */
  tickets: new Map<string, { attempt: Attempt; account: Account }>(),
  proofs: new Map<string, Proof>(),
  newcomers: 0,
}));

/** At a desk there is always somebody to be; a seeded account of the same address takes the place. */
const REGULARS: readonly Pick<Account, "displayName" | "email" | "deletion">[] = [
  { displayName: "Mina", email: "mina@example.com", deletion: null },
  { displayName: "Jonas", email: "jonas@example.com", deletion: null },
  { displayName: "Noa", email: "noa@example.com", deletion: "pending" },
];

/** The provider tells the app what somebody is called. */
const NEWCOMERS = ["Robin", "Kim", "Sasha", "Toni", "Charlie", "Nika", "Alex", "Sam"];

function addNewcomer(world: World, loginMethod: Attempt["provider"]): Account {
  const held = memory(world);
  const displayName = NEWCOMERS[held.newcomers % NEWCOMERS.length];
  held.newcomers += 1;
  return addAccount(world, { loginMethod, displayName });
}

function providerOf({ params }: Call): Attempt["provider"] {
  const { provider } = params;
  if (provider !== "google" && provider !== "apple") throw new Refusal(404, "not_found");
  return provider;
}

function attemptOf({ params }: Call, world: World): Attempt {
  const attempt = memory(world).attempts.get(params.attempt ?? "");
  if (!attempt) throw new Refusal(404, "not_found");
  return attempt;
}

function accountsOf(provider: Attempt["provider"], world: World): Account[] {
  const accounts = () => [...world.accounts.values()].filter((account) => account.loginMethod === provider);
  for (const regular of REGULARS) {
    const known = accounts().some(({ email, deletion }) => email === regular.email && deletion !== "deleted");
    const id = stableId(`${provider}:${regular.email}`);
    // Whoever was deleted comes back as somebody new.
    if (!known) addAccount(world, { ...regular, loginMethod: provider, id: world.accounts.has(id) ? undefined : id });
  }
  return accounts().filter(({ deletion }) => deletion !== "deleted");
}

/** How the provider's page ends: with a ticket, or with the reason why there is none. */
function outcome(choice: string, attempt: Attempt, world: World): Record<string, string> {
  if (choice === "cancel") return { error: "cancelled" };
  if (choice === "new" && attempt.verifies) return { error: "deletion_not_found" };
  const account =
    choice === "new"
      ? addNewcomer(world, attempt.provider)
      : accountsOf(attempt.provider, world).find(({ id }) => id === choice);
  if (!account) return { error: "unknown_account" };
  if (attempt.expected && attempt.expected !== account.id) return { error: "deletion_identity_mismatch" };
  if (account.deletion && !attempt.verifies) return { error: "account_deletion_pending" };
  if (choice === "new") acceptInvite(world, account, attempt.inviteCode);
  const ticket = randomUUID();
  memory(world).tickets.set(ticket, { attempt, account });
  return { ticket };
}

/** The account that a fresh proof of identity stands for. */
export function provenAccount({ body }: Call, world: World): Account {
  const proof = memory(world).proofs.get(String(body.proof));
  if (!proof || world.now().getTime() - proof.madeAt > PROOF_MS) throw new Refusal(403, "deletion_reauthenticate");
  return proof.account;
}

export const authRoutes: Route[] = [
  {
    method: "POST",
    path: "/auth/:provider/start",
    open: true,
    answer(call, world) {
      const id = randomUUID();
      const attempt: Attempt = {
        provider: providerOf(call),
        exchangeSecret: randomUUID(),
        verifies: call.body.purpose === "account_deletion",
        expected: world.tokens.get(call.token),
        appOrigin: call.headers.origin,
        inviteCode: call.body.inviteCode,
      };
      memory(world).attempts.set(id, attempt);
      return {
        authorizationUrl: `${call.origin}/auth/attempts/${id}`,
        exchangeSecret: attempt.exchangeSecret,
      };
    },
  },
  {
    method: "GET",
    path: "/auth/attempts/:attempt",
    open: true,
    answer(call, world) {
      const { provider, verifies } = attemptOf(call, world);
      const address = (choice: string) => `${call.origin}/auth/attempts/${call.params.attempt}/${choice}`;
      const people = accountsOf(provider, world).map((account): Choice => ({
        folded: account.inCrowd,
        address: address(account.id),
        name: nameOf(account),
        note: account.deletion ? "Account is being deleted" : `${account.email} · ${account.nights.size} nights`,
      }));
      const newcomer = { address: address("new"), name: "New person", note: "Has never used Zevivu" };
      const title = verifies ? "Whose account is it?" : "Who is signing in?";
      return choicePage(provider, title, [newcomer, ...people], address("cancel"));
    },
  },
  {
    method: "GET",
    path: "/auth/attempts/:attempt/:choice",
    open: true,
    answer(call, world) {
      const attempt = attemptOf(call, world);
      const result = new URLSearchParams(outcome(call.params.choice ?? "", attempt, world));
      return endPage(`zevivu://auth/callback?${result}`, attempt.appOrigin);
    },
  },
  {
    method: "POST",
    path: "/auth/:provider/exchange",
    open: true,
    answer(call, world) {
      const { tickets, proofs } = memory(world);
      const ticket = tickets.get(String(call.body.ticket));
      tickets.delete(String(call.body.ticket));
      const provider = providerOf(call);
      if (ticket?.attempt.provider !== provider || ticket.attempt.exchangeSecret !== call.body.exchangeSecret) {
        throw new Refusal(400, `${provider}_invalid`);
      }
      const { account, attempt } = ticket;
      if (attempt.verifies) {
        const proof = randomUUID();
        proofs.set(proof, { account, madeAt: world.now().getTime() });
        return { userId: account.id, proof };
      }
      return {
        token: addToken(world, account),
        user: { id: account.id, email: account.email },
        loginMethod: provider,
      };
    },
  },
];
