import type { ShippedFile } from "@/native/audioPlayer";

import type { SoundId } from "./mix";

export const SOUND_SOURCES: Record<SoundId, ShippedFile> = {
  rain: require("@/assets/sounds/rain.wav"),
  ocean: require("@/assets/sounds/ocean.wav"),
  fan: require("@/assets/sounds/fan.wav"),
  pink: require("@/assets/sounds/pink.wav"),
  brown: require("@/assets/sounds/brown.wav"),
  storm: require("@/assets/sounds/storm.wav"),
  drizzle: require("@/assets/sounds/drizzle.wav"),
  birds: require("@/assets/sounds/birds.wav"),
  bowl: require("@/assets/sounds/bowl.wav"),
  crickets: require("@/assets/sounds/crickets.wav"),
  fire: require("@/assets/sounds/fire.wav"),
  heartbeat: require("@/assets/sounds/heartbeat.wav"),
};
