/*
 * Follows the static imports of a file from source to source, without running any, and collects
 * the heavy packages among them. The tests expect none for files that should start light.
 */
import { readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { expect, test } from "vitest";

const HEAVY =
  /^(recharts|@tiptap|pdfjs-dist|emojibase-data|react-markdown|remark-|rehype-|qrcode|@react-pdf|@point-of-sale|html-to-image|jsqr|bowser)/;
/**
 * Matches imports at the start of a line. Those of types only are left out, and so is
 * `import(...)`, which loads later.
 */
const IMPORT = /^import (?!type )(?:[^;]*? from )?"([^"]+)"/gm;

test.each([
  "charts/AreaChart.tsx",
  "charts/BarChart.tsx",
  "charts/LineChart.tsx",
  "charts/PieChart.tsx",
  "documents/PdfPage.tsx",
  "editor/CommentEditor.tsx",
  "editor/RichTextField.tsx",
  "emoji/EmojiInput.tsx",
  "markdown/MarkdownRenderer.tsx",
  "media/QrCode.tsx",
  "pdf/usePdfDownload.ts",
  "../payments/pages/details/receipt/ViewReceiptPage.tsx",
  "../payments/pages/details/PaymentDetailsPage.tsx",
  "../devices/pages/DevicesPage.tsx",
  "../devices/widgets/scan/QrScannerView.tsx",
])("%s brings no heavy library into the first script of a page", (control) => {
  expect(findHeavyLibraries(control)).toEqual([]);
});

// Shows that the search does find a library where there is one.
test("what a chart fetches later does bring one", () => {
  expect(findHeavyLibraries("charts/drawings/AreaDrawing.tsx")).toContain("recharts");
});

/** Among all that is loaded together with the file. */
function findHeavyLibraries(start: string): string[] {
  const files = new Set([join(import.meta.dirname, start)]);
  const libraries: string[] = [];
  // A set also visits what is added during the loop, and each file once, so circular imports come
  // to an end.
  for (const file of files) {
    for (const [, name = ""] of readFileSync(file, "utf8").matchAll(IMPORT)) {
      if (HEAVY.test(name)) libraries.push(name);
      else if (/^\..*\.tsx?$/.test(name)) files.add(join(dirname(file), name));
    }
  }
  return libraries;
}
