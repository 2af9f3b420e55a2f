import * as json from "@/lib/json/readers";

import type { HealthSource } from "./records";

export const DEVICE_BADGES = ["apple_watch", "galaxy_watch", "oura", "watch", "ring", "health"] as const;

export type DeviceBadge = (typeof DEVICE_BADGES)[number];

/** The badges that this version knows, each once; none for anything that is no list. */
export const readDeviceBadges = json.map(json.rows(json.oneOf(DEVICE_BADGES)), (badges) => [...new Set(badges)]);

export function deviceBadge({ id, manufacturer, model, deviceType }: HealthSource): DeviceBadge {
  const device = `${deviceType ?? ""} ${model ?? ""}`.toLowerCase();
  const maker = manufacturer?.toLowerCase() ?? "";
  if (/^watch\d/.test(device) || device.includes("apple watch")) return "apple_watch";
  if (device.includes("galaxy watch")) return "galaxy_watch";
  if (/^com\.ouraring\.(oura|ouraring)(\/|$)/i.test(id) || maker === "oura" || device.includes("oura ring")) {
    return "oura";
  }
  if (device.includes("watch")) return maker.includes("samsung") ? "galaxy_watch" : "watch";
  return device.includes("ring") ? "ring" : "health";
}
