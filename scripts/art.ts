import { mkdirSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { renderBrand } from "./art/brand";
import { ASSETS } from "./art/draw";
import { PICTURES } from "./art/pictures";

// `npm run art` draws everything; `npm run art -- radad brand` only the files whose names hold one of the words.
const wanted = process.argv.slice(2);

for (const [file, picture] of Object.entries(PICTURES)) {
  if (wanted.length && !wanted.some((word) => file.includes(word))) continue;
  const path = join(ASSETS, file);
  mkdirSync(dirname(path), { recursive: true });
  const png = picture.render();
  writeFileSync(path, png);
  console.log(`${file}  ${picture.width} × ${picture.height}  ${Math.round(png.length / 1024)} KB`);
}

if (!wanted.length || wanted.includes("brand")) renderBrand();
