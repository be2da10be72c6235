import type { MigrationValidationResult } from "../../contracts/services/ImportCalls.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { ALREADY_THERE } from "./alreadyThere.ts";
import { findColumns } from "./findColumns.ts";
import { IMPORT_FORMATS, type ImportFormat } from "./IMPORT_FORMATS.ts";
import type { ImportDesk } from "./ImportDesk.ts";
import { type FileRow, readImportFile } from "./readImportFile.ts";

type SkippedRow = MigrationValidationResult["skippedRows"][number];

interface ReadableFile {
  format: ImportFormat;
  columns: string[];
  rows: FileRow[];
  /** By the field, as the file calls it. */
  columnOf: Map<string, string>;
}

/** Refuses what no row can be taken from. */
export function openImportFile(formatName: string, bytes: Uint8Array | undefined): ReadableFile {
  const format = IMPORT_FORMATS[formatName];
  if (format === undefined) throw new Refusal(400, "The local platform cannot read this kind of file yet");
  if (bytes === undefined || bytes.length === 0) throw new Refusal(400, "The file is empty");
  const { columns, rows } = readImportFile(bytes);
  const columnOf = findColumns(format, columns);
  const missing = format.columns.filter(
    ({ field }) => format.required.includes(field) && !columnOf.has(field),
  );
  if (missing.length > 0) {
    throw new Refusal(400, `The file lacks the columns: ${missing.map(({ name }) => name).join(", ")}`);
  }
  return { format, columns, rows, columnOf };
}

/** Makes a record of each row that allows it, and answers the others: what is there already comes last. */
export function importRows(desk: ImportDesk, { format, rows, columnOf }: ReadableFile): SkippedRow[] {
  const wrong: SkippedRow[] = [];
  const known: SkippedRow[] = [];
  for (const { rowIndex, values } of rows) {
    try {
      format.importRow(desk, (field) => readCell(values[columnOf.get(field) ?? ""]));
    } catch (failure) {
      if (!(failure instanceof Refusal)) throw failure;
      const skipped = failure.code === ALREADY_THERE ? known : wrong;
      skipped.push({ rowIndex, reason: failure.message });
    }
  }
  return [...wrong, ...known];
}

/** The columns that hold something, and nothing of it is imported. */
export function listLeftOut({ columns, rows, columnOf }: ReadableFile): string[] {
  const known = new Set(columnOf.values());
  return columns.filter(
    (column) => !known.has(column) && rows.some(({ values }) => readCell(values[column])),
  );
}

/** Some systems write "-" where there is nothing. */
function readCell(value = ""): string {
  const text = value.trim();
  return text === "-" ? "" : text;
}

/** Does the work to see what comes of it, and takes everything back. */
export function rehearse<Result>(store: RecordStore, work: () => Result): Result {
  const outcome: { result?: Result } = {};
  const takeBack = new Error("This was a rehearsal");
  try {
    store.together(() => {
      outcome.result = work();
      throw takeBack;
    });
  } catch (failure) {
    if (failure !== takeBack) throw failure;
  }
  return outcome.result as Result;
}
