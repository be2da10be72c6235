// Finds the Chromium that tests and pictures use: the setting CHROMIUM_PATH, else the one on PATH.
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";

// The shell without windows starts sooner and leaves more of the machine to the tests.
const NAMES = [
  "chromium-headless-shell",
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
];

export function findChromium(): string | undefined {
  const chosen = process.env.CHROMIUM_PATH;
  if (chosen) return chosen;
  const folders = (process.env.PATH ?? "").split(delimiter);
  return folders.flatMap((folder) => NAMES.map((name) => join(folder, name))).find(isExecutable);
}

/**
 * For tests: on many short visits the last compiler and a process for drawing cost more than they save. The tools that
 * drive the browser ask where each message arose, for which it would read whole files again.
 */
export const launchForTests = (...more: string[]) => ({
  executablePath: findChromium(),
  args: [
    "--js-flags=--single-threaded --no-opt --no-enable-lazy-source-positions",
    "--in-process-gpu",
    ...more,
  ],
});

function isExecutable(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
