import http from "node:http";

import * as WebBrowser from "expo-web-browser";

import type { StandInServer } from "@/server/http";
import { accountNamed } from "@/server/world";

import { press } from "./drive";

/** From the sign-in page, through the server's own page in the browser. */
export async function signInAs({ world }: StandInServer, name: string): Promise<void> {
  const choice = accountNamed(world, name).id;
  jest
    .spyOn(WebBrowser, "openAuthSessionAsync")
    .mockImplementation(
      (address) =>
        new Promise((resolve) =>
          http.get(`${address}/${choice}`, ({ headers }) =>
            resolve({ type: "success", url: String(headers.location) }),
          ),
        ),
    );
  await press("Continue with Google", { ms: 3_000 });
}
