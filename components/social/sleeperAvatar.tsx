import { IpArt } from "@/components/companion/ipArt";
import type { Sleeper } from "@/lib/social/types";
import { BuddyImage } from "@/ui/brand";

export function SleeperAvatar({ companion, buddyId, size }: Pick<Sleeper, "companion" | "buddyId"> & { size: number }) {
  return companion ? <IpArt id={companion} size={size} /> : <BuddyImage id={buddyId ?? "rudu"} size={size} />;
}
