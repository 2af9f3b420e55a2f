/*
 * Creates the accounts that the other seeds build on: Mina with over a year of nights, Jonas with
 * ten, and a crowd with a few weeks each. Nights are made up from a sleeper's habits with named
 * dice, counted back from the world's present, and stored as cloud copies. Mina and Jonas also get
 * their latest nights on a phone, with clips.
 */
import { newestFirst } from "@/lib/night/nightRecord";
import type { BuddyId, SleepSummary } from "@/lib/night/types";
import { HOUR } from "@/lib/time/durations";
import { cloudCopy, eveningOf, type Told, toldNight } from "@/testing/sampleNights";

import { nightsOf } from "../accountNights";
import { nightsOnPhone, withClips } from "../samplePhones";
import { type Account, addAccount, stableId, type World } from "../world";
import { diceFor } from "./dice";
import { nightOf, type Sleeper } from "./sleepers";

/** Whom the areas' seeds have to work with. */
export type People = { mina: Account; jonas: Account; crowd: Account[] };

/**
 * The order matters: other seeds pick people by place and sometimes by name, and the place also
 * settles a person's nights and email.
 */
const CROWD = `Amara 하늘 陽菜 Mateo 子涵 Freya Олена Kofi 민준 さくら 怡君 Priya Luca نور Sven 서연 蓮 Inês 浩然 Tariq
  Zoë 지호 ゆうと 家豪 Noor Дмитрий Aoife 欣怡 Thiago 수아 Elif 結衣 Ngozi 宇轩 Maëlle आरव Oskar 도윤 ミナト 雅婷
  Camila Ελένη Jun Wanjiru 思远 Bjørn 예린 Linh 大翔 Hannah มะลิ Rafael 冠宇 Saoirse 은우 Yara あおい Maximiliane1987 梓萱 Bo`.split(
  /\s+/,
);

/**
 * Minus 50 is 23:10, and 7.8 hours in bed lead to 06:58 on a weekday, before the dice shift it.
 */
const MINA: Sleeper = { name: "Mina", bedtime: -50, hoursInBed: 7.8, snoring: 0.3, restless: 0.08 };
const JONAS: Sleeper = { name: "Jonas", bedtime: -10, hoursInBed: 7.4, snoring: 0.8, restless: 0.2 };

/** Mina lay down for a moment three afternoons ago, and recorded that, too. */
const NAP: Told = {
  bed: "14:05",
  asleep: "14:14",
  woke: "14:33",
  up: "14:36",
  awakenings: 0,
  awakeMinutes: 0,
  quietRatio: 0.95,
  sounds: [["14:20", 10, "movement", 1, 4]],
};

const MINA_NIGHTS = 426;
const NIGHTS_ON_PHONE = 7;

/** Without naps, newest first. */
export function wholeNights(account: Account): SleepSummary[] {
  // The hour's limit drops Mina's nap, which has 19 minutes between falling asleep and waking.
  return nightsOf(account).filter(({ sleepMs }) => sleepMs >= HOUR);
}

const upTo = (count: number) => Array.from({ length: count }, (_, place) => place);

function addSleeper(world: World, handle: string, buddyId: BuddyId, nights: SleepSummary[], details: Partial<Account>) {
  const email = `${handle}@example.com`;
  // The nights must come newest first, because the last one dates the account: it is created
  // before the oldest night. Without nights the present is used instead. Details are spread last
  // and win over the values above them.
  return addAccount(world, {
    id: stableId(`google:${email}`),
    email,
    profile: { buddyId },
    nights: new Map(nights.map((night) => [night.sessionId, cloudCopy(night)])),
    createdAt: eveningOf(new Date(nights.at(-1)?.endedAt ?? world.now()), 1).toISOString(),
    ...details,
  });
}

function addRegular(world: World, { name }: Sleeper, buddyId: BuddyId, nights: SleepSummary[]): Account {
  const account = addSleeper(world, name.toLowerCase(), buddyId, nights, { displayName: name, nickname: name });
  // Noon separates the mornings: the night of seven evenings ago ended before it and stays off the
  // phone, while the seven since then ended after it.
  const noon = eveningOf(world.now(), NIGHTS_ON_PHONE - 1).getTime() + 12 * HOUR;
  nightsOnPhone(account).push(...nights.filter(({ endedAt }) => Date.parse(endedAt) > noon).map(withClips));
  return account;
}

/** Unbroken for the last twelve nights; before that a bad week, a holiday, and a night forgotten now and then. */
function minasNights(now: Date): SleepSummary[] {
  const dice = diceFor("Mina's gaps");
  // Night 12 is missing, which ends the run of nights 0 to 11. Nights 130 to 141 are the holiday.
  // The dice are thrown only for other nights beyond 45, so moving these limits shifts the later
  // gaps.
  const isGap = (ago: number) => ago === 12 || (ago >= 130 && ago < 142) || (ago > 45 && dice.chance(0.07));
  const inBadWeek = (ago: number) => ago >= 38 && ago < 45;
  const nights = upTo(MINA_NIGHTS)
    .filter((ago) => !isGap(ago))
    .map((ago) => nightOf(inBadWeek(ago) ? { ...MINA, restless: 1 } : MINA, now, ago));
  // The nap is added at the end and needs the sort to reach its place among the nights.
  return [...nights, toldNight("nap", NAP, eveningOf(now, 2))].sort(newestFirst);
}

/**
 * The real name seeds the habits, while the numbered name seeds the single nights and makes a
 * plain email handle. Each throw depends on those before it, so a new one belongs after the
 * existing ones if the rest is to stay.
 */
function addToCrowd(world: World, name: string, place: number): Account {
  const dice = diceFor(name);
  const sleeper: Sleeper = {
    name: `sleeper${place + 1}`,
    bedtime: dice.around(-35, 100),
    hoursInBed: dice.around(77, 13) / 10,
    snoring: dice.pick([0, 0.1, 0.3, 0.9]),
    restless: dice.pick([0.03, 0.1, 0.2, 0.4]),
  };
  // The share of nights that get recorded: at 0.65, about 40 of 62 remain.
  const faithfulness = dice.pick([1, 0.95, 0.85, 0.65]);
  // One in five has been here for two months, so that a month has another to be compared with.
  const nights = upTo(place % 5 === 0 ? 62 : dice.whole(15, 35))
    .filter(() => dice.chance(faithfulness))
    .map((ago) => nightOf(sleeper, world.now(), ago));
  const details = { displayName: name, nickname: name, inCrowd: true };
  return addSleeper(world, sleeper.name, dice.pick(["rudu", "radad"]), nights, details);
}

export function seedPeople(world: World): People {
  const now = world.now();
  const jonasNights = upTo(10).map((ago) => nightOf(JONAS, now, ago));
  return {
    mina: addRegular(world, MINA, "rudu", minasNights(now)),
    jonas: addRegular(world, JONAS, "radad", jonasNights),
    crowd: CROWD.map((name, place) => addToCrowd(world, name, place)),
  };
}
