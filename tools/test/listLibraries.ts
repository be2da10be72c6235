import { globSync, readFileSync } from "node:fs";

const IMPORT = /(?:^import |^(?:import|export) (?!type )[^;"]*? from |\bimport\()"([@a-z][^"]*)"/gm;
/** What is no script, belongs to the tools, or is prepared by the test runner itself. */
const NOT_PREPARED = /[:?]|\.(css|json|woff2)$|^vite(st)?(\/|$)/;

/**
 * The libraries that pages import, read from the text of the sources. The server's own search gives up at the first
 * file that somebody has half written, and a library that it finds late reloads a running test.
 */
export function listLibraries(): string[] {
  const files = globSync("src/**/*.{ts,tsx}").filter((file) => !/(?<!\.browser)\.test\.ts$/.test(file));
  const names = files.flatMap((file) =>
    [...readFileSync(file, "utf8").matchAll(IMPORT)].map(([, name = ""]) => name),
  );
  return [...new Set(names)].filter((name) => !NOT_PREPARED.test(name));
}
