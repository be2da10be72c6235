import { readFileSync } from "node:fs";
import type { ImportFormat } from "./IMPORT_FORMATS.ts";

/**
 * People type the first line of a file by the example that they download, or by what the page shows of it in their
 * language.
 */
export function findColumns({ columns }: ImportFormat, inFile: readonly string[]): Map<string, string> {
  const written = new Map(inFile.toReversed().map((column) => [toKey(column), column]));
  return new Map(
    columns.flatMap(({ field, name, titleKey }) => {
      const column = [name, ...listTitles(titleKey)].map((known) => written.get(toKey(known))).find(Boolean);
      return column === undefined ? [] : [[field, column]];
    }),
  );
}

/** Capitals and blanks make no difference. */
const toKey = (column: string) => column.toLowerCase().replaceAll(/\s/g, "");

let texts: Record<string, string>[] | undefined;

function listTitles(key: string): string[] {
  texts ??= ["en", "zh-CN", "ms-MY"].map((language) =>
    JSON.parse(readFileSync(new URL(`../../public/locales/${language}/app.json`, import.meta.url), "utf8")),
  );
  return texts.flatMap((known) => known[key] ?? []);
}
