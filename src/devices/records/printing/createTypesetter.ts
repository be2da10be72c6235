// Turns a text into the signs of a printer's code page.
import CodepageEncoder from "@point-of-sale/codepage-encoder";
import type { CharacterSet } from "../CHARACTER_SET_OPTIONS.ts";

export interface Sign {
  bytes: readonly number[];
  /** Two for an East Asian character, none for a combining mark. */
  columns: number;
}

type SignTable = Map<string, Sign>;

const UNKNOWN: Sign = { bytes: [0x3f], columns: 1 };
const SPELLED_OUT: Record<string, string> = { "₫": "VND", "₱": "PHP" };
const FIRST_PRINTABLE = 0x20;
const DELETE = 0x7f;
const HALF_WIDTH_KANA = /[\uff61-\uff9f]/;

const tables = new Map<string, SignTable>();

/** No sign is a control byte, so no text can give the printer a command. */
export function createTypesetter(characterSet: CharacterSet): (text: string) => Sign[] {
  const table = tables.get(characterSet.encoding) ?? buildTable(characterSet);
  tables.set(characterSet.encoding, table);
  return (text) => [...clean(text)].flatMap((character) => findSigns(character, table));
}

const clean = (text: string) =>
  text
    .replace(/\r?\n|[\t\u00a0\u202f]/g, " ")
    .replace(/[\p{Cc}\p{Default_Ignorable_Code_Point}]/gu, "")
    .replace(/[₫₱]/g, (symbol) => SPELLED_OUT[symbol] ?? symbol)
    .normalize("NFC");

function findSigns(character: string, table: SignTable): Sign[] {
  const sign = table.get(character);
  if (sign) return [sign];
  // The Vietnamese page has the tones as marks of their own.
  const parts = character.normalize("NFD");
  for (const mark of parts.slice(1)) {
    const letter = table.get(parts.replace(mark, "").normalize("NFC"));
    const tone = table.get(mark);
    if (letter && tone) return [letter, tone];
  }
  return [UNKNOWN];
}

function buildTable(characterSet: CharacterSet): SignTable {
  const table: SignTable = new Map();
  const page = "table" in characterSet ? characterSet.encoding : "ascii";
  CodepageEncoder.getCodepoints(page, true).forEach((codePoint, byte) => {
    const character = String.fromCodePoint(codePoint ?? 0);
    if (byte < FIRST_PRINTABLE || byte === DELETE || character === "\ufffd" || table.has(character)) return;
    table.set(character, { bytes: [byte], columns: /\p{Mn}/u.test(character) ? 0 : 1 });
  });
  if ("region" in characterSet) addDoubleBytes(table, characterSet.encoding);
  return table;
}

/** Browsers only decode these encodings, so every pair of bytes is asked what it stands for. */
function addDoubleBytes(table: SignTable, encoding: string): void {
  const decoder = new TextDecoder(encoding);
  // The standard block comes first where a character stands twice. Korean printers know nothing outside it.
  const isStrict = encoding === "euc-kr";
  for (const lead of [...range(0xa1, 0xfe), ...(isStrict ? [] : range(0x81, 0xa0))]) {
    for (const trail of range(isStrict ? 0xa1 : 0x40, 0xfe)) {
      const character = decoder.decode(Uint8Array.of(lead, trail));
      if (!/^[^\ufffd\p{C}]$/u.test(character) || table.has(character)) continue;
      table.set(character, { bytes: [lead, trail], columns: HALF_WIDTH_KANA.test(character) ? 1 : 2 });
    }
  }
}

const range = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, step) => first + step);
