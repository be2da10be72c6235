// Holds the rules of the source that neither the compiler nor the linter knows.
import { dirname } from "node:path";
import { checkClassNames } from "./checks/checkClassNames.ts";
import { checkImports } from "./checks/checkImports.ts";
import { checkTexts } from "./texts/checkTexts.ts";

const CHECKS: Record<string, (root: string) => string[]> = {
  imports: checkImports,
  classes: checkClassNames,
  texts: checkTexts,
};

const chosen = process.argv.slice(2);
const unknown = chosen.filter((name) => !Object.hasOwn(CHECKS, name));
if (unknown.length > 0) {
  console.error(`Usage: node tools/check.ts [${Object.keys(CHECKS).join("] [")}]`);
  process.exit(1);
}
for (const [name, check] of Object.entries(CHECKS)) {
  if (chosen.length > 0 && !chosen.includes(name)) continue;
  for (const fault of check(dirname(import.meta.dirname))) {
    console.log(fault);
    process.exitCode = 1;
  }
}
