import { readdirSync, writeFileSync } from "node:fs";

import { SUPPORTED_LOCALES } from "../i18n/locale";

/** Lists the folders of `i18n/` for the bundler and the compiler, which can't list a folder themselves. */
function areasFile(areas: string[], locale: string): string {
  const imports = areas.map((area) => `import ${area} from "./${area}/${locale}";`);
  const rows = areas.map((area) => `  ${area},`);
  return ["// Written by `npm run words`.", ...imports, "", "export const areas = {", ...rows, "};", ""].join("\n");
}

const folders = readdirSync("i18n", { withFileTypes: true }).filter((entry) => entry.isDirectory());
const areas = folders.map(({ name }) => name).sort();
// One file per language, so that the web build can give each a chunk of its own.
for (const locale of SUPPORTED_LOCALES) {
  writeFileSync(locale === "en" ? "i18n/areas.ts" : `i18n/areas.${locale}.ts`, areasFile(areas, locale));
}
