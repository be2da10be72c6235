// Writes an instant in a time zone. Tables ask for every one of their cells, so what the zone, the pattern and
// the language decide is worked out once and kept.
import { TZDateMini } from "@date-fns/tz";
import { type Day, formatters } from "date-fns";
import { LANGUAGE } from "../texts/LANGUAGE.ts";
import { DATE_LOCALES } from "./DATE_LOCALES.ts";
import { LOCAL_PATTERNS } from "./LOCAL_PATTERNS.ts";

type Writer = (milliseconds: number) => string;

const writers = new Map<string, Writer>();

/** The pattern is in the letters of date-fns and in the order of English. Throws for an unknown zone, letter or instant. */
export function writeInstant(
  milliseconds: number,
  timeZone: string,
  pattern: string,
  language: LANGUAGE = LANGUAGE.EN,
  weekStartsAt = 0,
): string {
  const name = `${timeZone} ${language} ${weekStartsAt} ${pattern}`;
  const writer = writers.get(name) ?? createWriter(timeZone, pattern, language, weekStartsAt);
  writers.set(name, writer);
  return writer(milliseconds);
}

function createWriter(timeZone: string, pattern: string, language: LANGUAGE, weekStartsAt: number): Writer {
  const date = new TZDateMini(0, timeZone);
  if (Number.isNaN(date.getTime())) throw new RangeError(`Unknown time zone: ${timeZone}`);
  const pieces = readPattern(LOCAL_PATTERNS[language][pattern] ?? pattern, language, weekStartsAt);
  return (milliseconds) => {
    if (Number.isNaN(date.setTime(milliseconds))) throw new RangeError("Invalid time value");
    return pieces.map((piece) => (typeof piece === "string" ? piece : piece(date))).join("");
  };
}

/** A text in quotes, a letter with "o" for its ordinal, a letter repeated, or whatever stands between them. */
const PIECES = /'(?:''|[^'])*'|[a-zA-Z]o|([a-zA-Z])\1*|[^a-zA-Z']+/g;

function readPattern(pattern: string, language: LANGUAGE, weekStartsAt: number) {
  const locale = DATE_LOCALES[language];
  // A week has one number in every language. Those from Monday on are counted by the ISO's rule.
  const firstWeekContainsDate = weekStartsAt === 1 ? 4 : 1;
  const options = { locale, weekStartsOn: weekStartsAt as Day, firstWeekContainsDate } as const;
  const writePiece = (piece: string) => {
    const write = formatters[piece.charAt(0)];
    if (!write) throw new RangeError(`Unknown letter in a date pattern: ${piece}`);
    return (date: Date) => write(date, piece, locale.localize, options);
  };
  return (pattern.match(PIECES) ?? []).map((piece) => {
    if (piece.startsWith("'")) return piece.slice(1, -1).replaceAll("''", "'") || "'";
    if (!/^[a-z]/i.test(piece)) return piece;
    const write = writePiece(piece);
    if (!piece.startsWith("b")) return write;
    // Noon and midnight are moments: a minute later it is p.m. and a.m. again.
    const writeHalf = writePiece(piece.replaceAll("b", "a"));
    return (date: Date) => (date.getMinutes() === 0 ? write(date) : writeHalf(date));
  });
}
