import { registerAccountTeardown } from "@/lib/app/accountData";
import { createRetryLoop, type RetryDelay } from "@/lib/app/retry";
import type { Habits } from "@/lib/habits/habits";
import { type DayKey, dayStamp, deviceTimeZone } from "@/lib/time/dayKeys";

import { deleteContributions, uploadCheckin } from "./api";
import { pendingUploads, pruneSent } from "./checkinUploads";
import { clearOwedDeletion, loadOwedDeletion, loadSent, saveSent, sharingPaused } from "./sharing";

type Clock = { today(): DayKey; timeZone(): string; retryDelay?: RetryDelay };

/** Without `log` the uploader goes on with the one it holds for this user. */
type Target = { identity: string; token: string; log?: Habits | null };

/** Keeps no queue: each pass works out what is owed, an opt-out's deletion first. */
export function createInsightsSync(clock: Clock) {
  let current: Target | null = null;
  const isCurrent = ({ identity, token }: Target) => current?.identity === identity && current.token === token;

  async function serve(target: Target): Promise<void> {
    const { identity, token, log } = target;
    const mark = await loadOwedDeletion(identity);
    if (mark !== null) {
      await deleteContributions(token);
      await clearOwedDeletion(identity, mark);
    }
    const mayUpload = async () => !(await sharingPaused(identity)) && isCurrent(target);
    if (!log || !(await mayUpload())) return;

    const today = clock.today();
    const sent = pruneSent(await loadSent(identity), today);
    for (const { upload, signature } of pendingUploads(log, sent, today, clock.timeZone())) {
      if (!(await mayUpload())) return;
      await uploadCheckin(token, upload);
      sent[upload.day] = signature;
      if (!(await saveSent(identity, sent))) return;
    }
  }

  const loop = createRetryLoop({
    pass: async () => {
      if (current) await serve(current);
    },
    delay: clock.retryDelay,
  });

  return {
    /** Null stops the uploader. */
    request(target: Target | null): void {
      if (!target) {
        current = null;
        loop.stop();
        return;
      }
      const same = isCurrent(target);
      if (!same) loop.resetBackoff();
      current = target.log === undefined && same ? current : target;
      void loop.run();
    },
  };
}

export const insightsSync = createInsightsSync({ today: () => dayStamp(new Date()), timeZone: deviceTimeZone });

registerAccountTeardown(() => insightsSync.request(null));
