/** One A4 page with a title and lines of text, the smallest document that every viewer opens. ASCII only. */
export function createFormPdf(title: string, lines: readonly string[]): string {
  // PDF measures y from the bottom, so lines step down by 20 from 720.
  const text = [
    `BT /F1 22 Tf 60 770 Td (${escapeText(title)}) Tj ET`,
    ...lines.map((line, index) => `BT /F1 11 Tf 60 ${720 - index * 20} Td (${escapeText(line)}) Tj ET`),
  ].join("\n");
  // The order is fixed: object numbers are index + 1, and references such as "4 0 R" rely on them.
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    "<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>",
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>",
  ];
  let file = "%PDF-1.4\n";
  // Offsets count characters, which equal bytes for ASCII alone. The first object starts at 9,
  // right after the header.
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return offset;
  });
  // The format demands entries of exactly 20 bytes, so the space before the line break counts.
  const table = offsets.map((offset) => `${String(offset).padStart(10, "0")} 00000 n \n`).join("");
  const start = file.length;
  return `${file}xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${table}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
}

/**
 * Unescaped brackets or backslashes would break the PDF string.
 */
const escapeText = (text: string) => text.replace(/[\\()]/g, "\\$&");
