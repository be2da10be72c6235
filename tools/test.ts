// `npm test`: every check and every test, each with a line of its own, and what failed in full.
import { findChromium } from "./findChromium.ts";
import { installChromium } from "./test/installChromium.ts";
import { type Outcome, runCheck, runTests } from "./test/runCheck.ts";

const problem = findChromium() === undefined ? installChromium() : undefined;
if (problem !== undefined) {
  console.error(problem);
  process.exit(1);
}

const total = { passed: 0, failed: 0 };

await Promise.all([
  check(
    "format and lint",
    "node_modules/@biomejs/biome/bin/biome",
    "check",
    "--error-on-warnings",
    "--reporter=concise",
  ),
  check("types", "node_modules/typescript/bin/tsc", "--project", "."),
  check("imports and circles", "tools/check.ts", "imports"),
  check("class names", "tools/check.ts", "classes"),
  check("texts", "tools/check.ts", "texts"),
  // Builds the dashboard, which the journeys then use.
  check("build and page sizes", "tools/size.ts"),
  tests("logic"),
]);
await Promise.all([tests("browser"), tests("journeys")]);

console.log(`\n${total.passed} passed, ${total.failed} failed`);
if (total.failed > 0) process.exitCode = 1;

function check(name: string, ...program: string[]): Promise<void> {
  return report(name, runCheck(program));
}

function tests(project: string): Promise<void> {
  return report(`${project} tests`, runTests(project));
}

async function report(name: string, running: Promise<Outcome>): Promise<void> {
  const start = performance.now();
  const { passed, failed, output } = await running;
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  const count = passed + failed > 1 ? ` (${passed + failed})` : "";
  console.log(`${failed > 0 ? "FAILED" : "ok    "} ${name}${count}, ${seconds} s`);
  if (failed > 0) console.log(`\n${output.trim()}\n`);
  total.passed += passed;
  total.failed += failed;
}
