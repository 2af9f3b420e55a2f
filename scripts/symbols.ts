import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import path from "node:path";

import { readFont } from "./symbols/trueType";

/**
 * Android and the web draw Material symbols from `assets/symbols.json`, which holds only those that
 * the app names, so no one loads a font of four thousand. Run `npx tsx scripts/symbols.ts` after
 * naming a new one as `android: "…"`.
 */
const root = path.join(__dirname, "..");
const rooms = ["ui", "components", "lib", "routes"];
const packages = path.join(root, "node_modules");
const font = (weight: string) =>
  readFont(
    readFileSync(path.join(packages, `@expo-google-fonts/material-symbols/${weight}/MaterialSymbols_${weight}.ttf`)),
  );

const codes: Record<string, number> = JSON.parse(
  readFileSync(path.join(packages, "expo-symbols/build/android/symbols.json"), "utf8"),
);
const medium = font("500Medium");
const semibold = font("600SemiBold");

function namesIn(folder: string): string[] {
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const file = path.join(folder, entry.name);
    if (entry.isDirectory()) return namesIn(file);
    if (!/\.tsx?$/.test(entry.name)) return [];
    return [...readFileSync(file, "utf8").matchAll(/\bandroid(?:: |=)"(\w+)"/g)].map((match) => match[1] ?? "");
  });
}

const names = [...new Set(rooms.flatMap((room) => namesIn(path.join(root, room))))].sort();
const symbols = names.flatMap((name) => {
  const code = codes[name];
  if (code === undefined) {
    console.warn(`${name} is not a Material symbol.`);
    return [];
  }
  return [[name, { medium: medium.outline(code), semibold: semibold.outline(code) }] as const];
});

writeFileSync(path.join(root, "assets/symbols.json"), `${JSON.stringify(Object.fromEntries(symbols), null, 2)}\n`);
console.log(`${symbols.length} symbols`);
