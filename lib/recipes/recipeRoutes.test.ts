import * as json from "@/lib/json/readers";

import { asksForTrial, recipeRoute } from "./recipeRoutes";

const paramsOf = json.field("params", json.record(json.string));

test("only the app's own route starts a test, never an address from outside", () => {
  expect(asksForTrial(paramsOf(recipeRoute("a", true)))).toBe(true);
  expect(asksForTrial(paramsOf(recipeRoute("a")))).toBe(false);
  expect(asksForTrial({ trial: "1" })).toBe(false);
});
