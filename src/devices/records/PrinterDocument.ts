// What is to be printed on a strip, as plain data.

export interface PrinterDocument {
  type: "epson";
  /** Characters per line. */
  width: number;
  /** A value of `CHARACTER_SET_OPTIONS`. */
  characterSet: string;
  elements: PrinterElement[];
}

export type PrinterElement = PrinterText | PrinterRow | { kind: "line" | "break" | "cut" };

export interface PrinterText {
  kind: "text";
  text: string;
  align?: "left" | "center" | "right";
  bold?: boolean;
}

/** The right part ends in the last column. */
export interface PrinterRow {
  kind: "row";
  left: string;
  right: string;
  /** The least number of blanks between the two parts; 1 without it. */
  gap?: number;
  /** Of the left part. */
  bold?: boolean;
}

export const LINE: PrinterElement = { kind: "line" };
export const BREAK: PrinterElement = { kind: "break" };
export const CUT: PrinterElement = { kind: "cut" };
