import { getRandomBytes } from "expo-crypto";

/** 32 random bytes, as 64 lower-case hexadecimal digits. */
export function randomSecret(): string {
  return [...getRandomBytes(32)].map((byte) => byte.toString(16).padStart(2, "0")).join("");
}
