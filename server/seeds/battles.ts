import type { Battle } from "@/lib/battle/types";
import { dayStamp } from "@/lib/time/dayKeys";
import { HOUR, MINUTE, WEEK } from "@/lib/time/durations";
import { eveningOf } from "@/testing/sampleNights";

import { nightsOf } from "../accountNights";
import { announceBattle, enter, settleDueBattles } from "../battles/contests";
import { MOONLIGHT_CUP } from "../battles/moonlightCup";
import type { Contest } from "../battles/standings";
import { atTime } from "../clock";
import { balanceOf } from "../ledger";
import { payNight } from "../sup";
import { type Account, stableId, type World } from "../world";
import type { People } from "./people";

export const RUNNING_BATTLE_ID = stableId("battle:Moonlight Cup");
export const SETTLED_BATTLE_ID = stableId("battle:Early Lights Out");

const EARLY_LIGHTS_OUT: Battle["content"] = {
  en: { title: "Early Lights Out", description: "A free week to warm up: lights out on time, seven nights in a row." },
  ja: { title: "早めの消灯ウィーク", description: "参加無料のウォームアップ。7夜続けて、時間どおりに消灯しましょう。" },
  ko: { title: "일찍 불 끄기 주간", description: "참가비 없이 몸을 푸는 한 주. 7일 연속 제시간에 불을 꺼요." },
  "zh-CN": { title: "早早熄灯周", description: "免费热身的一周：连续七晚准时熄灯。" },
  "zh-TW": { title: "早早熄燈週", description: "免費暖身的一週：連續七晚準時熄燈。" },
};

function weekFrom(world: World, nightsAgo: number) {
  const startsAt = eveningOf(world.now(), nightsAgo).getTime() + 18 * HOUR;
  return { startsAt, endsAt: startsAt + WEEK };
}

/** The crowd has no SUP of its own: its last nights before the battle pay for the entry. */
function earnEntry(world: World, account: Account, { startsAt, entryCost }: Contest): void {
  for (const night of nightsOf(account)) {
    if (balanceOf(account) >= entryCost) return;
    if (Date.parse(night.endedAt) < startsAt) atTime(world, night.endedAt, () => payNight(world, account, night));
  }
}

function fill(world: World, contest: Contest, entrants: Account[]): void {
  for (const [place, account] of entrants.entries()) {
    earnEntry(world, account, contest);
    atTime(world, contest.startsAt - HOUR + place * MINUTE, () => enter(world, contest, account));
  }
}

/** Jonas slept in the settled battle and is three nights into the running one; Mina can still join that. */
export function seedBattles(world: World, { jonas, crowd }: People): void {
  const last = {
    id: SETTLED_BATTLE_ID,
    content: EARLY_LIGHTS_OUT,
    rewardSpots: 5,
    entryCost: 0,
    ...weekFrom(world, 9),
  };
  const next = { id: RUNNING_BATTLE_ID, ...MOONLIGHT_CUP, ...weekFrom(world, 2) };
  world.launches.battle_signup = dayStamp(last.startsAt);
  fill(world, announceBattle(world, last), [jonas, ...crowd.slice(0, 23)]);
  fill(world, announceBattle(world, next), [jonas, ...crowd.slice(0, 59)]);
  settleDueBattles(world);
}
