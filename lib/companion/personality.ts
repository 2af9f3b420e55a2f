import type { TranslationKey } from "@/i18n/translate";
import * as json from "@/lib/json/readers";

export const PRESET_IDS = ["gentle", "cheerful", "analytical", "coach", "roast"] as const;
export type PresetId = (typeof PRESET_IDS)[number];

export const TALK_LEVELS = ["brief", "normal", "chatty"] as const;
export type TalkLevel = (typeof TALK_LEVELS)[number];

export const NICKNAME_IDS = ["partner", "captain", "boss", "sleepyhead", "star", "champ"] as const;
export type NicknameId = (typeof NICKNAME_IDS)[number];

/** The most characters of a nickname of one's own. */
export const NICKNAME_MAX = 12;

export type Nickname = { kind: "preset"; id: NicknameId } | { kind: "custom"; text: string };

/** How the companion talks. */
export type CompanionPersonality = {
  preset: PresetId;
  talk: TalkLevel;
  emoji: boolean;
  /** What it calls the user; the display name when there is none. */
  nickname: Nickname | null;
  /** When it was last changed. */
  updatedAt: string | null;
};

export const DEFAULT_PERSONALITY: CompanionPersonality = {
  preset: "gentle",
  talk: "normal",
  emoji: true,
  nickname: null,
  updatedAt: null,
};

/** The families of lines; the gentle companion's lines have names of their own. */
export const PRESET_TAGS = {
  gentle: null,
  cheerful: "Cheer",
  analytical: "Calm",
  coach: "Coach",
  roast: "Roast",
} as const satisfies Record<PresetId, string | null>;

export type PresetTag = NonNullable<(typeof PRESET_TAGS)[PresetId]>;

type Preset = {
  name: TranslationKey;
  description: TranslationKey;
  /** Closes its lines. */
  emoji: string;
  /** Begins softly with a user who is worn out. */
  guarded: boolean;
  /** Asks before it is chosen. */
  confirm: boolean;
};

export const PRESETS: Record<PresetId, Preset> = {
  gentle: { name: "psxNameGentle", description: "psxDescGentle", emoji: "", guarded: false, confirm: false },
  cheerful: { name: "psxNameCheer", description: "psxDescCheer", emoji: "✨", guarded: false, confirm: false },
  analytical: { name: "psxNameCalm", description: "psxDescCalm", emoji: "📊", guarded: false, confirm: false },
  coach: { name: "psxNameCoach", description: "psxDescCoach", emoji: "💪", guarded: true, confirm: false },
  roast: { name: "psxNameRoast", description: "psxDescRoast", emoji: "😏", guarded: true, confirm: true },
};

export const NICKNAMES: Record<NicknameId, TranslationKey> = {
  partner: "psxNickPartner",
  captain: "psxNickCaptain",
  boss: "psxNickBoss",
  sleepyhead: "psxNickSleepyhead",
  star: "psxNickStar",
  champ: "psxNickChamp",
};

export const TALK_LABELS: Record<TalkLevel, TranslationKey> = {
  brief: "psxTalkBrief",
  normal: "psxTalkNormal",
  chatty: "psxTalkChatty",
};

/** One short line without marks that could be taken for code; null when nothing is left. */
export function sanitizeNickname(text: unknown): string | null {
  if (typeof text !== "string") return null;
  const clean = text
    .normalize("NFC")
    .replace(/\p{White_Space}+/gu, " ")
    .replace(/[\p{Cc}\p{Cf}\p{Zl}\p{Zp}<>{}[\]\\`]/gu, "")
    .trim();
  return [...clean].slice(0, NICKNAME_MAX).join("").trim() || null;
}

function nicknameOf(stored: unknown): Nickname | null {
  const { kind, id, text } = json.fieldsOf(stored);
  if (kind === "preset") {
    const known = NICKNAME_IDS.find((nickname) => nickname === id);
    return known ? { kind, id: known } : null;
  }
  const clean = kind === "custom" ? sanitizeNickname(text) : null;
  return clean ? { kind: "custom", text: clean } : null;
}

const readPersonality = json.object<CompanionPersonality>({
  preset: json.or(json.oneOf(PRESET_IDS), DEFAULT_PERSONALITY.preset),
  talk: json.or(json.oneOf(TALK_LEVELS), DEFAULT_PERSONALITY.talk),
  emoji: json.or(json.boolean, true),
  nickname: nicknameOf,
  updatedAt: json.or(
    json.map(json.instant, (at) => new Date(at).toISOString()),
    null,
  ),
});

/** Takes each field that can be used; the default stands in for the others. */
export function parsePersonality(text: string | null): CompanionPersonality {
  return json.parseOr(text, readPersonality, DEFAULT_PERSONALITY);
}

/** A changed personality, checked as if it had been read. */
export function withPersonality(
  personality: CompanionPersonality,
  change: Partial<CompanionPersonality>,
  now: Date,
): CompanionPersonality {
  return readPersonality({ ...personality, ...change, updatedAt: now.toISOString() });
}
