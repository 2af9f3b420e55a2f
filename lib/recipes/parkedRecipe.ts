import { registerAccountTeardown } from "@/lib/app/accountData";

import type { Workbench } from "./workbench";

// Signing in builds every screen anew, so a guest's recipe waits here meanwhile.
let parked: Workbench | null = null;

export function parkRecipe(workbench: Workbench | null): void {
  parked = workbench;
}

export function parkedRecipe(): Workbench | null {
  return parked;
}

registerAccountTeardown(() => parkRecipe(null));
