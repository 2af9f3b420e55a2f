import { requireOptionalNativeModule } from "expo";

import type { HealthData } from "./types";

/** A build without the module has never stored a health record, so a deletion has nothing to remove there. */
const withoutHealth: HealthData = { deleteStorageFiles: () => Promise.resolve() };

export const healthData = requireOptionalNativeModule<HealthData>("HealthData") ?? withoutHealth;
