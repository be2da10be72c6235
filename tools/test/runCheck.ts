// Runs one check as a program of its own and counts what passed.
import { spawn } from "node:child_process";
import { join } from "node:path";

export const ROOT = join(import.meta.dirname, "../..");
const LONGEST_RUN = 45 * 60 * 1000;

export interface Outcome {
  passed: number;
  failed: number;
  /** Everything that the program said. */
  output: string;
  /** How many faults lie in other folders than the chosen ones. They fail nothing. */
  faultsElsewhere?: number;
  /** Each test that passed at the second try alone, with what it said at the first one. */
  passedLate?: string[];
}

export async function runCheck(program: string[]): Promise<Outcome> {
  const { succeeded, output } = await runProgram(program);
  return { passed: succeeded ? 1 : 0, failed: succeeded ? 0 : 1, output };
}

/** Only counts the faults that a check found in files of other folders. One that names no file stays failed. */
export function keepFaultsIn(folders: string[], outcome: Outcome): Outcome {
  // A fault is a line, with the indented ones below it.
  const faults = outcome.output.split(/\n(?=\S)/).filter((fault) => fault.trim() !== "");
  const own = faults.filter(
    (fault) =>
      !/^(contracts|journeys|platform|rules|src|tools)\//.test(fault) ||
      folders.some((folder) => fault.includes(`${folder}/`)),
  );
  const faultsElsewhere = faults.length - own.length;
  if (own.length === 0 && faults.length > 0) return { passed: 1, failed: 0, output: "", faultsElsewhere };
  return { ...outcome, output: own.join("\n"), faultsElsewhere };
}

/** Takes a program for Node.js with its arguments. */
export function runProgram(program: string[]): Promise<{ succeeded: boolean; output: string }> {
  return new Promise((resolve) => {
    let output = "";
    const child = spawn(process.execPath, program, {
      cwd: ROOT,
      stdio: ["ignore", "pipe", "pipe"],
      env: { ...process.env, NO_COLOR: "1" },
      timeout: LONGEST_RUN,
    });
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding("utf8").on("data", (text: string) => {
        output += text;
      });
    }
    child.on("error", (error) => resolve({ succeeded: false, output: `${output}${error.message}` }));
    child.on("close", (code, signal) => {
      if (signal !== null) output += `\nEnded by ${signal}`;
      resolve({ succeeded: code === 0, output });
    });
  });
}
