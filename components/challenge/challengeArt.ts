import type { TranslationKey } from "@/i18n/translate";
import type { Href } from "@/lib/app/navigation";
import { type BuddyPose, buddyPose, type PoseName } from "@/ui/brand";
import { PastelTile } from "@/ui/tones";

/** `aspect` is width over height. */
export type Art = { image: BuddyPose["source"]; aspect: number };

function art(pose: PoseName, buddy: BuddyPose["id"]): Art {
  const { source, aspect } = buddyPose(pose, buddy);
  return { image: source, aspect };
}

export const CHALLENGE_ART = {
  classic: { 7: art("ready", "rudu"), 14: art("ready", "radad"), 21: art("trophy", "rudu") },
  classicFallback: art("sleeping", "rudu"),
  leaderboard: art("trophy", "rudu"),
} as const;

export const TIER_COLORS = { 7: PastelTile.peach, 14: PastelTile.sky, 21: PastelTile.honey } as const;

type Banner = Art & {
  id: string;
  title: TranslationKey;
  subtitle: TranslationKey;
  route: Href;
  colors: readonly [string, string];
};

export const CHALLENGE_BANNERS: readonly Banner[] = [
  {
    id: "quests",
    ...CHALLENGE_ART.classic[7],
    title: "chlxBannerQuestsTitle",
    subtitle: "chlxBannerQuestsSub",
    route: "/quests",
    colors: PastelTile.peach,
  },
  {
    id: "sleep-type",
    ...art("report", "radad"),
    title: "chlxBannerTypeTitle",
    subtitle: "chlxBannerTypeSub",
    route: "/personality",
    colors: PastelTile.sky,
  },
  {
    id: "invite",
    ...CHALLENGE_ART.classicFallback,
    title: "chlxBannerInviteTitle",
    subtitle: "chlxBannerInviteSub",
    route: "/invite",
    colors: PastelTile.lilac,
  },
];
