/*
 * Renders documents of a single element and reads the bytes back with readEscPos, so that
 * expectations can speak of selected pages, lines and columns instead of raw bytes. The cases go
 * from the choice of code page through the layout of rows to the fallback width. The last test
 * turns to the reader itself, because the others prove little if it lets unknown commands pass.
 */
import { expect, test } from "vitest";
import { readEscPos } from "../../../../tools/devices/readEscPos.ts";
import type { PrinterElement } from "../PrinterDocument.ts";
import { renderPrinterDocument } from "./renderPrinterDocument.ts";

/**
 * Twenty columns keep the expected rows short enough to count by hand.
 */
const print = (element: PrinterElement, characterSet = "wpc1252", width = 20) =>
  readEscPos(renderPrinterDocument({ type: "epson", width, characterSet, elements: [element] }));

// The reader cannot decode the five pages that are tried with "Abc".
test.each([
  ["wpc1252", "ESC t 16", "éü"],
  ["pc437_usa", "ESC t 0", "éü"],
  ["pc850_multilingual", "ESC t 2", "éü"],
  ["pc858_euro", "ESC t 19", "€é"],
  ["iso8859_15_latin9", "ESC t 40", "€œ"],
  ["china", "ESC R 15", "陈美玲"],
  ["hk_tw", "ESC R 0", "陳美玲"],
  ["japan", "ESC R 8", "さくら美容"],
  ["korea", "ESC R 13", "미용실"],
  ["pc874_thai", "ESC t 21", "ทดสอบ"],
  ["wpc1256_arabic", "ESC t 50", "عربي"],
  ["pc720_arabic", "ESC t 32", "عربي"],
  ["pc864_arabic", "ESC t 37", "٣"],
  ["wpc1255_hebrew", "ESC t 49", "שלום"],
  ["pc862_hebrew", "ESC t 36", "שלום"],
  ["wpc1251_cyrillic", "ESC t 46", "Да"],
  ["pc866_cyrillic2", "ESC t 17", "Да"],
  ["pc855_cyrillic", "ESC t 34", "Да"],
  ["wpc1253_greek", "ESC t 47", "Ωμ"],
  ["pc737_greek", "ESC t 14", "Ωμ"],
  ["pc851_greek", "ESC t 11", "Abc"],
  ["pc869_greek", "ESC t 38", "Ωμ"],
  ["iso8859_7_greek", "ESC t 15", "Ωμ"],
  ["wpc1254_turkish", "ESC t 48", "ğş"],
  ["pc853_turkish", "ESC t 12", "Abc"],
  ["pc857_turkish", "ESC t 13", "ğş"],
  ["wpc1250_latin2", "ESC t 45", "łč"],
  ["pc852_latin2", "ESC t 18", "łč"],
  ["iso8859_2_latin2", "ESC t 39", "łč"],
  ["slovenia", "ESC t 18", "čš"],
  ["wpc1257_baltic_rim", "ESC t 51", "ėū"],
  ["wpc775_baltic_rim", "ESC t 33", "ėū"],
  ["pc860_portuguese", "ESC t 3", "ãõ"],
  ["pc863_canadian_french", "ESC t 4", "éü"],
  ["pc865_nordic", "ESC t 5", "øå"],
  ["pc861_icelandic", "ESC t 35", "þð"],
  ["wpc1258_vietnamese", "ESC t 52", "đơ"],
  ["pc1098_farsi", "ESC t 41", "Abc"],
  ["pc1118_lithuanian", "ESC t 42", "Abc"],
  ["pc1119_lithuanian", "ESC t 43", "Abc"],
  ["pc1125_ukrainian", "ESC t 44", "їє"],
  ["kz1048_kazakhstan", "ESC t 53", "қә"],
])("%s is selected by %s and prints %s", (characterSet, selection, text) => {
  // Arrays have to agree in length here, so a second selection or a stray line fails the case,
  // too.
  expect(print({ kind: "text", text }, characterSet)).toMatchObject({
    selections: [selection],
    lines: [{ text }],
  });
});

// The first row is 3 columns, 8 blanks and 9 columns, 20 in all. The Thai word fills only 4
// columns, as its three marks take none, which leaves 12 blanks before the amount. "RM 5.00" and
// one blank leave 12 columns for the long word, whose rest wraps. The last amount needs 17
// columns, so it moves to a line of its own behind 3 blanks.
test.each([
  ["wpc1252", "美 😀", "₱5 ₫6", ["? ?        PHP5 VND6"]],
  ["pc874_thai", "น้ำดื่ม", "5.00", ["น้ำดื่ม            5.00"]],
  ["wpc1258_vietnamese", "Việt", "5.00", ["Viê\u0323t            5.00"]],
  ["wpc1252", "Supercalifragilistic", "RM 5.00", ["Supercalifra RM 5.00", "gilistic"]],
  ["wpc1252", "Hair spa deluxe", "IDR 12,500,000.00", ["Hair spa deluxe", "   IDR 12,500,000.00"]],
])("in %s, the row of %s and %s keeps its amount whole at the edge", (characterSet, left, right, lines) => {
  expect(print({ kind: "row", left, right }, characterSet).lines.map(({ text }) => text)).toEqual(lines);
});

// The unknown page name must not keep the line from being printed either.
test.each([0, -3, Number.NaN])("a width of %s counts as 32", (width) => {
  expect(print({ kind: "line" }, "no such page", width).lines[0]?.columns).toBe(32);
});

test("the reader is no pushover", () => {
  expect(() => readEscPos([27, 0x7a])).toThrow("Unknown command: ESC z");
  // The same five bytes as CASH_DRAWER_PULSE have to be read as exactly one pulse.
  expect(readEscPos([27, 112, 0, 25, 250]).pulses).toHaveLength(1);
});
