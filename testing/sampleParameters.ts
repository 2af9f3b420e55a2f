import { announcementId } from "@/server/announcements";
import { LUCKY_CAMPAIGN_ID } from "@/server/seeds/campaigns";
import { recipesBy, shelf } from "@/server/recipes/shelf";
import { type Account, accountNamed, type World } from "@/server/world";
import { RUNNING_BATTLE_ID, SETTLED_BATTLE_ID } from "@/server/seeds/battles";
import { MINAS_DORM } from "@/server/seeds/dorms";

/** What the person has: `account` is null for a guest, and `nightId` is that of their latest night. */
export type Sample = { world: World; account: Account | null; nightId: string };

type Parameters = Record<string, string | undefined>;

/**
 * Real parameters for the routes that take some, by the route's path; one visit for each item of a list. Every route
 * is also opened without them, with "unknown" for what stands in brackets.
 */
export const sampleParameters: Record<string, (sample: Sample) => Parameters | Parameters[]> = {
  "/announcements/[id]": () => ["invite", "reviews", "first-night"].map((name) => ({ id: announcementId(name) })),
  "/campaigns/[id]": () => ({ id: LUCKY_CAMPAIGN_ID }),
  "/battle/[id]": () => [{ id: RUNNING_BATTLE_ID }, { id: SETTLED_BATTLE_ID }],
  "/battle/leaders/[id]": () => ({ id: RUNNING_BATTLE_ID }),
  "/battle/share/[id]": () => ({ id: RUNNING_BATTLE_ID }),
  "/companion": () => [{ tab: "box" }, { tab: "shop" }, { section: "personality" }],
  "/dorm/[id]": () => ({ id: MINAS_DORM.id }),
  "/dorm/join": () => ({ code: MINAS_DORM.code }),
  "/dorm/poster": () => ({ id: MINAS_DORM.id }),
  "/highlight/[id]": ({ nightId }) => ({ id: nightId }),
  "/history/[id]": ({ nightId }) => ({ id: nightId }),
  "/history/ai/[id]": ({ nightId }) => ({ id: nightId }),
  "/history/details/[id]": ({ nightId }) => ({ id: nightId }),
  "/info": () => [{ topic: "notifications" }, { topic: "help" }],
  "/life-plan": () => [{ goal: "slow_onset" }, { goal: "focus", edit: "1" }],
  "/my-plan": () => ({ title: "Soft landing", note: "Few steps", goal: "lose_fat", at: "1" }),
  "/recipe/[id]": ({ world }) => [...shelf(world).values()].filter(({ draft }) => draft.name).map(({ id }) => ({ id })),
  "/recipe-editor": ({ world, account }) => [
    { step: "shower" },
    { id: (account && recipesBy(world, account)[0]?.id) ?? "unknown" },
  ],
  "/review/[period]": () => [{ period: "year" }, { period: "month", example: "1" }, { period: "year", example: "1" }],
  "/share-night": ({ nightId }) => ({ id: nightId, focus: "ai" }),
  "/share-review": () => [{ period: "month", offset: "-1" }, { period: "year" }],
  "/sleeper/[id]": ({ world }) => ["Amara", "陽菜", "Mina"].map((name) => ({ id: accountNamed(world, name).id })),
  "/weekly-review": () => ({ example: "1" }),
  "/night-summary": ({ nightId }) => [{ id: nightId }, { id: nightId, wake: "1" }],
};
