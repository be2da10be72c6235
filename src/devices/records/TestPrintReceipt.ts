/*
 * Builds a sample receipt as plain data: a text, a line, one row for each setting in force, and a
 * cut.
 */
import { BREAK, CUT, LINE, type PrinterDocument } from "./PrinterDocument.ts";
import { type PrintSettings, resolvePrintSettings } from "./printerProfiles.ts";

export const TEST_PRINT_TEXT = "Test print 测试华文 ทดสอบ العربية";

/** Shows whether width and code page suit the printer. */
export function TestPrintReceipt(test: Partial<PrintSettings> & { customMessage?: string }): PrinterDocument {
  // Unusable settings are replaced here: a width of 0 becomes 32, and one of 300 is capped at 255.
  const { printWidth: width, characterSet } = resolvePrintSettings(test);
  const facts = { Date: new Date().toLocaleString(), Width: String(width), Charset: characterSet };
  return {
    type: "epson",
    width,
    characterSet,
    elements: [
      { kind: "text", text: test.customMessage || TEST_PRINT_TEXT },
      BREAK,
      LINE,
      ...Object.entries(facts).map(([left, right]) => ({ kind: "row" as const, left, right })),
      CUT,
    ],
  };
}
