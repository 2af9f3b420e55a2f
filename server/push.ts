import { Refusal, type Route } from "./http";
import { perWorld } from "./perWorld";
import type { Hooks } from "./world";

/** The account and the registration of each installation: a device belongs to one account at a time. */
export const pushRegistrations = perWorld(
  () => new Map<string, { accountId: string; registration: Record<string, unknown> }>(),
);

const PROJECT_ID = process.env.EXPO_PUBLIC_PUSH_PROJECT_ID ?? "stand-in";

/** The phone can't remove its registration itself, for its sign-in has ended by then. */
export const pushHooks: Hooks = {
  accountClosed(world, { id }) {
    const registrations = pushRegistrations(world);
    for (const [installationId, { accountId }] of registrations)
      if (accountId === id) registrations.delete(installationId);
  },
};

export const pushRoutes: Route[] = [
  { method: "GET", path: "/push/registration", answer: () => ({ enabled: true, projectId: PROJECT_ID }) },
  {
    method: "POST",
    path: "/push/registration",
    answer({ body }, world, account) {
      const { installationId, pushToken, projectId } = body;
      if (typeof installationId !== "string" || typeof pushToken !== "string" || projectId !== PROJECT_ID) {
        throw new Refusal(400, "push_registration_invalid");
      }
      pushRegistrations(world).set(installationId, { accountId: account.id, registration: body });
      return {};
    },
  },
  {
    method: "POST",
    path: "/push/registration/remove",
    answer({ body }, world, account) {
      const registrations = pushRegistrations(world);
      const installationId = String(body.installationId);
      // A late removal for an old account leaves the new one's registration alone.
      if (registrations.get(installationId)?.accountId === account.id) registrations.delete(installationId);
      return {};
    },
  },
];
