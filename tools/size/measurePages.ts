// Measures the script that each page needs before it shows, compressed, from the built files.
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";

interface BuiltFile {
  file: string;
  isEntry?: boolean;
  imports?: string[];
  dynamicImports?: string[];
}
type Manifest = Record<string, BuiltFile>;

/** kB by the page's source file. A page loaded on demand counts together with what leads to it. */
export function measurePages(dist: string): Map<string, number> {
  const manifest = JSON.parse(readFileSync(join(dist, ".vite/manifest.json"), "utf8")) as Manifest;
  const sizes = new Map<string, number>();
  const sizeOf = (file: string) => {
    const size = sizes.get(file) ?? gzipSync(readFileSync(join(dist, file))).length;
    sizes.set(file, size);
    return size;
  };

  const pages = new Map<string, Set<string>>();
  const start = Object.keys(manifest).filter((name) => manifest[name]?.isEntry);
  const waiting = start.map((name) => ({ name, loaded: new Set<string>() }));
  for (const { name, loaded } of waiting) {
    if (pages.has(name)) continue;
    const needed = new Set(loaded);
    const later = new Set<string>();
    addImports(manifest, name, needed, later);
    pages.set(name, needed);
    for (const next of later) waiting.push({ name: next, loaded: needed });
  }

  const inKilobytes = (files: Set<string>) => [...files].reduce((sum, file) => sum + sizeOf(file), 0) / 1000;
  return new Map([...pages].map(([name, files]) => [name, inKilobytes(files)]));
}

function addImports(manifest: Manifest, name: string, needed: Set<string>, later: Set<string>): void {
  const built = manifest[name];
  if (built === undefined) throw new Error(`The built files have no ${name}.`);
  if (needed.has(built.file)) return;
  needed.add(built.file);
  for (const next of built.dynamicImports ?? []) later.add(next);
  for (const next of built.imports ?? []) addImports(manifest, next, needed, later);
}
