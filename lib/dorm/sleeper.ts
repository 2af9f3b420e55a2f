import { ipBuddy, ipParts, THEME_ART } from "@/lib/companion/collectibles";
import type { BuddyId } from "@/lib/night/types";
import { clamp } from "@/lib/numbers/clamp";

import type { DormMember } from "./types";

export type BedSleeper = { key: string; buddy: BuddyId; blanket: string };

const BLANKET_COLORS = ["#B79CE0", "#F2A7C3", "#8EC5F0", "#9ED9B8", "#F4B48A", "#A6B3F2"] as const;

function hashOf(id: string): number {
  let hash = 7;
  for (let place = 0; place < id.length; place += 1) hash = (hash * 31 + id.charCodeAt(place)) | 0;
  return Math.abs(hash);
}

/** The same person lies under the same blanket on every phone. */
export function sleeperFor({ id, buddyId, companion }: Pick<DormMember, "id" | "buddyId" | "companion">): BedSleeper {
  const hash = hashOf(id);
  const buddy = buddyId ?? (hash % 2 === 1 ? "radad" : "rudu");
  if (!companion) return { key: id, buddy, blanket: BLANKET_COLORS[hash % BLANKET_COLORS.length] ?? BLANKET_COLORS[0] };
  return { key: id, buddy: ipBuddy(companion, buddy), blanket: THEME_ART[ipParts(companion).theme].colors[0] };
}

/** A "#rrggbb" colour towards white (up to 1) or black (down to -1). */
export function shade(color: string, amount: number): string {
  const rgb = Number.parseInt(color.slice(1, 7), 16);
  const channels = [16, 8, 0].map((shift) => {
    const channel = (rgb >> shift) & 255;
    const shaded = amount >= 0 ? channel + (255 - channel) * amount : channel * (1 + amount);
    return Math.round(clamp(shaded, 0, 255))
      .toString(16)
      .padStart(2, "0");
  });
  return `#${channels.join("")}`;
}
