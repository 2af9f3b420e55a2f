import { randomUUID } from "node:crypto";

import { DAY } from "@/lib/time/durations";

import { provenAccount } from "./auth";
import { type Call, Refusal, type Route } from "./http";
import { forgetAccount } from "./perAccount";
import { perWorld } from "./perWorld";
import type { Account, Hooks, World } from "./world";

type Deletion = {
  requestId: string;
  secret: string;
  account: Account;
  status: "scheduled" | "complete" | "cancelled";
  purgeAfter: Date;
};

const GRACE_DAYS = 7;

const memory = perWorld(() => new Map<string, Deletion>());

function schedule(world: World, account: Account, requestId: string, secret: string, days: number): Deletion {
  const purgeAfter = new Date(world.now().getTime() + days * DAY);
  const deletion: Deletion = { requestId, secret, account, status: "scheduled", purgeAfter };
  account.deletion = "pending";
  for (const hooks of world.hooks) hooks.accountClosed?.(world, account);
  memory(world).set(requestId, deletion);
  return deletion;
}

function purgeIfDue(deletion: Deletion, world: World): void {
  if (deletion.status !== "scheduled" || world.now() < deletion.purgeAfter) return;
  const { account } = deletion;
  deletion.status = "complete";
  account.deletion = "deleted";
  for (const hooks of world.hooks) hooks.accountDeleted?.(world, account);
  account.nights.clear();
  account.erased.clear();
  Object.assign(account, { email: "", displayName: "", nickname: null, profile: {} });
  forgetAccount(account);
}

export const accountDeletionHooks: Hooks = {
  timePassed: (world) => memory(world).forEach((deletion) => purgeIfDue(deletion, world)),
};

/** What the app may read of a deletion; one whose time has come is carried out first. */
function report(deletion: Deletion, world: World) {
  purgeIfDue(deletion, world);
  const { requestId, purgeAfter } = deletion;
  const completedAt = deletion.status === "complete" ? purgeAfter.toISOString() : null;
  return { requestId, status: deletion.status, purgeAfter: purgeAfter.toISOString(), completedAt };
}

function openDeletion(account: Account, world: World): Deletion | null {
  if (account.deletion !== "pending") return null;
  const known = [...memory(world).values()].find((one) => one.account === account && one.status === "scheduled");
  // A seeded account can be on its way out without ever having asked.
  return known ?? schedule(world, account, randomUUID(), randomUUID(), GRACE_DAYS);
}

function deletionOf({ params }: Call, world: World): Deletion {
  const deletion = memory(world).get(params.requestId ?? "");
  if (!deletion) throw new Refusal(404, "deletion_not_found");
  return deletion;
}

export const accountDeletionRoutes: Route[] = [
  { method: "GET", path: "/account-deletion/options", open: true, answer: () => ({ graceDays: GRACE_DAYS }) },
  {
    method: "POST",
    path: "/account-deletion/context",
    open: true,
    answer(call, world) {
      const account = provenAccount(call, world);
      const deletion = openDeletion(account, world);
      return { userId: account.id, deletion: deletion && report(deletion, world), graceDays: GRACE_DAYS };
    },
  },
  {
    method: "DELETE",
    path: "/me",
    open: true,
    answer(call, world) {
      const { requestId, receiptSecret, confirm, immediate } = call.body;
      const account = provenAccount(call, world);
      if (typeof requestId !== "string" || typeof receiptSecret !== "string" || confirm !== true) {
        throw new Refusal(400, "deletion_invalid");
      }
      const known = memory(world).get(requestId);
      if (known && known.account !== account) throw new Refusal(400, "deletion_invalid");
      if (known) return report(known, world);
      if (account.deletion) throw new Refusal(409, "deletion_running");
      return report(schedule(world, account, requestId, receiptSecret, immediate === true ? 0 : GRACE_DAYS), world);
    },
  },
  {
    method: "GET",
    path: "/account-deletions/:requestId",
    open: true,
    answer(call, world) {
      const deletion = deletionOf(call, world);
      if (deletion.secret !== call.token) throw new Refusal(404, "deletion_not_found");
      return report(deletion, world);
    },
  },
  {
    method: "POST",
    path: "/account-deletions/:requestId/cancel",
    open: true,
    answer(call, world) {
      const deletion = deletionOf(call, world);
      const { account } = deletion;
      if (provenAccount(call, world) !== account) throw new Refusal(403, "deletion_identity_mismatch");
      if (report(deletion, world).status !== "scheduled") throw new Refusal(409, "deletion_cannot_cancel");
      deletion.status = "cancelled";
      account.deletion = null;
      // The account starts over with a new sign-in.
      for (const [token, id] of world.tokens) if (id === account.id) world.tokens.delete(token);
      return report(deletion, world);
    },
  },
];
