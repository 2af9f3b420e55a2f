import { fetchGraceDays, loadCloudProfile, saveCloudNickname } from "@/lib/account/api";
import { loadAnnouncements } from "@/lib/announcements/api";
import { fetchBattle, fetchBattles, fetchMyEntry } from "@/lib/battle/api";
import { fetchChallenges } from "@/lib/challenge/api";
import { fetchBoxes, openBox } from "@/lib/companion/api";
import { fetchDormInvite, fetchDormMethods, fetchMyDorm, joinDorm } from "@/lib/dorm/api";
import { getEmailPreferences } from "@/lib/email/api";
import { fetchFeatures } from "@/lib/features/api";
import { fetchWellness, fetchWellnessBoard, importCalls } from "@/lib/health/api";
import { fetchPopulation } from "@/lib/insights/api";
import { MalformedJson } from "@/lib/json/readers";
import { pushLessons } from "@/lib/lessons/api";
import { fetchCloudNights } from "@/lib/night/api";
import { fetchQuizResult } from "@/lib/profile/api";
import { fetchPushService } from "@/lib/push/api";
import { fetchRecipe, fetchRecipes, fetchReports, tipRecipe } from "@/lib/recipes/api";
import { fetchWeeklyReview } from "@/lib/reviews/api";
import {
  fetchGoodSleepers,
  fetchSharing,
  fetchSocialBoard,
  fetchSocialProfile,
  saveProfile,
  setLiked,
  setSharing,
} from "@/lib/social/api";
import { claimQuestRewards, fetchProgress, fetchShop, fetchSup } from "@/lib/sup/api";
import { syncNights, upsertCloudProfile } from "@/lib/sync/api";
import { CONNECTION } from "@/testing/sleepRecords";

import { api } from "./api";

jest.mock("./api", () => ({ api: jest.fn() }));

const { signal } = new AbortController();
const AT = "2026-03-04T06:00:00.000Z";

const attempt = { days: 7, startedAt: AT, timeZone: "Asia/Tokyo" };
const battle = {
  id: "cup",
  status: "published",
  phase: "open",
  startsAt: AT,
  endsAt: AT,
  rewardSpots: 0,
  entryCost: 0,
};
const recipe = {
  id: "r",
  items: [{ id: "ready" }],
  breathing: { inhale: 4, exhale: 6, minutes: 5 },
  status: "published",
  author: { id: "a", displayName: "" },
  createdAt: AT,
};
const night = { sessionId: "n", startedAt: AT, endedAt: AT, durationMs: 0, sleepMs: 0, score: 0 };
const week = { startDate: "2026-02-25", endDate: "2026-03-03", days: [null] };
const review = {
  reportVersion: "weekly-review-v1",
  asOf: AT,
  timeZone: "Asia/Tokyo",
  current: { ...week, days: [{ date: "2026-03-03", startedAt: AT, endedAt: AT, recordingMs: 1 }], coverageDays: 1 },
  previous: week,
  comparison: { reason: "coverage" },
  action: "record",
};
const imports = importCalls((path) => api(path), signal);
const bareConnection = { ...CONNECTION, lastSequence: undefined, showDeviceBadge: undefined };
const NOBODY = { displayName: null, nickname: null };
const PRIVATE = { publicSleep: false, publicMethods: true, rewarded: 0 };

