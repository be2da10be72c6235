// Every report on paper. It brings the renderer along: only the worker loads it.
import { Document, Page, View } from "@react-pdf/renderer";
import { createElement } from "react";
import { PdfTable } from "../../../design-system/pdf/PdfTable.tsx";
import { PdfText } from "../../../design-system/pdf/PdfText.tsx";
import { PDF_BASE_STYLES, PDF_STYLES_A4, type PdfStyle } from "../../../design-system/pdf/pdfStyles.ts";
import { type FigureCell, readCell } from "../../records/DescribedTable.ts";
import type { ReportPdf, ReportPdfSection } from "../../records/ReportPdf.ts";

const { p, thBold, h1Bold, h0ExtraBold, A4Page } = PDF_STYLES_A4;
const CELL: PdfStyle = { padding: 3 };
const RIGHT: PdfStyle = { textAlign: "right" };
const TOTALS: PdfStyle = { borderTop: "1 solid #9e9e9e", borderBottom: "1 solid #9e9e9e" };

/**
 * All sections stand in a single Page, which the renderer itself continues on further sheets,
 * unlike the records document with its rows split beforehand. The titles serve as keys, so they
 * must differ within a report, and at most one section can go without.
 */
export function ReportPdfDocument({ title, lines, period, orientation, sections }: ReportPdf) {
  return (
    <Document title={title}>
      <Page size="A4" orientation={orientation} style={[PDF_BASE_STYLES.page, A4Page, { gap: 20 }]}>
        <PdfText style={[h0ExtraBold, { textAlign: "center" }]}>{title}</PdfText>
        <View style={{ flexDirection: "row", justifyContent: "space-between", gap: 20 }}>
          <PdfText style={[p, { flex: 1 }]}>{lines.join("\n")}</PdfText>
          <PdfText style={p}>{period}</PdfText>
        </View>
        {sections.map((section) => (
          <Section key={section.title ?? "figures"} {...section} />
        ))}
      </Page>
    </Document>
  );
}

/**
 * The totals are a second table below the first, drawn with the same column shares so that the
 * figures stay in line. The places listed in texts are aligned left and all others right; by
 * default only the first column counts as text.
 */
function Section({ title, note, table, weights, texts = [0] }: ReportPdfSection) {
  const { headers, rows, totals } = table;
  // The first row tells the number of columns, and the headers do when there are no rows. Headers
  // may be empty, in which case no header row is drawn.
  const count = rows[0]?.length ?? headers.length;
  const shares = weights ?? Array.from({ length: count }, () => 1);
  // Turns the weights into parts of 1: weights of 2, 1 and 1 become 0.5, 0.25 and 0.25.
  const whole = shares.reduce((sum, share) => sum + share, 0);
  const columns = { weights: shares.map((share) => share / whole), cellStyle: CELL };
  const draw = (cells: readonly FigureCell[], style: PdfStyle) =>
    cells.map((cell, column) =>
      createElement(PdfText, { style: texts.includes(column) ? style : [style, RIGHT] }, readCell(cell)),
    );
  return (
    <View>
      {title && <PdfText style={[h1Bold, { marginBottom: 10 }]}>{title}</PdfText>}
      {note && <PdfText style={[p, { marginBottom: 5 }]}>{note}</PdfText>}
      <PdfTable
        {...columns}
        {...(headers.length > 0 && { header: draw(headers, thBold) })}
        rows={rows.map((cells) => draw(cells, p))}
      />
      {totals && <PdfTable {...columns} rows={[draw(totals, p)]} rowStyle={TOTALS} />}
    </View>
  );
}
