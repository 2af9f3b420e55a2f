import type { HealthSyncState } from "./healthTasks";
import type { HealthConnection } from "./records";

/** What a connection may show on the leaderboards. */
export type Sharing = "publicParticipation" | "showDeviceBadge";

type Connections = Pick<HealthSyncState, "connection" | "others">;

const sharing = (what: Sharing) => (connection: HealthConnection | null | undefined) => connection?.[what] === true;

/** A leaderboard counts what came from any of the account's phones. */
export function isShared({ connection, others }: Connections, what: Sharing): boolean {
  return [connection, ...others].some(sharing(what));
}

/** To begin takes a running connection on this phone; to end, only that another phone shares. */
export function mayChangeSharing({ connection, others }: Connections, what: Sharing): boolean {
  return connection?.status === "active" || others.some(sharing(what));
}
