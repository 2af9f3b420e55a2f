import { readdirSync, writeFileSync } from "node:fs";

import { SUPPORTED_LOCALES } from "../i18n/locale";

const nameOf = (area: string, locale: string) =>
  area + locale.replace(/^./, (first) => first.toUpperCase()).replace("-", "");

/** Lists the folders of `i18n/` for the bundler and the compiler, which can't list a folder themselves. */
function areasFile(areas: string[]): string {
  const imports = areas.flatMap((area) =>
    SUPPORTED_LOCALES.map((locale) => `import ${nameOf(area, locale)} from "./${area}/${locale}";`),
  );
  const rows = areas.map((area) => {
    const languages = SUPPORTED_LOCALES.map((locale) => `"${locale}": ${nameOf(area, locale)}`);
    return `  ${area}: { ${languages.join(", ")} },`;
  });
  return ["// Written by `npm run words`.", ...imports, "", "export const areas = {", ...rows, "};", ""].join("\n");
}

const folders = readdirSync("i18n", { withFileTypes: true }).filter((entry) => entry.isDirectory());
writeFileSync("i18n/areas.ts", areasFile(folders.map(({ name }) => name).sort()));
