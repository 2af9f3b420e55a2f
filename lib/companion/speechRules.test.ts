import { type TextKey, translate } from "@/i18n/translate";

import { type Mood, NEUTRAL_MOOD } from "./mood";
import { type CompanionPersonality, DEFAULT_PERSONALITY, PRESET_IDS, PRESET_TAGS, type PresetId } from "./personality";
import {
  ENCOURAGE_LINES,
  PRESET_SLOTS,
  SAMPLE_SITUATIONS,
  speak,
  type SpeechSituation,
  speechText,
  stripEmoji,
} from "./speechRules";

const say = (
  personality: Partial<CompanionPersonality>,
  situation: SpeechSituation,
  { name = null, mood = NEUTRAL_MOOD }: { name?: string | null; mood?: Mood } = {},
) => {
  const context = { buddy: "Rudu", name, title: "friend", mood };
  const spec = speak({ ...DEFAULT_PERSONALITY, ...personality }, situation, context);
  return speechText(translate, spec, (minutes) => `${minutes} minutes`);
};

const LATE: SpeechSituation = { kind: "goodnight", line: { kind: "warm" }, late: 40 };
const MORE: SpeechSituation = { kind: "letter", line: { kind: "more", nights: 4, minutes: 25 }, period: "month" };

test.each<[PresetId, SpeechSituation, string]>([
  ["cheerful", { kind: "greeting" }, "Hey hey, friend! Rudu reporting for duty! ✨"],
  ["gentle", { kind: "greeting" }, "There you are, friend. Rudu saved you the soft end of the blanket."],
  ["gentle", LATE, "Good night, friend. Rudu is curled up right beside you."],
  ["coach", LATE, "Late by 40 min. No speech. Lie down. 💪"],
  ["coach", { kind: "goodnight", line: { kind: "steady" }, late: 40 }, "On time. Eyes shut. Carry on. 💪"],
  ["gentle", { kind: "noticed", line: { kind: "warm" } }, "However the night went, you're the best part of Rudu's day"],
  ["coach", { kind: "checkInDone", streak: 1 }, "Check-in done. That's how a day starts. 💪"],
  ["coach", { kind: "checkInDone", streak: 2 }, "2 mornings straight. That's discipline. 💪"],
  ["cheerful", MORE, "Big news: 4 nights recorded and 25 minutes more sleep a night than last time! Confetti! ✨"],
])("%s, %j", (preset, situation, text) => {
  expect(say({ preset }, situation).main).toBe(text);
});

test("every situation fills every value of its line", () => {
  const lines: SpeechSituation[] = [
    ...SAMPLE_SITUATIONS,
    MORE,
    { ...MORE, period: "week" },
    { kind: "letter", line: { kind: "nights", nights: 4 }, period: "week" },
    { kind: "letter", line: { kind: "warm" }, period: "week" },
    { kind: "poke", turn: 0 },
    { kind: "poke", turn: 1 },
    { kind: "goodnight", line: { kind: "earlier", minutes: 20 }, late: null },
    { kind: "noticed", line: { kind: "earlier", minutes: 20 } },
    { kind: "noticed", line: { kind: "good", score: 88 } },
    { kind: "noticed", line: { kind: "streak", count: 4 } },
    { kind: "noticed", line: { kind: "warm" } },
    { kind: "reply" },
  ];
  const texts = PRESET_IDS.flatMap((preset) =>
    lines.flatMap((line) => [say({ preset }, line).main, say({ preset }, line, { name: "Mo" }).main]),
  );
  expect(texts.filter((text) => /[{}]|undefined|null/.test(text))).toEqual([]);
});

test("only the hard voices begin softly, on hard days", () => {
  const tired = "You said you're running low today. Go easy on yourself first.";
  const rough = "The last couple of nights were rough. That's okay.";
  const lead = (preset: PresetId, mood: Mood, situation: SpeechSituation = { kind: "praise" }) =>
    say({ preset }, situation, { mood }).lead;
  expect(lead("coach", { tired: true, poorNights: 5 })).toBe(tired);
  expect(lead("roast", { tired: false, poorNights: 2 })).toBe(rough);
  expect(lead("roast", { tired: false, poorNights: 1 })).toBeNull();
  expect(lead("cheerful", { tired: true, poorNights: 5 })).toBeNull();
  expect(lead("coach", { tired: true, poorNights: 5 }, MORE)).toBeNull();
});

test("the chatty add a closing, but not to letters and encouragements", () => {
  const situations: SpeechSituation[] = [LATE, { kind: "praise" }, MORE, { kind: "encourage", turn: 0, asleep: false }];
  const tails = situations.map((situation) => say({ preset: "coach", talk: "chatty" }, situation).tail);
  expect(tails).toEqual(["No phone. Sleep.", "Questions? Bring them.", null, null]);
  expect(say({ preset: "coach" }, LATE).tail).toBeNull();
});

test("no encouragement comes twice in a row, whatever the turn", () => {
  const turns = [-2, -1, 0, 1, 2, 3, 4, 5, 5.5, Number.NaN];
  const lines = turns.map((turn) => say({ preset: "coach" }, { kind: "encourage", turn, asleep: true }).main);
  const [first, second, third, fourth] = ENCOURAGE_LINES.coach.asleep.map((key) => translate(key));
  expect(lines).toEqual([third, fourth, first, second, third, fourth, first, second, second, first]);
});

test("without emoji none is left anywhere", () => {
  expect(say({ emoji: false }, { kind: "reply" }).main).toBe("Key points pinned below");
  expect(say({ emoji: false, preset: "roast" }, { kind: "praise" }).main).not.toMatch(/\p{Extended_Pictographic}/u);
  expect(stripEmoji("Up 👩🏽‍🚀 we go ❤️")).toBe("Up we go");
});

describe.each(PRESET_IDS)("the %s voice", (preset) => {
  const tag = PRESET_TAGS[preset];
  const keys: TextKey[] = [
    ...(tag ? PRESET_SLOTS.map((slot) => `psx${tag}${slot}` as const) : []),
    ...ENCOURAGE_LINES[preset].ready,
    ...ENCOURAGE_LINES[preset].asleep,
  ];

  test("never begins two lines alike", () => {
    const first = keys.map((key) => translate(key, {}).split(" ")[0]);
    expect(first.filter((word, index) => first.indexOf(word) !== index)).toEqual([]);
  });

  test.each(["ja", "zh-CN", "zh-TW"] as const)("ends its sentences in %s as they are written there", (lng) => {
    expect(keys.map((key) => translate(key, { lng })).filter((text) => !/[。！？]$/.test(text))).toEqual([]);
  });
});
