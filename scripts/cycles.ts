/*
 * Looks for import cycles among the app's source folders, and for platform files that can't be
 * reached. Every TypeScript file is parsed once into a map from its path to the names it loads.
 * That map is then walked once for each platform, because the same name can lead to a different
 * file on each. Anything found is printed and makes the process exit with 1. Paths are relative,
 * so it must run from the folder that holds these rooms.
 */
import { readdirSync, readFileSync } from "node:fs";
import path from "node:path";

import ts from "typescript";

const ROOMS = ["routes", "components", "lib", "ui", "native", "i18n", "widgets", "server"];
/** For .ts first, then for .tsx, the bundler takes the first of these that exists. */
const PLATFORMS = { web: [".web", ""], android: [".android", ".native", ""], ios: [".ios", ".native", ""] };

function onlyTypes({ importClause: clause }: ts.ImportDeclaration): boolean {
  // An import without a clause, such as import "./setup", is there for its effects and does load
  // the file.
  if (!clause) return false;
  if (ts.isTypeOnlyImportDeclaration(clause)) return true;
  const named = clause.namedBindings;
  // A default import beside the braces brings in a value, so every name in braces being a type is
  // not enough.
  return !clause.name && !!named && ts.isNamedImports(named) && named.elements.every((name) => name.isTypeOnly);
}

/** What a file loads before it runs, without extensions. */
function importsOf(file: string): string[] {
  const { statements } = ts.createSourceFile(file, readFileSync(file, "utf8"), ts.ScriptTarget.Latest);
  return statements.flatMap((node) => {
    const loads =
      (ts.isImportDeclaration(node) && !onlyTypes(node)) || (ts.isExportDeclaration(node) && !node.isTypeOnly);
    // Plain exports such as export { a } name no module, so they load nothing.
    if (!loads || !node.moduleSpecifier || !ts.isStringLiteral(node.moduleSpecifier)) return [];
    const name = node.moduleSpecifier.text;
    // "@/lib/x" becomes "lib/x", the same form as the map's keys. Packages fall through to an
    // empty list.
    if (name.startsWith("@/")) return [name.slice(2)];
    return name.startsWith(".") ? [path.join(path.dirname(file), name)] : [];
  });
}

const files = ROOMS.flatMap((room) =>
  readdirSync(room, { recursive: true, encoding: "utf8" }).map((name) => path.join(room, name)),
);
const imports = new Map(files.filter((file) => /\.tsx?$/.test(file)).map((file) => [file, importsOf(file)]));

function cyclesOn(suffixes: string[]): string[] {
  // For "ui/a" on the web the order is ui/a.web.ts, ui/a.ts, ui/a.web.tsx, ui/a.tsx, and then the
  // same for ui/a/index.
  const resolve = (name: string) =>
    [name, path.join(name, "index")]
      .flatMap((base) => [".ts", ".tsx"].flatMap((ending) => suffixes.map((suffix) => base + suffix + ending)))
      .find((file) => imports.has(file));
  const cycles: string[] = [];
  const seen = new Set<string>();
  const visit = (file: string, trail: string[]) => {
    // This comes before the check of seen, since a file on the trail has been seen already. With
    // the trail x, a, b and the file a, it reports a → b → a.
    if (trail.includes(file)) cycles.push([...trail.slice(trail.indexOf(file)), file].join(" → "));
    if (seen.has(file)) return;
    seen.add(file);
    for (const next of (imports.get(file) ?? []).map(resolve)) if (next) visit(next, [...trail, file]);
  };
  for (const file of imports.keys()) visit(file, []);
  return cycles;
}

// ESLint's rule for this takes minutes on a tree of this size, and sees only one platform's files.
const cycles = new Set(Object.values(PLATFORMS).flatMap(cyclesOn));
// The set has merged cycles that read the same on several platforms.
for (const cycle of cycles) console.error(`Import cycle: ${cycle}`);

const OF_A_PLATFORM = /\.(ios|android|native|web)\.tsx$/;
/**
 * With a.ts present, a.web.tsx loses, as all .ts candidates are tried before the first .tsx.
 */
const unreachable = [...imports.keys()].filter(
  (file) => OF_A_PLATFORM.test(file) && imports.has(file.replace(OF_A_PLATFORM, ".ts")),
);
for (const file of unreachable) console.error(`Never loaded, since the bundler prefers the .ts beside it: ${file}`);
process.exitCode = cycles.size + unreachable.length ? 1 : 0;
