import { nightsUntil } from "@/testing/sampleNights";

import { testEveryRoute } from "./everyRoute";
import { launch } from "./launch";

testEveryRoute(async () => {
  const nights = nightsUntil(new Date(), ["snoring", "good", "watch"]);
  const app = await launch({ as: "guest", seed: "livedIn", stored: { "zevivu.nights.v1": JSON.stringify(nights) } });
  return { ...app, nightId: String(nights[0]?.sessionId) };
});
