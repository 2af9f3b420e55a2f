import { testEveryRoute } from "./everyRoute";
import { launch } from "./launch";

testEveryRoute(async () => {
  const app = await launch({ as: "Mina", seed: "livedIn" });
  const nights = [...(app.account?.nights.values() ?? [])].sort((a, b) => b.endedAt.localeCompare(a.endedAt));
  return { ...app, nightId: String(nights[0]?.sessionId) };
});
