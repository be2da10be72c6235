// Writes the licences of all packages of which the build has a part into one file.
import { globSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";
import { PDF_FONTS } from "../src/design-system/pdf/PDF_FONTS.ts";

const PACKAGE = /^.*node_modules\/(@[^/]+\/)?[^/]+(?=\/)/;
/** In the folder below lie those of what a package has taken over from others. */
const LICENCE_FILES = "{,*/}{LICEN[SC]E,Licen[sc]e,licen[sc]e,COPYING,NOTICE}*";
/** Fonts and icons pass the bundler by. */
const BESIDE_THE_BUNDLE = ["@phosphor-icons/core/", ...PDF_FONTS.map(({ source }) => source)].map(
  (file) => `node_modules/${file}`,
);

interface Manifest {
  name: string;
  version: string;
  license?: string;
  author?: string | { name: string };
}

/** The build of the page writes the file, also for the packages that workers alone need. */
export function licencesPlugin(): { ofPage: Plugin; ofWorkers: Plugin } {
  const modules = new Set(BESIDE_THE_BUNDLE);
  const ofWorkers: Plugin = {
    name: "licences-of-workers",
    generateBundle() {
      for (const id of this.getModuleIds()) modules.add(id);
    },
  };
  const ofPage: Plugin = {
    name: "licences",
    apply: "build",
    generateBundle() {
      for (const id of this.getModuleIds()) modules.add(id);
      this.emitFile({ type: "asset", fileName: "licences.txt", source: describeLicences(modules) });
    },
  };
  return { ofPage, ofWorkers };
}

function describeLicences(modules: Set<string>): string {
  const folders = new Set([...modules].flatMap((id) => PACKAGE.exec(id.replace(/^\0/, ""))?.[0] ?? []));
  /** By their text, which many packages share. */
  const packages = new Map<string, Set<string>>();
  for (const folder of folders) {
    const manifest = JSON.parse(readFileSync(join(folder, "package.json"), "utf8")) as Manifest;
    for (const text of readLicences(folder, manifest)) {
      packages.set(text, (packages.get(text) ?? new Set()).add(`${manifest.name} ${manifest.version}`));
    }
  }
  return [...packages]
    .map(([text, names]) => `${[...names].sort().join("\n")}\n\n${text}\n`)
    .sort()
    .join(`\n${"-".repeat(80)}\n\n`);
}

function readLicences(folder: string, { license, author }: Manifest): string[] {
  const files = globSync(LICENCE_FILES, { cwd: folder, exclude: ["node_modules"], withFileTypes: true });
  const texts = files
    .filter((file) => file.isFile() && !/\.([cm]?[jt]s|json)$/.test(file.name))
    .map(({ parentPath, name }) => readFileSync(join(parentPath, name), "utf8").trim());
  if (texts.length > 0) return texts;
  const name = typeof author === "object" ? author.name : author;
  return [`Licence: ${license}${name === undefined ? "" : `\nBy ${name}`}`];
}
