export const DORM_MAX_MEMBERS = 9;
/** The fewest members that a season rewards. */
export const DORM_MIN_MEMBERS = 2;

export const DORM_NAMES = [
  "early_302",
  "no_late_league",
  "early_club",
  "moonlight",
  "fit_early",
  "exam_week",
  "dream_team",
  "sheep_counters",
  "lights_out",
  "owl_rehab",
] as const;
export type DormName = (typeof DORM_NAMES)[number];

export const BED_EMOJI = "🛏️";

export const DORM_NAME_ICONS: Record<DormName, string> = {
  early_302: BED_EMOJI,
  no_late_league: "🦉",
  early_club: "🌙",
  moonlight: "🌕",
  fit_early: "💪",
  exam_week: "📚",
  dream_team: "✨",
  sheep_counters: "🐑",
  lights_out: "💡",
  owl_rehab: "🌅",
};

export const DORM_TASK_IDS = ["five_of_seven_7h"] as const;
export type DormTask = (typeof DORM_TASK_IDS)[number];

export const DORM_TASKS: Record<DormTask, { nights: number; days: number; hours: number }> = {
  five_of_seven_7h: { nights: 5, days: 7, hours: 7 },
};

export const DORM_CHEERS = ["sleep_now", "together", "going_first", "proud", "almost"] as const;
export type DormCheerKind = (typeof DORM_CHEERS)[number];

export const DORM_CHEER_EMOJI: Record<DormCheerKind, string> = {
  sleep_now: "👋",
  together: "💪",
  going_first: "🌙",
  proud: "🎉",
  almost: "🔥",
};

export const DORM_CARD_CAPTIONS = [
  "snore_concert",
  "sleep_talker",
  "quiet_night",
  "guess_what",
  "better_tonight",
] as const;
export type DormCardCaption = (typeof DORM_CARD_CAPTIONS)[number];

export const DORM_CARD_EMOJI: Record<DormCardCaption, string> = {
  snore_concert: "🎺",
  sleep_talker: "💬",
  quiet_night: "🤫",
  guess_what: "🤔",
  better_tonight: "🌙",
};

const among =
  <Id>(ids: readonly Id[]) =>
  (value: unknown): value is Id =>
    ids.some((id) => id === value);

export const isDormName = among(DORM_NAMES);
export const isDormTask = among(DORM_TASK_IDS);
export const isDormCheer = among(DORM_CHEERS);
export const isDormCardCaption = among(DORM_CARD_CAPTIONS);

export const dormNameKey = (id: string) => (isDormName(id) ? (`dmxName_${id}` as const) : "dmxNameFallback");
export const dormNameIcon = (id: string) => (isDormName(id) ? DORM_NAME_ICONS[id] : BED_EMOJI);
export const cheerKey = (cheer: DormCheerKind) => `dmxCheer_${cheer}` as const;
export const cardCaptionKey = (caption: DormCardCaption) => `dmxCardCaption_${caption}` as const;
