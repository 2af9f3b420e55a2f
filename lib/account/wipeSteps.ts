import { launchIntro } from "@/lib/launch/launchIntro";
import { cancelLifeReminders } from "@/lib/life/syncLifeReminders";

type WipeStep = () => Promise<unknown>;

/** What areas hold of a person beyond the stored keys. These run before the keys go; a failure stops the wipe. */
export const MEMORY_STEPS: readonly WipeStep[] = [() => launchIntro.clearChoice()];

/** These run after the keys have gone; a failure is ignored. */
export const REMINDER_STEPS: readonly WipeStep[] = [cancelLifeReminders];
