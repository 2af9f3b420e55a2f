import { twoDigits } from "@/lib/time/clockTime";

const BARS = 38;
const FNV_OFFSET = 2166136261;
const FNV_PRIME = 16777619;
const BAR_MIX = 1274126177;

/** "0303-2107" for 21:07 on 3 March. */
export function receiptSerial(printed: Date): string {
  const digits = (...parts: number[]) => parts.map(twoDigits).join("");
  return `${digits(printed.getMonth() + 1, printed.getDate())}-${digits(printed.getHours(), printed.getMinutes())}`;
}

/** Bars that look like a code: the same text always gives the same ones. */
export function barCode(text: string): { width: number; gap: number }[] {
  let hash = [...text].reduce((mixed, character) => Math.imul(mixed ^ character.charCodeAt(0), FNV_PRIME), FNV_OFFSET);
  return Array.from({ length: BARS }, () => {
    hash = Math.imul(hash ^ (hash >>> 13), BAR_MIX) >>> 0;
    return { width: 1 + (hash % 3), gap: 1 + ((hash >>> 5) % 2) };
  });
}
