// Measures the script that each page needs before it shows, compressed, from the built files.
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";

interface BuiltFile {
  file: string;
  imports?: string[];
}
type Manifest = Record<string, BuiltFile>;

const START = "index.html";
const FRAME = "src/shell/frame/AppShell.tsx";
const WITHOUT_FRAME = "src/auth/";

/** kB by the page's source file: the start, the frame of signed-in pages and the page itself. */
export function measurePages(dist: string): Map<string, number> {
  const manifest = JSON.parse(readFileSync(join(dist, ".vite/manifest.json"), "utf8")) as Manifest;
  const measure = (names: string[]) => {
    const files = new Set<string>();
    for (const name of names) addImports(manifest, name, files);
    return [...files].reduce((sum, file) => sum + gzipSync(readFileSync(join(dist, file))).length, 0) / 1000;
  };
  const pages = Object.keys(manifest).filter((name) => /^src\/[^/]+\/pages\//.test(name));
  return new Map([
    [START, measure([START])],
    ...pages.map((page): [string, number] => {
      const frame = page.startsWith(WITHOUT_FRAME) ? [] : [FRAME];
      return [page, measure([START, ...frame, page])];
    }),
  ]);
}

function addImports(manifest: Manifest, name: string, files: Set<string>): void {
  const built = manifest[name];
  if (built === undefined) throw new Error(`The built files have no ${name}.`);
  if (files.has(built.file)) return;
  files.add(built.file);
  for (const next of built.imports ?? []) addImports(manifest, next, files);
}
