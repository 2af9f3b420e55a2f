import { quizOf } from "../quiz";
import type { World } from "../world";
import type { People } from "./people";

/** Mina has taken the quiz; Jonas hasn't. */
export function seedQuiz(_world: World, { mina }: People): void {
  quizOf(mina).result = { typeId: "dreamer" };
}
