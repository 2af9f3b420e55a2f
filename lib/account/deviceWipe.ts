import { randomUUID } from "expo-crypto";

import { drainAccountData, freezeAccountData, resumeAccountData } from "@/lib/app/accountData";
import { AppError } from "@/lib/app/appError";
import { randomSecret } from "@/lib/app/randomSecret";
import { resetHealthLibrary } from "@/lib/health/healthSecrets";
import { destroyHealthStore } from "@/lib/health/healthStore";
import { resetInstallationContext } from "@/lib/http/installation";
import { canDeletePrivateSleepData, deletePrivateSleepData } from "@/lib/night/sleepEngine";
import { pauseUsageAnalytics, resetUsageAnalytics } from "@/lib/usage/usageEvents";
import { healthData } from "@/native/health";
import { keyValueStore } from "@/native/keyValueStore";

import { createAccountDeletionController } from "./accountDeletion";
import { accountStorageKeys } from "./accountStorage";
import { fetchDeletionStatus, requestDeletion } from "./api";
import { loadDeletionReceipt, saveDeletionReceipt } from "./deletionRecords";
import { MEMORY_STEPS, REMINDER_STEPS } from "./wipeSteps";

/** Fails, before anything starts, on a build that would leave recordings or health files behind. */
export function requireDeletionBinary(): void {
  if (!canDeletePrivateSleepData() || !healthData.deleteStorageFiles) throw new AppError("accountDeleteNeedsUpdate");
}

/** One after the other: a failure ends the wipe, and a retry begins again from the top. */
async function wipeDevice(userId: string, eraseSession: () => Promise<void>): Promise<void> {
  await eraseSession();
  await deletePrivateSleepData();
  await drainAccountData();
  await resetInstallationContext();
  // Work that was still running may have recorded something meanwhile.
  await deletePrivateSleepData();
  if (userId !== "guest") await destroyHealthStore(userId);
  await resetHealthLibrary();
  for (const step of MEMORY_STEPS) await step();
  await keyValueStore.multiRemove(accountStorageKeys(await keyValueStore.getAllKeys(), userId));
  for (const step of REMINDER_STEPS) await step().catch(() => undefined);
  await resetUsageAnalytics();
}

function randomReceipt() {
  return { requestId: randomUUID(), secret: randomSecret() };
}

export function createDeviceDeletion(eraseSession: () => Promise<void>) {
  return createAccountDeletionController({
    load: loadDeletionReceipt,
    save: saveDeletionReceipt,
    freeze() {
      freezeAccountData();
      void pauseUsageAnalytics();
    },
    resume: resumeAccountData,
    random: randomReceipt,
    request: requestDeletion,
    status: fetchDeletionStatus,
    clean: (userId) => wipeDevice(userId, eraseSession),
  });
}
