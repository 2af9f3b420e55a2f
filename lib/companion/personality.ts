import type { TranslationKey } from "@/i18n/translate";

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

type Stored = Partial<Record<keyof CompanionPersonality, unknown>>;

function oneOf<T>(choices: readonly T[], value: unknown, fallback: T): T {
  return choices.find((choice) => choice === value) ?? fallback;
}

function nicknameOf(stored: unknown): Nickname | null {
  const { kind, id, text } = (stored ?? {}) as Partial<Record<"kind" | "id" | "text", unknown>>;
  if (kind === "preset") {
    const known = NICKNAME_IDS.find((nickname) => nickname === id);
    return known ? { kind, id: known } : null;
  }
  const clean = kind === "custom" ? sanitizeNickname(text) : null;
  return clean ? { kind: "custom", text: clean } : null;
}

function instantOf(stored: unknown): string | null {
  const instant = typeof stored === "string" ? Date.parse(stored) : NaN;
  return Number.isNaN(instant) ? null : new Date(instant).toISOString();
}

/** Takes each field that can be used; the default stands in for the others. */
export function parsePersonality(text: string | null): CompanionPersonality {
  let stored: Stored | null;
  try {
    stored = JSON.parse(text || "null") as Stored | null;
  } catch {
    return DEFAULT_PERSONALITY;
  }
  if (typeof stored !== "object" || stored === null || Array.isArray(stored)) return DEFAULT_PERSONALITY;
  return {
    preset: oneOf(PRESET_IDS, stored.preset, DEFAULT_PERSONALITY.preset),
    talk: oneOf(TALK_LEVELS, stored.talk, DEFAULT_PERSONALITY.talk),
    emoji: stored.emoji !== false,
    nickname: nicknameOf(stored.nickname),
    updatedAt: instantOf(stored.updatedAt),
  };
}

/** A changed personality, checked as if it had been read. */
export function withPersonality(
  personality: CompanionPersonality,
  change: Partial<CompanionPersonality>,
  now: Date,
): CompanionPersonality {
  return parsePersonality(JSON.stringify({ ...personality, ...change, updatedAt: now.toISOString() }));
}
