// A title, a few lines and a long table on paper. It brings the renderer along: only the worker loads it.
import { Document, Page, View } from "@react-pdf/renderer";
import { countPdfLines } from "../../../design-system/pdf/countPdfLines.ts";
import { PdfText } from "../../../design-system/pdf/PdfText.tsx";
import { PDF_BASE_STYLES, type PdfStyle } from "../../../design-system/pdf/pdfStyles.ts";
import type { RecordsPdf, RecordsPdfColumn } from "../../records/RecordsPdf.ts";

/** In points. */
const LOOKS = {
  portrait: { width: 595.28, height: 841.89, margin: 30, fontSize: 12, cellPadding: 2 },
  landscape: { width: 841.89, height: 595.28, margin: 60, fontSize: 10, cellPadding: 4 },
};
/**
 * Both the drawing and the estimate in splitRows use these measures. Were they to differ, a sheet
 * could run over onto a further page that has no header row.
 */
const PAGE_PADDING = 30;
const SIDE_PADDING = 2;
const LINE_HEIGHT = 1.4;
const BORDER = 1;
const LINE = `${BORDER} solid black`;

type Look = (typeof LOOKS)[keyof typeof LOOKS];

/**
 * splitRows settles beforehand which rows stand on which sheet. Each sheet then becomes a Page
 * with a header row of its own, and the title block stands on the first alone. A change to the
 * gaps, margins or font sizes drawn here has to be carried over to the sums in splitRows.
 */
export function RecordsPdfDocument(props: RecordsPdf) {
  const { orientation, owners = [], title, lines, legend = [], columns } = props;
  const look = LOOKS[orientation];
  const text = { fontSize: look.fontSize, lineHeight: LINE_HEIGHT };
  const { section, h1 } = PDF_BASE_STYLES;
  const write = (texts: readonly string[], style: PdfStyle = text) =>
    inOrder(texts, (line, place) => (
      <PdfText key={place} style={style}>
        {line}
      </PdfText>
    ));
  return (
    <Document title={title}>
      {inOrder(splitRows(props, look), (ownRows, sheet) => (
        <Page
          key={sheet}
          size="A4"
          orientation={orientation}
          style={[PDF_BASE_STYLES.page, { paddingVertical: PAGE_PADDING }]}
        >
          {sheet === 0 && (
            <View style={{ marginHorizontal: look.margin - 30 }}>
              <View style={section}>
                {write(owners)}
                {write([title], h1)}
              </View>
              <View style={[section, { gap: 8 }]}>{write(lines)}</View>
              <View style={{ alignItems: "flex-end", gap: 4, margin: "0 30 2" }}>{write(legend)}</View>
            </View>
          )}
          <View style={{ marginHorizontal: look.margin, borderTop: LINE, borderLeft: LINE }}>
            <Row look={look} columns={columns} cells={columns.map(({ header }) => header)} isHeader />
            {inOrder(ownRows, (cells, place) => (
              <Row key={place} look={look} columns={columns} cells={cells} />
            ))}
          </View>
        </Page>
      ))}
    </Document>
  );
}

interface RowProps {
  look: Look;
  columns: readonly RecordsPdfColumn[];
  cells: readonly string[];
  isHeader?: boolean;
}

/**
 * Draws the header and the body rows alike, so their columns line up. The cells are found by their
 * column's place, and each draws only its right border: the left edge and the top one belong to
 * the table around them.
 */
function Row({ look, columns, cells, isHeader = false }: RowProps) {
  const { fontSize, cellPadding } = look;
  const widths = measureColumns(columns, look);
  const style: PdfStyle = {
    fontSize,
    lineHeight: LINE_HEIGHT,
    fontWeight: isHeader ? 600 : 400,
    borderRight: LINE,
    padding: `${cellPadding} ${SIDE_PADDING}`,
  };
  return (
    <View wrap={false} style={{ flexDirection: "row", borderBottom: LINE }}>
      {inOrder(columns, ({ isNumber }, place) => (
        <PdfText
          key={place}
          style={{ ...style, width: widths[place] ?? 0, textAlign: isNumber ? "right" : "left" }}
        >
          {cells[place]}
        </PdfText>
      ))}
    </View>
  );
}

/**
 * The rows of each page. The renderer could break the table by itself, but lays out all that is left for every page:
 * a thousand rows then take a minute in place of seconds.
 */
function splitRows({ owners = [], lines, legend = [], columns, rows }: RecordsPdf, look: Look): string[][][] {
  const lineHeight = look.fontSize * LINE_HEIGHT;
  // The width left for text, once the right border and the padding on both sides are taken off.
  const widths = measureColumns(columns, look).map((width) => width - BORDER - 2 * SIDE_PADDING);
  // The cell with the most lines sets the height of the row. A row of single lines takes 16.8 + 4
  // + 1 = 21.8 points in portrait and 14 + 8 + 1 = 23 in landscape.
  const measure = (cells: readonly string[], fontSize = look.fontSize) =>
    Math.max(...widths.map((width, place) => countPdfLines(cells[place] ?? "", width, fontSize))) *
      lineHeight +
    2 * look.cellPadding +
    BORDER;
  const header = measure(
    columns.map((column) => column.header),
    // Bold letters are wider.
    look.fontSize * 1.1,
  );
  // What a sheet has for body rows after its padding, header and borders. With a header of one
  // line, portrait leaves 841.89 - 60 - 21.8 - 2 = 758.09 points, enough for 34 rows of one line.
  const room = look.height - 2 * PAGE_PADDING - header - 2 * BORDER;
  // The title block's height, estimated with one printed line for each owner, line and legend
  // entry; the 8 and the 4 are the gaps drawn between them. Two owners, two lines and one legend
  // entry in portrait come to 257.6 points, so the first sheet has room for 22 rows of one line in
  // place of 34.
  const aboveTable =
    2 * 60 +
    24 * LINE_HEIGHT +
    owners.length * lineHeight +
    lines.length * (lineHeight + 8) +
    legend.length * (lineHeight + 4);

  // Starting with one empty sheet gives a report without rows its page, with the title and the
  // headers.
  const sheets: string[][][] = [[]];
  let left = room - aboveTable;
  for (const cells of rows) {
    const height = measure(cells);
    // A row is never divided: one that does not fit opens the next sheet. One taller than a whole
    // sheet is still placed there, which leaves a negative rest and sends the next row on to
    // another sheet.
    if (height > left) {
      sheets.push([]);
      left = room;
    }
    sheets.at(-1)?.push([...cells]);
    left -= height;
  }
  return sheets;
}

/**
 * Weights count only in proportion to each other. Three columns of weight 1 in portrait get
 * (595.28 - 60 - 1) / 3, about 178 points each; the border taken off is the table's left one. Row
 * and splitRows share this, so lines are counted for the widths that are drawn.
 */
function measureColumns(columns: readonly RecordsPdfColumn[], { width, margin }: Look): number[] {
  const whole = columns.reduce((sum, { weight }) => sum + weight, 0);
  return columns.map(({ weight }) => (weight / whole) * (width - 2 * margin - BORDER));
}

/** Lines, rows and cells have no names; each is its place. */
const inOrder = <Item,>(items: readonly Item[], draw: (item: Item, place: number) => React.ReactNode) =>
  items.map(draw);
