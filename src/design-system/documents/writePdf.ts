/** A small PDF file for the gallery and for tests: one list of lines for each A4 page. Gives its address. */
export function writePdf(pages: readonly (readonly string[])[]): string {
  // An object's number is its position here plus one: catalog 1, page list 2, font 3. Page `index`
  // then takes 4 + 2 * index and its text the number after it, so the order must stay.
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, index) => `${4 + index * 2} 0 R`).join(" ")}] >>`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>",
    ...pages.flatMap((lines, index) => {
      // Brackets and backslashes would otherwise break the string. The quote mark moves down a
      // line, then writes.
      const text = lines.map((line) => `(${line.replace(/[()\\]/g, "\\$&")}) '`).join("\n");
      const content = `BT /F1 16 Tf 28 TL 60 780 Td\n${text}\nET`;
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F1 3 0 R >> >> /Contents ${5 + index * 2} 0 R >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];
  let file = "%PDF-1.4\n";
  const places = objects.map((object, index) => {
    // Counts characters, which are bytes only while the lines are plain ASCII.
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, "0")} 00000 n \n`;
  });
  const trailer = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF`;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join("")}${trailer}`;
  return URL.createObjectURL(new Blob([file], { type: "application/pdf" }));
}
