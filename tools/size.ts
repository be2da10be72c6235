// `npm run size`: holds the first screen, and what each page adds to the frame, against the budgets in sizeBudgets.json.
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { buildDashboard } from "./buildDashboard.ts";
import { compareSizes, type SizeBudgets } from "./size/compareSizes.ts";
import { measurePages } from "./size/measurePages.ts";

const BUDGETS_FILE = join(import.meta.dirname, "sizeBudgets.json");

const { values } = parseArgs({ options: { tighten: { type: "boolean" } } });

const budgets = JSON.parse(readFileSync(BUDGETS_FILE, "utf8")) as SizeBudgets;
const { lines, faults, tightened } = compareSizes(measurePages(buildDashboard()), budgets);

for (const line of lines) console.log(line);
for (const fault of faults) console.log(`FAILED ${fault}`);
if (faults.length > 0) process.exitCode = 1;
else if (values.tighten) writeFileSync(BUDGETS_FILE, `${JSON.stringify(tightened, null, 2)}\n`);