/** A server may leave out whatever is empty, false or unknown, and send rows of a kind that this version can't read. */
test.each<[string, () => Promise<unknown>, reply: unknown, reads: unknown]>([
  ["GET /me", () => loadCloudProfile("t"), { profile: {} }, NOBODY],
  ["PATCH /me/nickname", () => saveCloudNickname("t", "Mi"), { profile: { nickname: "Mi" } }, { nickname: "Mi" }],
  ["PATCH /me", () => upsertCloudProfile("t", { buddyId: "rudu", enrolledDays: null }), null, undefined],
  ["PUT /nights", () => syncNights("t", [{ ...night } as never]), null, undefined],
  ["GET /nights", () => fetchCloudNights("t", signal), { nights: [], nextCursor: "" }, []],
  ["GET /features", () => fetchFeatures(), {}, {}],
  ["GET /push/registration", () => fetchPushService("t", signal), {}, { enabled: false, projectId: null }],
  ["GET /quiz/result", () => fetchQuizResult("t"), {}, null],
  ["PUT /progress/lessons", () => pushLessons("t", { read: {}, days: [] }), {}, { read: {}, days: [] }],
  [
    "GET /challenges",
    () => fetchChallenges("t"),
    { attempts: [{ days: 30 }, null, attempt] },
    { attempts: [{ ...attempt, closedAt: null, completed: false, eligible: false }], claimed: [] },
  ],
  [
    "GET /progress",
    () => fetchProgress("t"),
    { streak: { days: null, covered: null, current: 0 }, badges: [], erased: [null, "n"] },
    { streak: { days: [], covered: [] }, erased: ["n"] },
  ],
  ["GET /sup", () => fetchSup("t"), { balance: 5, entries: [{ id: 1 }] }, { balance: 5, weekBalance: 0, entries: [] }],
  ["POST /sup/quests", () => claimQuestRewards("t", { timeZone: "UTC" }), { balance: 5 }, { balance: 5, entries: [] }],
  [
    "GET /sup/shop",
    () => fetchShop("t"),
    { balance: 5, items: [null, { id: "umbrella" }, { id: "night_erase", price: 80, owned: 0, monthlyLimit: null }] },
    { items: [{ id: "night_erase", price: 80, owned: 0 }] },
  ],
  ["GET /boxes", () => fetchBoxes("t"), {}, { boxes: [], companion: null, bond: null }],
  [
    "POST /boxes/{id}/open",
    () => openBox("t", "b"),
    { box: { id: "b", status: "opened" } },
    { id: "b", status: "opened", source: "", ipId: null, rarity: null, equipped: false },
  ],
  ["GET /battles", () => fetchBattles(), {}, []],
  [
    "GET /battles/{id}",
    () => fetchBattle("cup"),
    { battle, leaders: [null, { id: "a" }] },
    { battle: { joinClosesAt: null, settlesAt: null, content: {} }, leaders: [{ rank: 1 }], improved: null },
  ],
  ["GET /battles/{id}/me", () => fetchMyEntry("t", "cup"), { balance: 5 }, { joined: false, rank: null, total: 0 }],
  ["GET /recipes", () => fetchRecipes("t", "new"), {}, []],
  [
    "GET /recipes/{id}",
    () => fetchRecipe("t", "r"),
    { recipe },
    {
      items: [{ id: "ready", offset: 0 }],
      breathing: { hold: 0 },
      tags: [],
      name: null,
      sound: null,
      mine: false,
      adopters: 0,
      avgDelta: null,
      author: { buddyId: null },
    },
  ],
  [
    "GET /recipes/{id}/reports",
    () => fetchReports("t", "r"),
    {},
    { reports: [], canReport: false, adoptedNights: null, summary: { total: 0, feelings: { great: 0 } } },
  ],
  ["POST /recipes/{id}/tip", () => tipRecipe("t", "r", 10), {}, { amount: 10 }],
  ["GET /social/board", () => fetchSocialBoard("t", "week", "sup"), {}, { participants: 0, rows: [], you: null }],
  [
    "GET /social/users/{id}",
    () => fetchSocialProfile("t", "a"),
    { profile: { id: "a" } },
    { profile: { displayName: "", tags: [] }, stats: null, trend: [], recipes: null, methods: null },
  ],
  ["GET /social/good-sleepers", () => fetchGoodSleepers("t"), {}, []],
  ["PUT /social/profile", () => saveProfile("t", { tags: ["focus"] }), {}, { bio: null, tags: ["focus"] }],
  ["DELETE /social/likes/{id}", () => setLiked("t", "a", false), {}, { liked: false, likes: 0 }],
  ["GET /social/settings", () => fetchSharing("t"), {}, PRIVATE],
  ["PUT /social/settings", () => setSharing("t", false), {}, PRIVATE],
  [
    "GET /dorms/me",
    () => fetchMyDorm("t"),
    { dorm: { id: "d", members: [{ id: "a" }], season: {}, you: {} } },
    {
      capacity: 9,
      minMembers: 2,
      members: [{ name: "", companion: null }],
      cheers: [],
      cards: [],
      you: { inviteRef: null },
    },
  ],
  ["GET /dorms/{id}/methods", () => fetchDormMethods("t", "d"), {}, []],
  ["GET /dorms/invite/{code}", () => fetchDormInvite("t", "c"), { invite: {} }, { member: false, full: false }],
  [
    "GET /insights/population",
    () => fetchPopulation("t"),
    {},
    { minGroup: 20, windowDays: 90, people: 0, checkins: 0, findings: [] },
  ],
  [
    "GET /sleep-review",
    () => fetchWeeklyReview("t", "Asia/Tokyo"),
    { report: review, validUntil: AT },
    {
      report: {
        current: { sufficient: false, days: [{ startMinutes: 0, snoreMs: null, sounds: { snore: null } }] },
        previous: { coverageDays: 0, soundDays: 0, averageSleepMs: null },
        comparison: { sleepDeltaMs: null },
      },
    },
  ],
  [
    "GET /wellness/connections",
    () => imports.connections(),
    { connections: [{ id: "c", provider: "ring" }, bareConnection] },
    [{ lastSequence: 0, showDeviceBadge: false }],
  ],
  ["POST /wellness/connections", () => imports.connect("healthkit", "l", false), { connection: bareConnection }, {}],
  ["GET /wellness/connections/{id}/record-ids", () => imports.recordIds("c", AT), {}, []],
  [
    "POST /wellness/imports",
    () => imports.sendBatch({} as never, signal),
    { batchId: "b", sequence: 1 },
    { received: 0, deleted: 0 },
  ],
  [
    "GET /wellness/sleep",
    () => fetchWellness("t", 7),
    { devices: [{}], episodes: [{}] },
    { devices: [], episodes: [] },
  ],
  [
    "GET /wellness/leaderboard",
    () => fetchWellnessBoard("t", 7),
    { rows: [{ userId: "b" }, { userId: "a", rank: 1, displayName: "A", days: 1 }] },
    { rows: [{ userId: "a", deviceBadges: [] }] },
  ],
])("%s is read in its barest form", async (_endpoint, load, reply, reads) => {
  jest.mocked(api).mockResolvedValue(reply);
  const read = await load();
  if (reads !== null && typeof reads === "object") expect(read).toMatchObject(reads);
  else expect(read).toBe(reads);
});

