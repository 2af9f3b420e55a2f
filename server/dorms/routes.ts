import { normalizeDormCode } from "@/lib/dorm/dormCode";
import { DORM_CARD_CAPTIONS, DORM_CHEERS, DORM_NAMES, DORM_TASK_IDS } from "@/lib/dorm/vocabulary";
import * as json from "@/lib/json/readers";
import { isTimeZone } from "@/lib/time/dayKeys";

import { checked, found } from "../body";
import { type Answer, type Call, Refusal, type Route } from "../http";
import { inviteCodeOf } from "../inviteCode";
import type { Account, Hooks, World } from "../world";
import { boardsOf } from "./boards";
import { getReady, getUp, goToBed } from "./evenings";
import { methodsOf } from "./methods";
import { sendCheer, shareCard } from "./posts";
import { dormQuestsOf, payRoom, settleWeeks } from "./quests";
import { foundRoom, moveIn, moveOut, nowOf, renewCode, residents, type Room, roomOf, roomsOf } from "./rooms";
import { paySeason, startSeason } from "./season";
import { dormOf, inviteOf } from "./view";
import { mondayOf } from "./weeks";

const readFounding = json.object({
  name: json.oneOf(DORM_NAMES),
  task: json.oneOf(DORM_TASK_IDS),
  timeZone: json.guarded(isTimeZone),
});
const readCard = json.object({ sessionId: json.string, caption: json.oneOf(DORM_CARD_CAPTIONS) });

function withCode(world: World, code: unknown): Room {
  return found(
    [...roomsOf(world)].find((room) => room.code === normalizeDormCode(code)),
    "dorm_code_invalid",
  );
}

/** To somebody outside, a dorm doesn't exist. */
function ownRoom(world: World, account: Account, id: string | undefined): Room {
  const room = roomOf(world, account);
  if (room && room.id === id) return room;
  const removed = [...roomsOf(world)].some((other) => other.id === id && other.barred.has(account.id));
  throw removed ? new Refusal(403, "dorm_removed") : new Refusal(404, "dorm_not_found");
}

function roommate(room: Room, caller: Account, id: unknown): Account {
  const stay = residents(room).find(({ account }) => account.id === id && account !== caller);
  return found(stay, "dorm_member_not_found").account;
}

function reply(world: World, room: Room | undefined, account: Account) {
  if (room) paySeason(world, room);
  return { dorm: room ? dormOf(world, room, account) : null };
}

type Inside = (room: Room, call: Call, world: World, account: Account) => Answer | void;

/** A route below `/dorms/:id`. Unless it has an answer of its own, it gives the dorm as it then is. */
function forMembers(method: Route["method"], path: string, inside: Inside): Route {
  return {
    method,
    path: `/dorms/:id/${path}`,
    answer(call: Call, world: World, account: Account) {
      const room = ownRoom(world, account, call.params.id);
      return inside(room, call, world, account) ?? reply(world, room, account);
    },
  };
}

function forHead(path: string, inside: Inside): Route {
  return forMembers("POST", path, (room, call, world, account) => {
    if (room.head !== account) throw new Refusal(403, "dorm_owner_only");
    return inside(room, call, world, account);
  });
}

export const dormRoutes: Route[] = [
  {
    method: "GET",
    path: "/dorms/me",
    answer: (_call, world, account) => reply(world, roomOf(world, account), account),
  },
  {
    method: "GET",
    path: "/dorms/invite/:code",
    answer: ({ params }, world, account) => ({ invite: inviteOf(withCode(world, params.code), account) }),
  },
  {
    method: "POST",
    path: "/dorms",
    answer({ body }, world, account) {
      const { name: nameId, task: taskId, timeZone } = checked(body, readFounding);
      return reply(world, foundRoom(world, account, { nameId, taskId, timeZone }), account);
    },
  },
  {
    method: "POST",
    path: "/dorms/join",
    answer({ body }, world, account) {
      const room = withCode(world, body.code);
      const inviter = residents(room).find((stay) => inviteCodeOf(stay.account) === body.from);
      // The reply to an earlier try may have been lost.
      if (roomOf(world, account) !== room) moveIn(world, room, account, inviter?.account ?? null);
      return reply(world, room, account);
    },
  },
  {
    method: "POST",
    path: "/dorms/presence",
    answer({ body }, world, account) {
      goToBed(world, account, Date.parse(checked(body.startedAt, json.instant)));
      return {};
    },
  },
  {
    method: "POST",
    path: "/dorms/ready",
    answer({ body }, world, account) {
      getReady(world, account, checked(body.ready, json.boolean));
      return {};
    },
  },
  forMembers("GET", "sleep", (room, { query }, world, account) => {
    const day = checked(query.get("week"), json.nullable(json.dayKey));
    return boardsOf(world, room, account, mondayOf(day ? Date.parse(day) : nowOf(world)));
  }),
  forMembers("GET", "methods", (room, _call, world, account) => ({ methods: methodsOf(world, room, account) })),
  forMembers("POST", "leave", (room, _call, world, account) => {
    moveOut(world, room, account);
    return {};
  }),
  forMembers("POST", "cheers", (room, { body }, world, account) => {
    const to = body.to === undefined ? null : roommate(room, account, body.to);
    sendCheer(world, room, account, checked(body.cheer, json.oneOf(DORM_CHEERS)), to);
  }),
  forMembers("POST", "cards", (room, { body }, world, account) => {
    const { sessionId, caption } = checked(body, readCard);
    shareCard(world, room, account, sessionId, caption);
  }),
  forMembers("DELETE", "cards/:cardId", (room, { params }, _world, account) => {
    const own = room.cards.find(({ id, from }) => id === params.cardId && from === account);
    room.cards.splice(room.cards.indexOf(found(own, "dorm_not_found")), 1);
  }),
  forHead("remove", (room, { body }, world, account) => {
    const removed = roommate(room, account, body.userId);
    moveOut(world, room, removed);
    room.barred.add(removed.id);
  }),
  forHead("transfer", (room, { body }, _world, account) => {
    room.head = roommate(room, account, body.userId);
  }),
  forHead("season", (room, _call, world) => startSeason(world, room)),
  forHead("invite", (room) => {
    renewCode(room);
    return { inviteCode: room.code };
  }),
];

export const dormHooks: Hooks = {
  timePassed: settleWeeks,
  walletAsked: (world, account) => ({ dormQuests: dormQuestsOf(world, account) }),
  nightsUploaded(world, account, nights) {
    for (const night of nights) getUp(account, night);
    const room = roomOf(world, account);
    if (room) payRoom(world, room);
  },
  accountClosed(world, account) {
    const home = roomOf(world, account);
    if (home) moveOut(world, home, account);
    for (const room of roomsOf(world)) {
      room.stays = room.stays.filter((stay) => stay.account !== account);
      for (const stay of room.stays) if (stay.invitedBy === account) stay.invitedBy = null;
    }
  },
};
