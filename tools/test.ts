// `npm test`: every check and every test, each with a line of its own, and what failed in full.
// `npm test -- src/customers` takes the checks and tests of a folder; a part of a file's path takes those tests alone.
import { globSync, statSync } from "node:fs";
import { join, relative, resolve } from "node:path";
import { parseArgs } from "node:util";
import { installChromium } from "./browser/installChromium.ts";
import { findChromium } from "./findChromium.ts";
import { CORES, takeCores } from "./takeCores.ts";
import { keepFaultsIn, type Outcome, runCheck } from "./test/runCheck.ts";
import { runTests } from "./test/runTests.ts";
import { TEST_FILES } from "./test/TEST_FILES.ts";

const ROOT = join(import.meta.dirname, "..");
/** A part of the tests leaves cores for the runs of others. */
const CORES_FOR_A_PART = 2;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { name: { type: "string", short: "t" }, cores: { type: "string" } },
});
const chosen = positionals.map((path) => relative(ROOT, resolve(path)));
const isWhole = chosen.length === 0;
const folders = chosen.filter((path) => statSync(path, { throwIfNoEntry: false })?.isDirectory());
const projects = Object.entries(TEST_FILES)
  .map(([name, { include, exclude }]) => ({
    name,
    files: globSync(include, { cwd: ROOT, exclude }).filter(
      (file) => isWhole || chosen.some((path) => file.includes(folders.includes(path) ? `${path}/` : path)),
    ),
  }))
  .filter(({ files }) => files.length > 0);

const found = projects.flatMap(({ files }) => files);
const unknown = chosen.find((path) => !folders.includes(path) && !found.some((file) => file.includes(path)));
if (unknown !== undefined) stop(`No folder and no test is called ${unknown}.`);
// The checks do without it.
const installing = findChromium() === undefined ? installChromium() : undefined;

const total = { passed: 0, failed: 0 };
const mostFiles = Math.max(1, ...projects.map(({ files }) => files.length));
const wanted = Number(values.cores) || (isWhole ? CORES : Math.min(CORES_FOR_A_PART, mostFiles));
const cores = await takeCores(isWhole ? wanted : 1, wanted);

if (isWhole || folders.length > 0) await runChecks();
const problem = await installing;
if (problem !== undefined) stop(problem);
for (const { name: project, files } of projects) {
  const options = values.name ? ["-t", values.name] : [];
  await report(
    `${project} tests`,
    runTests({ project, options, files: isWhole ? [] : files, workers: cores.count }),
  );
}

console.log(`\n${total.passed} passed, ${total.failed} failed`);
if (total.failed > 0) process.exitCode = 1;

async function runChecks(): Promise<void> {
  const lint = [
    "node_modules/@biomejs/biome/bin/biome",
    "check",
    "--error-on-warnings",
    "--reporter=concise",
  ];
  /** These read the whole project, in which others may be at work. */
  const check = (name: string, ...program: string[]) =>
    report(
      name,
      runCheck(program).then((outcome) => (isWhole ? outcome : keepFaultsIn(folders, outcome))),
    );
  await Promise.all([
    report("format and lint", runCheck([...lint, ...folders])),
    check("types", "node_modules/typescript/bin/tsc", "--project", "."),
    check("imports and circles", "tools/check.ts", "imports"),
    check("class names", "tools/check.ts", "classes"),
    check("texts", "tools/check.ts", "texts"),
    // Builds the dashboard, which the journeys then use.
    isWhole && check("build and page sizes", "tools/size.ts"),
  ]);
}

async function report(name: string, running: Promise<Outcome>): Promise<void> {
  const start = performance.now();
  const { passed, failed, output, faultsElsewhere = 0, passedLate = [] } = await running;
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  const count = passed + failed > 1 ? ` (${passed + failed})` : "";
  const elsewhere = faultsElsewhere > 0 ? `; other folders: ${faultsElsewhere} failed` : "";
  console.log(`${failed > 0 ? "FAILED" : "ok    "} ${name}${count}, ${seconds} s${elsewhere}`);
  for (const test of passedLate) console.log(`       passed only at the second try: ${test}`);
  if (failed > 0) console.log(`\n${output.trim()}\n`);
  total.passed += passed;
  total.failed += failed;
}

function stop(reason: string): never {
  console.error(reason);
  process.exit(1);
}
