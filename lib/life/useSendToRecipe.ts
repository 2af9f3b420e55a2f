import { useNavigation } from "expo-router";

import { closeTo, open } from "@/lib/app/navigation";

import type { LifePlan } from "./lifePlan";

/** Takes a plan to the recipe editor: back to the one that waits below with its draft, else to a new one. */
export function useSendToRecipe(): (plan: LifePlan) => void {
  const navigation = useNavigation();
  return (plan) => {
    const life = JSON.stringify(plan);
    const waiting = navigation.getState()?.routes.findLast(({ name }) => name === "recipe-editor");
    if (waiting) closeTo({ pathname: "/recipe-editor", params: { ...Object(waiting.params), life } });
    else open({ pathname: "/recipe-editor", params: { life } });
  };
}
