// Stands in for the scan of receipts. It reads what a file says as text, and so nothing of a photograph.
import { parseDate } from "@internationalized/date";
import Papa from "papaparse";
import type { ReceiptExtraction } from "../../contracts/records/Expense.ts";
import type { ExtractionRequest } from "../../contracts/services/ExpenseCalls.ts";
import { readStoredFile } from "../assets.ts";
import type { RecordStore } from "../RecordStore.ts";
import { timeZoneOf } from "../timeZoneOf.ts";

/**
 * Reads all the files into a single extraction. The first line found becomes the description, the
 * totals are added up, and the category is the first one in the given list whose name occurs
 * anywhere in the text.
 */
export function readReceipts(
  store: RecordStore,
  businessId: string,
  { receiptUrls = [], categories = [] }: ExtractionRequest,
): ReceiptExtraction {
  const receipts = receiptUrls.map((address) => readLines(readStoredFile(store, businessId, address)));
  const lines = receipts.flat();
  if (lines.length === 0) return { confidence: 0 };
  const text = lines.join("\n").toLowerCase();
  const category = categories.find(({ name }) => name && text.includes(name.toLowerCase()));
  // Whole cents add up without the drift of fractions: 1010 and 2020 make 3030, so 30.3. A sum of
  // 0 becomes undefined below and counts as unread.
  const cents = receipts.reduce((total, receipt) => total + readTotal(receipt), 0);
  const read = {
    description: lines[0],
    amount: cents / 100 || undefined,
    date: readDate(text, timeZoneOf(store, businessId)),
    categoryId: category?.categoryId,
  };
  // Taken before the category's name and emoji join in, so the share is out of four fields:
  // without a date it is 3 / 4 = 0.75.
  const values = Object.values(read);
  return {
    ...read,
    categoryName: category?.name,
    categoryEmoji: category?.emoji,
    confidence: values.filter(Boolean).length / values.length,
    rawResult: { lines },
  };
}

/**
 * A file that is not found, or whose extension has no reader, gives no lines instead of an error.
 */
function readLines(file: ReturnType<typeof readStoredFile>): string[] {
  const readFile = file && READERS.get(file.extension.toLowerCase());
  const lines = file && readFile ? readFile(file.bytes.toString()) : [];
  return lines.map((line) => line.replace(/\s+/g, " ").trim()).filter(Boolean);
}

const ENTITIES: Record<string, string> = { "&amp;": "&", "&lt;": "<", "&gt;": ">", "&quot;": '"' };

/**
 * In an SVG, tags are removed before entities are decoded, so that an escaped "&lt;" is not taken
 * for the start of a tag.
 */
const READERS = new Map<string, (content: string) => string[]>([
  ["csv", (content) => Papa.parse<string[]>(content, { delimiter: "," }).data.map((row) => row.join(" "))],
  [
    "svg",
    (content) =>
      [...content.matchAll(/<text\b[^>]*>(.*?)<\/text>/gs)].map(([, line = ""]) =>
        line.replace(/<[^>]*>/g, " ").replace(/&\w+;/g, (entity) => ENTITIES[entity] ?? entity),
      ),
  ],
]);

/** In cents. Of several lines that begin so, the last is what was paid. */
function readTotal(lines: string[]): number {
  // "Total RM 1,234.50" gives "1,234.50", and so 123450 cents. "Subtotal" does not match, because
  // the word has to begin the line.
  const totals = lines.flatMap((line) => /^total\b\D*(\d[\d,]*(?:\.\d+)?)/i.exec(line)?.[1] ?? []);
  return Math.round(Number(totals.at(-1)?.replaceAll(",", "") ?? 0) * 100);
}

/** "2026-06-08" or "8/6/2026". */
function readDate(text: string, timeZone: string): number | undefined {
  const [, written] = /\bdate\W+(\d{4}-\d\d-\d\d|\d\d?\/\d\d?\/\d{4})/.exec(text) ?? [];
  if (written === undefined) return undefined;
  // "8/6/2026" is turned round into "2026-06-08", day before month. A date with hyphens is a
  // single part and stays as it is.
  const parts = written.split("/").map((part) => part.padStart(2, "0"));
  try {
    return parseDate(parts.toReversed().join("-")).toDate(timeZone).getTime() / 1000;
  } catch {
    // A day that no calendar has, such as 31/2/2026, counts as no date.
    return undefined;
  }
}
