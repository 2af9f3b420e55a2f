/*
 * Stores one published campaign of fourteen daily draws, today's being the seventh, and plays the
 * past days through it. The digits of past draws are fitted to Mina's recorded nights, so those
 * must be in the world beforehand. Once the campaign is stored, the recent nights of Mina, Jonas
 * and the crowd are entered at the times they ended, and then an old win of Mina's is claimed at a
 * moment in the past. Days are cut by Mina's time zone for everybody.
 */
import { within } from "@/lib/campaigns/rules";
import { addCalendarDays, type DayKey, dayStamp } from "@/lib/time/dayKeys";
import { HOUR, MINUTE } from "@/lib/time/durations";
import { zoneOffsetMinutes } from "@/lib/time/zoneOffset";

import { campaignsOf, claimEntry, type Draw, enterNight, participationsOf } from "../campaigns";
import { atTime } from "../clock";
import { type Account, stableId, type World } from "../world";
import { diceFor } from "./dice";
import { type People, wholeNights } from "./people";

export const LUCKY_CAMPAIGN_ID = stableId("campaign:lucky-digit");

const DAYS_PAST = 6;
const DAYS_AHEAD = 7;
const CLAIM_DAYS = 3;
const TODAYS_DIGIT = 7;
/** The days, counted from today, on which Mina's score matched. */
const MINAS_LUCK = [-5, -1];

const CONTENT = {
  en: {
    title: "Lucky digit fortnight",
    description: "Does your sleep score end in the day's digit? Then SUP is yours.",
  },
  ja: {
    title: "ラッキーナンバー2週間",
    description: "睡眠スコアの下一桁がその日の数字なら、SUP を獲得。",
  },
  ko: { title: "행운의 숫자 2주", description: "수면 점수의 끝자리가 그날의 숫자와 같으면 SUP를 받아요." },
  "zh-CN": { title: "幸运数字双周", description: "睡眠得分的个位数与当天的数字相同，就能领取 SUP。" },
  "zh-TW": { title: "幸運數字雙週", description: "睡眠分數的個位數與當天的數字相同，就能領取 SUP。" },
};

function startOfDay(day: DayKey, timeZone: string, laterMs = 0): string {
  const inUtc = Date.parse(day);
  // The offset at midnight UTC may differ from the one at the zone's own midnight, so it is read
  // again at this first guess. With an offset of 540 minutes the day starts at 15:00 UTC on the
  // day before.
  const nearly = inUtc - zoneOffsetMinutes(inUtc, timeZone) * MINUTE;
  return new Date(inUtc - zoneOffsetMinutes(nearly, timeZone) * MINUTE + laterMs).toISOString();
}

/**
 * Each draw ends exactly where the next day starts, so no gap opens even when a clock change makes
 * a day 23 or 25 hours long. A draw for the 10th ends as the 11th starts, and its claims close as
 * the 14th starts.
 */
function drawOn(day: DayKey, timeZone: string, digit: number): Draw {
  const startsAt = startOfDay(day, timeZone);
  const next = addCalendarDays(day, 1);
  return {
    id: stableId(`${LUCKY_CAMPAIGN_ID}:${day}`),
    key: day,
    startsAt,
    endsAt: startOfDay(next, timeZone),
    publicAt: startsAt,
    admissionDeadline: startOfDay(next, timeZone, 6 * HOUR),
    claimDeadline: startOfDay(addCalendarDays(next, CLAIM_DAYS), timeZone),
    digit,
  };
}

function drawsAround(today: DayKey, mina: Account): Draw[] {
  const dice = diceFor("lucky digits");
  const nights = wholeNights(mina).slice(0, DAYS_PAST + 1);
  return Array.from({ length: DAYS_PAST + 1 + DAYS_AHEAD }, (_, place) => {
    const offset = place - DAYS_PAST;
    const draw = drawOn(addCalendarDays(today, offset), mina.timeZone, offset === 0 ? TODAYS_DIGIT : dice.whole(0, 9));
    const night = nights.find(({ endedAt }) => within(Date.parse(endedAt), draw.startsAt, draw.endsAt));
    if (!night || offset >= 0) return draw;
    // Adding 1 to 9 can't bring back the score's own last digit: 83 and a 4 give 7, a miss. On a
    // day of luck 0 is added, so 83 gives 3 and matches.
    return { ...draw, digit: (night.score + (MINAS_LUCK.includes(offset) ? 0 : dice.whole(1, 9))) % 10 };
  });
}

/** A campaign in its seventh day. Mina has claimed one win and yesterday's waits for her. */
export function seedCampaigns(world: World, { mina, jonas, crowd }: People): void {
  const { timeZone } = mina;
  const today = dayStamp(world.now().toISOString(), timeZone);
  campaignsOf(world).push({
    id: LUCKY_CAMPAIGN_ID,
    slug: "lucky-digit",
    status: "published",
    startsAt: startOfDay(addCalendarDays(today, -DAYS_PAST), timeZone),
    endsAt: startOfDay(addCalendarDays(today, DAYS_AHEAD + 1), timeZone),
    timeZone,
    reward: { type: "sup", amount: 30 },
    content: CONTENT,
    settings: {
      minScoreInclusive: 50,
      minRecordingMs: 4 * HOUR,
      minSleepMs: 3 * HOUR,
      drawTiming: "at_sleep_window_start",
    },
    draws: drawsAround(today, mina),
  });

  for (const account of [mina, jonas, ...crowd]) {
    const recent = wholeNights(account).slice(0, DAYS_PAST + 1);
    // Oldest first, each at its own end, so that entries arrive in the order they would have in
    // use.
    for (const night of recent.reverse()) atTime(world, night.endedAt, () => enterNight(world, account, night));
  }
  // Claims on the win of five days ago closed as yesterday began, so it has to be claimed back in
  // time. Yesterday's win is still open and isn't picked here.
  const lapsed = participationsOf(world, mina).find(({ status, canClaim }) => status === "claimable" && !canClaim);
  if (lapsed) atTime(world, Date.parse(lapsed.publicAt ?? "") + 12 * HOUR, () => claimEntry(world, mina, lapsed.id));
}
