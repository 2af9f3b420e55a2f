import { useSegments } from "expo-router";
import { useEffect } from "react";

import { registerAccountTeardown } from "@/lib/app/accountData";
import { open } from "@/lib/app/navigation";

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

/** Leads back to the editor after the sign-in, once; forgets the recipe of a guest who turned back. */
export function useParkedRecipe(usable: boolean, signedIn: boolean): void {
  const [screen]: readonly string[] = useSegments();
  useEffect(() => {
    if (!usable || !parked) return;
    if (screen === "(tabs)" && signedIn) open("/recipe-editor");
    else if (screen === "(tabs)" || screen === "recipe-editor") parkRecipe(null);
  }, [usable, signedIn, screen]);
}
