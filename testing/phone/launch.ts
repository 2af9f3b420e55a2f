import AsyncStorage from "@react-native-async-storage/async-storage";
import { cleanupAsync } from "@testing-library/react-native";
import { renderRouter } from "expo-router/testing-library";

import { saveGuest, saveSession } from "@/lib/account/sessionStore";
import type { StandInServer } from "@/server/http";
import { type SeedName, seeds } from "@/server/seeds/seeds";
import { nightsOnPhone } from "@/server/samplePhones";
import { startStandIn } from "@/server/standIn";
import { type Account, accountNamed, addToken } from "@/server/world";

import { settle } from "./drive";
import { quietHome } from "@/testing/quietHome";

import { connectTo } from "./network";

const SPLASH_MS = 2_000;
const AFTER_FIRST_EVENING = { "zevivu.launch.seen.v1": "done", "zevivu.buddy": "rudu" };

type Start = {
  /** "newcomer" has just installed the app; any other name than "guest" is that of an account of the seed. */
  as: "newcomer" | "guest" | (string & {});
  seed?: SeedName;
  /** What the phone's storage holds besides. */
  stored?: Record<string, string>;
  /** The path of the link that starts the app. */
  at?: string;
};

export type RunningApp = { server: StandInServer; account: Account | null; pathname(): string };

let running: StandInServer | undefined;

async function close(): Promise<void> {
  await cleanupAsync();
  await running?.close();
  running = undefined;
}

afterAll(close);

async function signIn({ world }: StandInServer, name: string): Promise<Account> {
  const account = accountNamed(world, name);
  const { id, email } = account;
  const loginMethod = account.loginMethod === "wallet" ? undefined : account.loginMethod;
  await saveSession({ token: addToken(world, account), user: { id, email }, loginMethod });
  await AsyncStorage.setItem("zevivu.nights.v1", JSON.stringify(nightsOnPhone(account)));
  return account;
}

/** Starts the whole app against a fresh server. Modules keep their state within a test file. */
export async function launch({ as, seed = "empty", stored = {}, at }: Start): Promise<RunningApp> {
  await close();
  const server = (running = await startStandIn(seeds[seed]));
  connectTo(server.url);

  await AsyncStorage.clear();
  await saveSession(null);
  await saveGuest(as === "guest");
  const account = as === "newcomer" || as === "guest" ? null : await signIn(server, as);
  const quiet = quietHome(account?.id ?? "guest", Date.now(), account ? nightsOnPhone(account)[0]?.sessionId : "");
  const known = as === "newcomer" ? {} : { ...AFTER_FIRST_EVENING, ...quiet };
  await AsyncStorage.multiSet(Object.entries({ ...known, ...stored }));

  // What index.ts loads before the router.
  await import("@/lib/app/errorReporting");
  await import("@/native/sleepEngine/background");
  await import("@/native/sleepWidget/background");
  const app = renderRouter("routes", { initialUrl: at });
  await settle(SPLASH_MS);
  return { server, account, pathname: app.getPathname };
}
