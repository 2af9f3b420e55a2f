// On a phone a worklet is rebuilt from its text and its closure; a browser just calls the function. This reports what
// would break only there, also in worklets that no test reaches. Takes files or folders; the whole app by default.
import fs from "node:fs";
import path from "node:path";

import { compile } from "./worklets/compile";
import { findingsIn } from "./worklets/rules";

const APP = ["components", "lib", "native", "routes", "ui", "widgets"];
const NOT_FOR_PHONES = /\.(test|phone|web|d)\.tsx?$/;
const MAY_HOLD_WORKLETS = /["']worklet["']|react-native-(reanimated|worklets|gesture-handler)|\/animate["']/;

function filesIn(place: string): string[] {
  if (!fs.statSync(place).isDirectory()) return /\.tsx?$/.test(place) && !NOT_FOR_PHONES.test(place) ? [place] : [];
  return fs.readdirSync(place).flatMap((name) => filesIn(path.posix.join(place, name)));
}

process.env.NODE_ENV = "production";
const asked = process.argv.slice(2);
const files = (asked.length ? asked : APP)
  .flatMap(filesIn)
  .filter((file) => MAY_HOLD_WORKLETS.test(fs.readFileSync(file, "utf8")));
const units = files.flatMap((file) => [
  ...(file.includes(".ios.") ? [] : [compile(file, "android")]),
  ...(file.includes(".android.") ? [] : [compile(file, "ios")]),
]);
const worklets = new Set(units.flatMap((unit) => [...unit.worklets.values()].map(({ code }) => code)));
const findings = new Set(units.flatMap(findingsIn));
if (!asked.length && !worklets.size) findings.add("Babel emitted no worklet, so nothing was checked.");

for (const finding of findings) console.log(finding);
console.log(`${findings.size} findings in ${worklets.size} worklets of ${files.length} files`);
process.exitCode = findings.size ? 1 : 0;
