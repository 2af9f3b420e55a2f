import { ApiError, AppError } from "@/lib/app/appError";

import { fetchRecipe, tipRecipe } from "./api";

/** Gives the amount that was booked. An answer may be lost on its way back, so without one the server is asked. */
export async function giveTip(token: string, id: string, amount: number): Promise<number> {
  try {
    return (await tipRecipe(token, id, amount)).amount;
  } catch (failure) {
    if (failure instanceof ApiError) throw failure;
    const { you } = await fetchRecipe(token, id).catch(() => Promise.reject(new AppError("networkError")));
    if (you?.tipped) return you.tipped;
    throw failure;
  }
}
