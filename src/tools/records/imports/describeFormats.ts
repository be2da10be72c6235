import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";

interface FormatTexts {
  /** Text keys, in the order in which they are read. */
  instructionKeys: readonly string[];
  importButtonKey: string;
}

interface ExampleColumn {
  /** As the other system writes it into the first line of its file. */
  key: string;
  headerKey: string;
  iconName: IconName;
  /** In px; 160 without it. */
  minSize?: number;
}

export type ExampleRow = Record<string, string | number>;

export interface MigrationFormat extends FormatTexts {
  example: { columns: readonly ExampleColumn[]; rows: readonly ExampleRow[]; csvFilename: string };
}

interface FormatSketch extends FormatTexts {
  csvFilename: string;
  columns: readonly ExampleColumn[];
  /** Values in the order of the columns. */
  rows: readonly (readonly (string | number)[])[];
}

/** Names the values of the example rows by their columns. */
export const describeFormats = (sketches: Record<string, FormatSketch>): Record<string, MigrationFormat> =>
  Object.fromEntries(
    Object.entries(sketches).map(([name, { columns, rows, csvFilename, ...texts }]) => [
      name,
      {
        ...texts,
        example: {
          csvFilename,
          columns,
          rows: rows.map((values) =>
            Object.fromEntries(columns.map(({ key }, place) => [key, values[place] ?? ""])),
          ),
        },
      },
    ]),
  );
