import * as json from "@/lib/json/readers";

import { checked } from "./body";
import { keepChallenges } from "./challenges";
import { Refusal, type Route } from "./http";
import type { Account } from "./world";

/** Some letters, such as the Hangul filler, show nothing. */
const NICKNAME = /^(?:(?!\p{Default_Ignorable_Code_Point})[\p{L}\p{N}]){2,16}$/u;

function profileOf({ displayName, nickname, editsRemaining }: Account) {
  return { profile: { displayName, nickname, editsRemaining } };
}

export const profileRoutes: Route[] = [
  { method: "GET", path: "/me", answer: (_call, _world, account) => profileOf(account) },
  {
    method: "PATCH",
    path: "/me",
    answer({ body }, world, account) {
      account.profile = body;
      keepChallenges(world, account);
      return profileOf(account);
    },
  },
  {
    method: "PATCH",
    path: "/me/nickname",
    answer({ body }, world, account) {
      const nickname = checked(body.nickname, json.string, "invalid").trim();
      const isTaken = ({ id, nickname: held }: Account) =>
        id !== account.id && held?.toLowerCase() === nickname.toLowerCase();
      // A browser sends a call again by itself when the connection breaks off.
      if (nickname === account.nickname) return profileOf(account);
      if (account.editsRemaining === 0) throw new Refusal(409, "locked");
      if (!NICKNAME.test(nickname)) throw new Refusal(400, "invalid");
      if ([...world.accounts.values()].some(isTaken)) throw new Refusal(409, "taken");
      account.nickname = nickname;
      account.editsRemaining -= 1;
      return profileOf(account);
    },
  },
];
