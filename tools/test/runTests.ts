// Runs tests and counts each of them. On a busy machine one may have been too slow, so the files with failures get a
// second try.
import { mkdirSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { stripVTControlCharacters } from "node:util";
import { type Outcome, ROOT, runProgram } from "./runCheck.ts";

export interface TestedFile {
  file: string;
  passed: string[];
  failed: Failure[];
}

export interface Failure {
  /** Empty if the file could not be loaded, or failed before or after its tests. */
  test: string;
  reason: string;
}

interface Run {
  files: TestedFile[];
  /** Nothing went wrong outside the tests. */
  isSound: boolean;
  output: string;
}

interface Tests {
  project: string;
  options: string[];
  /** All without any. */
  files: string[];
  workers: number;
}

/** More files with failures, of all kinds together, are no chance. */
let chancesLeft = 5;

const LONGEST_REASON = 300;

/** A run that breaks beside its tests has failed, whatever they say, and so has one without any. */
export async function runTests(tests: Tests): Promise<Outcome> {
  const first = await run(tests);
  const doubtful = first.files.filter(({ failed }) => failed.length > 0);
  if (doubtful.length === 0 || doubtful.length > chancesLeft) return count([first], first.files);
  chancesLeft -= doubtful.length;

  const second = await run({ ...tests, files: doubtful.map(({ file }) => file), workers: 1 });
  const { files, passedLate } = judge(first.files, second.files);
  return { ...count([first, second], files), passedLate };
}

/** Whatever has failed has to pass in the second try, and not only to be missing there. */
export function judge(first: TestedFile[], second: TestedFile[]) {
  const passedLate: string[] = [];
  const files = first.map((before) => {
    const after = second.find(({ file }) => file === before.file);
    if (!after) return before;
    const { file, passed, failed } = after;
    const tried = [...passed, ...failed.map(({ test }) => test)];
    const missing = before.failed.filter(({ test }) => (test ? !tried.includes(test) : tried.length === 0));
    const lasting = [...failed, ...missing];
    for (const { test, reason } of before.failed) {
      if (lasting.some((failure) => failure.test === test)) continue;
      passedLate.push(`${test ? `${file} > ${test}` : file}: ${toLine(reason)}`);
    }
    return { file, passed, failed: lasting };
  });
  return { files, passedLate };
}

function count(runs: Run[], files: TestedFile[]): Outcome {
  const passed = files.reduce((sum, file) => sum + file.passed.length, 0);
  const failed = files.reduce((sum, file) => sum + file.failed.length, 0);
  const isBroken = runs.some(({ isSound }) => !isSound) || passed + failed === 0;
  // The last run shows in full what has failed in each.
  const telling = runs.filter((run) => !run.isSound || run === runs.at(-1));
  return {
    passed,
    failed: failed + Number(isBroken),
    output: telling.map(({ output }) => output).join("\n"),
  };
}

async function run({ project, options, files, workers }: Tests): Promise<Run> {
  const folder = join(ROOT, ".local");
  mkdirSync(folder, { recursive: true });
  // Somebody else may be testing here, too.
  const report = join(folder, `tests-${project}-${process.pid}.json`);
  const { succeeded, output } = await runProgram([
    "tools/test/runVitest.ts",
    report,
    "run",
    `--project=${project}`,
    `--maxWorkers=${workers}`,
    "--silent=passed-only",
    ...options,
    ...files,
  ]);
  const tested = readReport(report);
  rmSync(report, { force: true });
  return { files: tested ?? [], isSound: succeeded && tested !== undefined, output };
}

/** Undefined if the run has not come to its end. */
function readReport(file: string): TestedFile[] | undefined {
  try {
    return JSON.parse(readFileSync(file, "utf8"));
  } catch {
    return undefined;
  }
}

function toLine(reason: string): string {
  const line = stripVTControlCharacters(reason).replace(/\s+/g, " ").trim();
  return line.length > LONGEST_REASON ? `${line.slice(0, LONGEST_REASON)}…` : line;
}
