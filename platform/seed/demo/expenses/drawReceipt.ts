/**
 * Draws a small square SVG receipt from four facts, with supplier, date, purchase and total each
 * on a line of its own. The words are real text elements, so they can be read from the file.
 */
interface ReceiptWords {
  supplier: string;
  /** "2026-06-08". */
  date: string;
  bought: string;
  amount: number;
}

/** A till's slip whose words stand in the file as text. */
export function drawReceipt({ supplier, date, bought, amount }: ReceiptWords): string {
  // A bare ampersand would make the SVG invalid XML. It is replaced here, so callers pass plain
  // text.
  const line = (y: number, text: string, looks = "") =>
    `<text x="120" y="${y}" ${looks}>${text.replaceAll("&", "&amp;")}</text>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240" viewBox="0 0 240 240" font-family="monospace" font-size="11" text-anchor="middle" fill="#333">
<rect width="240" height="240" fill="#fbf8f1"/><path d="M20 98H220M20 158H220" stroke="#999" stroke-dasharray="4"/>
${line(52, supplier, 'font-size="13" font-weight="bold"')}${line(76, `Date ${date}`)}${line(132, bought)}
${line(192, `Total RM ${amount.toFixed(2)}`, 'font-size="16" font-weight="bold"')}</svg>`;
}
