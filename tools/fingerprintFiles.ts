import { createHash } from "node:crypto";
import { globSync, readFileSync } from "node:fs";
import { join, relative } from "node:path";

const ROOT = join(import.meta.dirname, "..");

/** A short text that changes with the project's files of these patterns. Tests and examples do not count. */
export function fingerprintFiles(patterns: string[], more = ""): string {
  const files = globSync(patterns, { cwd: ROOT, withFileTypes: true })
    .filter((entry) => entry.isFile() && !/\.(test|gallery)\.tsx?$/.test(entry.name))
    .map(({ parentPath, name }) => join(parentPath, name));
  const hash = createHash("sha256").update(more);
  for (const file of files.sort()) hash.update(`\0${relative(ROOT, file)}\0`).update(readIfThere(file));
  return hash.digest("hex").slice(0, 16);
}

/** Somebody may be moving the file just now. */
function readIfThere(file: string): Buffer | string {
  try {
    return readFileSync(file);
  } catch {
    return "";
  }
}
