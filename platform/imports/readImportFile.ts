// What an uploaded file holds, if it is a file of comma-separated values.
import Papa from "papaparse";
import { Refusal } from "../Refusal.ts";

export interface FileRow {
  /** As a spreadsheet counts, where the names of the columns stand in row 1. */
  rowIndex: number;
  /** By the names of the columns. */
  values: Record<string, string>;
}

/** Of a spreadsheet: that of today is a ZIP archive. */
const SPREADSHEET_STARTS = [
  [0x50, 0x4b, 0x03, 0x04],
  [0xd0, 0xcf, 0x11, 0xe0],
];

export function readImportFile(bytes: Uint8Array): { columns: string[]; rows: FileRow[] } {
  if (SPREADSHEET_STARTS.some((start) => start.every((byte, place) => bytes[place] === byte))) {
    throw new Refusal(400, "Spreadsheet files cannot be read here. Save the sheet as CSV and upload that");
  }
  // An empty line at the end keeps the separator of a short file from being recognised.
  const { data, errors, meta } = Papa.parse<Record<string, string>>(decode(bytes).trimEnd(), {
    header: true,
    transformHeader: (name) => name.trim(),
  });
  // All that follows such a mark would be read as one value.
  const broken = errors.find(({ type }) => type === "Quotes");
  if (broken) throw new Refusal(400, `Row ${(broken.row ?? 0) + 1} has a quotation mark that is not closed`);
  const rows = data
    .map((values, place) => ({ rowIndex: place + 2, values }))
    .filter(({ values }) => Object.values(values).some((value) => String(value).trim() !== ""));
  if (rows.length === 0) throw new Refusal(400, "The file holds no records");
  return { columns: meta.fields ?? [], rows };
}

function decode(bytes: Uint8Array): string {
  try {
    const text = new TextDecoder("utf-8", { fatal: true }).decode(bytes);
    if (!text.includes("\0")) return text;
  } catch {
    // Neither is a file with other letters.
  }
  throw new Refusal(400, "This is no CSV file in UTF-8");
}
