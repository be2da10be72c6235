// Measures what each page needs before it shows, compressed, from the built files.
import { globSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";

interface BuiltFile {
  file: string;
  imports?: string[];
  assets?: string[];
}
type Manifest = Record<string, BuiltFile>;

const START = "index.html";
const FRAME = "src/shell/frame/AppShell.tsx";
const WITHOUT_FRAME = "src/auth/";

/**
 * kB of what every first screen waits for: the start's script, the frame's with it, the texts in their longest language
 * and the icons. Then, by its source file, what each page adds to the frame; a page without one counts with the start.
 */
export function measurePages(dist: string): Map<string, number> {
  const manifest = JSON.parse(readFileSync(join(dist, "built-files.json"), "utf8")) as Manifest;
  const weights = new Map<string, number>();
  const weigh = (file: string) => {
    const weight = weights.get(file) ?? gzipSync(readFileSync(join(dist, file))).length / 1000;
    weights.set(file, weight);
    return weight;
  };
  const measure = (...names: string[]) => {
    const files = new Set<string>();
    for (const name of names) addImports(manifest, name, files);
    return [...files].reduce((sum, file) => sum + weigh(file), 0);
  };
  const largest = (pattern: string) => {
    const files = globSync(pattern, { cwd: dist });
    if (files.length === 0) throw new Error(`The built files have no ${pattern}.`);
    return Math.max(...files.map(weigh));
  };
  const frame = measure(START, FRAME);
  const pages = Object.keys(manifest).filter((name) => /^src\/[^/]+\/pages\//.test(name));
  return new Map([
    [START, measure(START)],
    ["frame", frame],
    ["texts", largest("locales/*/app.json")],
    ["icons", largest("assets/icons-*.svg")],
    ...pages.map((page): [string, number] => [
      page,
      page.startsWith(WITHOUT_FRAME) ? measure(START, page) : measure(START, FRAME, page) - frame,
    ]),
  ]);
}

function addImports(manifest: Manifest, name: string, files: Set<string>): void {
  const built = manifest[name];
  if (built === undefined) throw new Error(`The built files have no ${name}.`);
  if (files.has(built.file)) return;
  files.add(built.file);
  // The code of the start lies beside its modules.
  for (const asset of built.assets ?? []) if (asset.endsWith(".script.js")) files.add(asset);
  for (const next of built.imports ?? []) addImports(manifest, next, files);
}
