/*
 * Runs one measured night and prints its speed and memory growth.
 */
import { measureNight } from "../engine/night";

/**
 * A missing argument becomes NaN here; growth is printed in units of 2 ** 20 bytes.
 */
const { realTimeFactor, growthBytes } = measureNight(Number(process.argv[2]));
console.log(`${Math.round(realTimeFactor)} × real time, ${(growthBytes / 2 ** 20).toFixed(1)} MB`);
