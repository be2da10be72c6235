import type { Expense, ReceiptExtraction } from "../../../contracts/records/Expense.ts";

export const MAX_EXPENSE_RECEIPTS = 5;

export const RECEIPT_ACCEPTED_TYPES = [
  "image/*",
  "application/pdf",
  ".doc",
  ".docx",
  ".xls",
  ".xlsx",
  ".csv",
];

/** The longer of two that begin alike comes first. */
const DOCUMENT_TYPES = ["PDF", "DOCX", "DOC", "XLSX", "XLS", "CSV"];

/** "PDF", "XLSX" and so on; undefined for a picture. */
export const findDocumentType = (address: string): string | undefined =>
  DOCUMENT_TYPES.find((type) => address.toUpperCase().includes(`.${type}`));

/** The first receipt, if it is a picture. */
export function findPicture({ receiptUrls }: Expense): string | undefined {
  const first = receiptUrls?.[0];
  return first && !findDocumentType(first) ? first : undefined;
}

/** The fields that a scan has read. What it leaves empty keeps what was typed. */
export function pickScannedFields(scan: ReceiptExtraction): Partial<Expense> {
  const {
    description,
    amount,
    date,
    categoryId,
    categoryName = "",
    categoryEmoji = "",
    suggestedTags,
  } = scan;
  return {
    ...(description && { description }),
    ...(amount && { amount }),
    ...(date && { date }),
    ...(categoryId && { categoryId, categoryName, categoryEmoji }),
    ...(suggestedTags?.length && { tags: suggestedTags }),
  };
}
