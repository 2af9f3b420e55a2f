import { createHash } from "node:crypto";

import {
  type BoxOdds,
  type EquippedCompanion,
  HIDDEN_IP,
  type IpBox,
  type IpId,
  RARITIES,
  type Rarity,
} from "@/lib/companion/collectibles";
import * as json from "@/lib/json/readers";
import { sum } from "@/lib/numbers/averages";
import { isTimeZone } from "@/lib/time/dayKeys";

import { checked, found } from "./body";
import { bondOf } from "./bond";
import { Refusal, type Route } from "./http";
import { perAccount } from "./perAccount";
import { type Account, stableId, type World } from "./world";

type Prize = { ipId: IpId; rarity: Rarity; percent: number };

const SECRET: Prize = { ipId: HIDDEN_IP, rarity: "hidden", percent: 1 };

const PRIZES: readonly Prize[] = [
  { ipId: "rudu-dawn", rarity: "common", percent: 25 },
  { ipId: "radad-dawn", rarity: "common", percent: 25 },
  { ipId: "rudu-moon", rarity: "rare", percent: 15 },
  { ipId: "radad-moon", rarity: "rare", percent: 15 },
  { ipId: "rudu-aurora", rarity: "epic", percent: 7 },
  { ipId: "radad-aurora", rarity: "epic", percent: 7 },
  { ipId: "rudu-star", rarity: "legendary", percent: 2.5 },
  { ipId: "radad-star", rarity: "legendary", percent: 2.5 },
  SECRET,
];

const ODDS: BoxOdds = {
  version: 1,
  rarities: RARITIES.map((rarity) => ({
    rarity,
    percent: sum(PRIZES.filter((prize) => prize.rarity === rarity).map(({ percent }) => percent)),
  })),
  items: PRIZES.map(({ ipId, rarity, percent }) => {
    const hidden = ipId === HIDDEN_IP;
    return { id: hidden ? "hidden" : ipId, hidden, rarity, percent };
  }),
};

type Box = { id: string; source: string; prize: Prize | null };
type Shelf = { boxes: Box[]; equipped: Box | null; firstOpenedAt: Date | null };

const shelf = perAccount((): Shelf => ({ boxes: [], equipped: null, firstOpenedAt: null }));

/** The id decides, so that a seeded box holds the same character on every start. */
function draw(boxId: string): Prize {
  let roll = (createHash("sha256").update(boxId).digest().readUInt32BE() / 2 ** 32) * 100;
  return PRIZES.find(({ percent }) => (roll -= percent) < 0) ?? SECRET;
}

/** Gives a sealed box, once for each source and occasion (a battle's id); returns the box's id. */
export function grantBox(account: Account, source: "battle" | "gift", occasion: string | number): string {
  const id = stableId(`box:${account.id}:${source}:${occasion}`);
  const { boxes } = shelf(account);
  if (!boxes.some((box) => box.id === id)) boxes.push({ id, source, prize: null });
  return id;
}

const ownBox = (account: Account, id: string | undefined) => found(shelf(account).boxes.find((box) => box.id === id));

function shown(account: Account, box: Box): IpBox {
  const { id, source, prize } = box;
  return {
    id,
    source,
    status: prize ? "opened" : "sealed",
    ipId: prize?.ipId ?? null,
    rarity: prize?.rarity ?? null,
    equipped: shelf(account).equipped === box,
  };
}

/** Opening again gives the same character, for a reply may be lost. The first one becomes the companion. */
export function openBox(world: World, account: Account, id: string | undefined): IpBox {
  const box = ownBox(account, id);
  const own = shelf(account);
  box.prize ??= draw(box.id);
  own.equipped ??= box;
  own.firstOpenedAt ??= world.now();
  return shown(account, box);
}

/** The character that stands beside the account's name. */
export function companionOf(account: Account): EquippedCompanion | null {
  const prize = shelf(account).equipped?.prize;
  return prize ? { ipId: prize.ipId, rarity: prize.rarity } : null;
}

export const boxRoutes: Route[] = [
  { method: "GET", path: "/boxes/odds", open: true, answer: () => ODDS },
  {
    method: "GET",
    path: "/boxes",
    answer({ query }, _world, account) {
      const timeZone = checked(query.get("timeZone"), json.guarded(isTimeZone));
      const { boxes, firstOpenedAt } = shelf(account);
      return {
        boxes: boxes.map((box) => shown(account, box)),
        companion: companionOf(account),
        bond: firstOpenedAt && bondOf(account, firstOpenedAt, timeZone),
      };
    },
  },
  {
    method: "POST",
    path: "/boxes/:id/open",
    answer: ({ params }, world, account) => ({ box: openBox(world, account, params.id) }),
  },
  {
    method: "POST",
    path: "/boxes/:id/equip",
    answer({ params }, _world, account) {
      const box = ownBox(account, params.id);
      if (!box.prize) throw new Refusal(409, "box_sealed");
      shelf(account).equipped = box;
      return { companion: companionOf(account) };
    },
  },
];
