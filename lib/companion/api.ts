import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";
import { deviceTimeZone } from "@/lib/time/dayKeys";

import {
  asIpId,
  type Bond,
  type BondCounts,
  type Boxes,
  type BoxOdds,
  type EquippedCompanion,
  IP_IDS,
  type IpBox,
  RARITIES,
} from "./collectibles";

const readRarity = json.oneOf(RARITIES);

const readBox = json.object<IpBox>({
  id: json.string,
  status: json.oneOf(["sealed", "opened"] as const),
  source: json.or(json.string, ""),
  ipId: asIpId,
  rarity: json.or(readRarity, null),
  equipped: json.flag,
});

function readCounts(value: unknown): BondCounts {
  const { nights, checkins, plans, routines, better, helps } = json.fieldsOf(value);
  const tally = (count: unknown) => Number(count) || 0;
  return {
    nights: tally(nights),
    checkins: tally(checkins),
    // Older servers call them routines.
    plans: tally(plans ?? routines),
    better: tally(better),
    helps: tally(helps),
  };
}

const parseBond = json.or(
  json.object<Bond>({
    points: json.number,
    level: json.number,
    progress: json.number,
    step: json.number,
    counts: readCounts,
  }),
  null,
);

const readCompanion = json.object<EquippedCompanion>({ ipId: json.oneOf(IP_IDS), rarity: json.or(readRarity, null) });

const readBoxes = json.object<Boxes>({
  boxes: json.rows(readBox),
  companion: json.or(readCompanion, null),
  bond: parseBond,
});

const readOdds = json.object<BoxOdds>({
  version: json.either(json.number, json.string),
  rarities: json.goodRows(json.object({ rarity: readRarity, percent: json.number })),
  items: json.goodRows(
    json.object<BoxOdds["items"][number]>({
      // A character that this version can't draw keeps its row and its odds.
      id: (id) => asIpId(id) ?? "hidden",
      hidden: json.flag,
      rarity: readRarity,
      percent: json.number,
    }),
  ),
});

export function fetchOdds(signal?: AbortSignal): Promise<BoxOdds> {
  return api("/boxes/odds", { signal }).then(readOdds);
}

export function fetchBoxes(token: string, signal?: AbortSignal): Promise<Boxes> {
  return api(`/boxes?timeZone=${encodeURIComponent(deviceTimeZone())}`, { token, signal }).then(readBoxes);
}

export function openBox(token: string, id: string): Promise<IpBox> {
  return api(`/boxes/${encodeURIComponent(id)}/open`, { method: "POST", token }).then(json.field("box", readBox));
}

export async function equipBox(token: string, id: string): Promise<void> {
  await api(`/boxes/${encodeURIComponent(id)}/equip`, { method: "POST", token });
}