/** What can't be told apart from a reply that was cut short, or would claim what nobody knows. */
test.each([
  ["a nickname that is no text", () => loadCloudProfile("t"), { profile: { displayName: "Mina", nickname: {} } }],
  ["deletion options of null", () => fetchGraceDays(signal), null],
  ["a dorm without members", () => fetchMyDorm("t"), { dorm: { id: "d" } }],
  ["a wallet without a balance", () => fetchSup("t"), { weekBalance: 0, entries: [], inviteCode: "A" }],
  [
    "a shop that doesn't say what is owned",
    () => fetchShop("t"),
    { balance: 5, items: [{ id: "night_erase", price: 1 }] },
  ],
  ["progress without a streak", () => fetchProgress("t"), { badges: [], erased: [] }],
  ["challenges without a list of attempts", () => fetchChallenges("t"), { claimed: [7] }],
  ["a battle without its price", () => fetchBattle("cup"), { battle: { ...battle, entryCost: null }, leaders: [] }],
  ["devices without their list", () => fetchWellness("t", 7), { episodes: [] }],
  ["e-mail settings without a word on blocking", () => getEmailPreferences("t", signal), { status: "subscribed" }],
  ["announcements that may have a next page", () => loadAnnouncements("en"), { announcements: [] }],
])("%s is a failed load", async (_what, load, reply) => {
  jest.mocked(api).mockResolvedValue(reply);
  await expect(load()).rejects.toThrow(MalformedJson);
});

test("a dorm's action that worked may say nothing of the dorm, and no dorm may be left out", async () => {
  jest.mocked(api).mockResolvedValue({});
  expect([await joinDorm("t", "ABCD2345"), await fetchMyDorm("t")]).toEqual([null, null]);
});
