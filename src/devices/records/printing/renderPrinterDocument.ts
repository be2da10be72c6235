// A printer document as ESC/POS bytes. It brings the encodings along: load it on demand.
import { CHARACTER_SET_OPTIONS, type CharacterSet } from "../CHARACTER_SET_OPTIONS.ts";
import type { PrinterDocument, PrinterElement, PrinterRow, PrinterText } from "../PrinterDocument.ts";
import { resolvePrintSettings } from "../printerProfiles.ts";
import { createTypesetter, type Sign } from "./createTypesetter.ts";

/**
 * ESC, FS and GS each open a printer command; LF prints the line gathered so far and moves to the
 * next.
 */
const [LF, ESC, FS, GS, BLANK] = [0x0a, 0x1b, 0x1c, 0x1d, 0x20];
const RESET = [ESC, 0x40];
const DOUBLE_BYTES_ON = [FS, 0x26];
const DOUBLE_BYTES_OFF = [FS, 0x2e];
/** The blade sits some lines above the head. */
const FEED_AND_CUT = [ESC, 0x64, 4, GS, 0x56, 0];
const ALIGN = { left: [ESC, 0x61, 0], center: [ESC, 0x61, 1], right: [ESC, 0x61, 2] };
/** With less room beside the right part, a left part that needs more takes lines of its own. */
const NARROWEST_LEFT = 8;

interface Paper {
  width: number;
  typeset: (text: string) => Sign[];
}

export function renderPrinterDocument({ width, characterSet, elements }: PrinterDocument): Uint8Array {
  const page = CHARACTER_SET_OPTIONS.find(({ value }) => value === characterSet) ?? CHARACTER_SET_OPTIONS[0];
  const paper = {
    width: resolvePrintSettings({ printWidth: width }).printWidth,
    typeset: createTypesetter(page),
  };
  return Uint8Array.from([
    ...RESET,
    ...select(page),
    ...elements.flatMap((one) => renderElement(one, paper)),
  ]);
}

/**
 * A set with a table is single-byte: double-byte mode goes off, then its code table is picked. A
 * set without one picks its region and turns double-byte mode on.
 */
const select = (page: CharacterSet) =>
  "table" in page
    ? [...DOUBLE_BYTES_OFF, ESC, 0x74, page.table]
    : [ESC, 0x52, page.region, ...DOUBLE_BYTES_ON];

function renderElement(element: PrinterElement, paper: Paper): number[] {
  switch (element.kind) {
    case "text":
      return renderText(element, paper);
    case "row":
      return renderRow(element, paper);
    case "line":
      return [...toBytes(paper.typeset("-".repeat(paper.width))), LF];
    case "break":
      return [LF];
    case "cut":
      return FEED_AND_CUT;
  }
}

function renderText({ text, align = "left", bold }: PrinterText, { width, typeset }: Paper): number[] {
  // An empty line of the text wraps to one empty line, so it still feeds the paper.
  const lines = text.split(/\r?\n/).flatMap((line) => wrap(typeset(line), width));
  const bytes = lines.flatMap((line) => [...toBytes(line, bold), LF]);
  // Alignment holds until it is set again, so left is restored for the elements that follow.
  return align === "left" ? bytes : [...ALIGN[align], ...bytes, ...ALIGN.left];
}

function renderRow({ gap = 1, bold, ...parts }: PrinterRow, { width, typeset }: Paper): number[] {
  const [left, right] = [typeset(parts.left), typeset(parts.right)];
  const renderLine = (start: Sign[], end: Sign[] = []) => {
    // Pushes the right part to the edge: with 48 columns, a start of 10 and an end of 6 get 32
    // blanks between them. A line without an end is not padded.
    const blanks = end.length > 0 ? Math.max(0, width - measure(start) - measure(end)) : 0;
    return [...toBytes(start, bold), ...Array<number>(blanks).fill(BLANK), ...toBytes(end), LF];
  };
  const room = right.length > 0 ? width - measure(right) - gap : width;
  // With 32 columns, a right part of 26 and a gap of 1, room is 5. A left part of 4 fits beside
  // it; one of 12 needs at least 8, so both parts get lines of their own.
  if (room >= Math.min(measure(left), NARROWEST_LEFT)) {
    return wrap(left, room).flatMap((line, index) => renderLine(line, index === 0 ? right : []));
  }
  // An empty left part is skipped here, as wrap would turn it into one empty line.
  return [
    ...(left.length > 0 ? wrap(left, width) : []).flatMap((line) => renderLine(line)),
    ...wrap(right, width).flatMap((line) => renderLine([], line)),
  ];
}

/** Breaks at blanks, and inside a word only where that is longer than a line. */
function wrap(signs: Sign[], width: number): Sign[][] {
  const lines: Sign[][] = [];
  let line: Sign[] = [];
  for (const sign of signs) {
    // A sign without columns stays with the sign before it. An empty line takes even a sign wider
    // than the paper, so no empty line is pushed for it.
    if (line.length > 0 && sign.columns > 0 && measure(line) + sign.columns > width) {
      // At 8 columns, "Hello world" is full after "Hello wo": "Hello" is pushed and "wo" starts
      // the next line. A blank or a wide sign may itself begin the break, so the line is then
      // pushed whole.
      const blank = isBlank(sign) || sign.columns > 1 ? -1 : line.findLastIndex(isBlank);
      lines.push(blank > 0 ? line.slice(0, blank) : line);
      line = blank > 0 ? line.slice(blank + 1) : [];
    }
    // Blanks that would open a continued line are dropped, while those at the very start stay as
    // an indent.
    if (line.length > 0 || lines.length === 0 || !isBlank(sign)) line.push(sign);
  }
  return line.length > 0 || lines.length === 0 ? [...lines, line] : lines;
}

const isBlank = ({ bytes }: Sign) => bytes[0] === BLANK;

const measure = (signs: Sign[]) => signs.reduce((sum, { columns }) => sum + columns, 0);

function toBytes(signs: Sign[], isBold = false): number[] {
  const bytes = signs.flatMap((sign) => sign.bytes);
  return isBold ? [ESC, 0x45, 1, ...bytes, ESC, 0x45, 0] : bytes;
}
