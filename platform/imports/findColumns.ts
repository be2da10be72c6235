import { listTexts } from "../listTexts.ts";
import type { ImportFormat } from "./IMPORT_FORMATS.ts";

/**
 * People type the first line of a file by the example that they download, or by what the page shows of it in their
 * language.
 */
export function findColumns({ columns }: ImportFormat, inFile: readonly string[]): Map<string, string> {
  const written = new Map(inFile.toReversed().map((column) => [toKey(column), column]));
  return new Map(
    columns.flatMap(({ field, name, titleKeys }) => {
      const column = [name, ...titleKeys.flatMap(listTexts)]
        .map((known) => written.get(toKey(known)))
        .find(Boolean);
      return column === undefined ? [] : [[field, column]];
    }),
  );
}

/** Capitals and blanks make no difference. */
const toKey = (column: string) => column.toLowerCase().replaceAll(/\s/g, "");
