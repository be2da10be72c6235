// Plays the paper: reads ESC/POS bytes as a printer would. Written from the command set, it shares nothing with the
// dashboard's renderer.
import iconv from "iconv-lite";

interface PrintedLine {
  text: string;
  align: "left" | "center" | "right";
  /** Whether any of it is. */
  bold: boolean;
  /** What it takes on paper. */
  columns: number;
  bytes: number[];
}

export interface Strip {
  lines: PrintedLine[];
  /** After how many lines each came. */
  cuts: number[];
  pulses: number[];
  /** As "ESC t 16". */
  selections: string[];
}

/** The tables of ESC t that can be decoded here. In any other, only ASCII is read. */
const TABLES: Record<number, string> = {
  0: "cp437",
  2: "cp850",
  3: "cp860",
  4: "cp863",
  5: "cp865",
  13: "cp857",
  14: "cp737",
  15: "iso-8859-7",
  16: "cp1252",
  17: "cp866",
  18: "cp852",
  19: "cp858",
  21: "cp874",
  32: "cp720",
  33: "cp775",
  34: "cp855",
  35: "cp861",
  36: "cp862",
  37: "cp864",
  38: "cp869",
  39: "iso-8859-2",
  40: "iso-8859-15",
  44: "cp1125",
  45: "cp1250",
  46: "cp1251",
  47: "cp1253",
  48: "cp1254",
  49: "cp1255",
  50: "cp1256",
  51: "cp1257",
  52: "cp1258",
  53: "rk1048",
};
/** The double-byte encoding of a printer that is sold for the region of ESC R. */
const REGIONS: Record<number, string> = { 0: "big5hkscs", 8: "eucjp", 13: "euckr", 15: "gb18030" };
const ALIGNMENTS = ["left", "center", "right"] as const;
const PREFIXES: Record<number, string> = { 27: "ESC", 28: "FS", 29: "GS" };

/** Throws at a command that it does not know, and at text that no line feed prints. */
export function readEscPos(stream: Iterable<number>): Strip {
  const bytes = [...stream];
  const strip: Strip = { lines: [], cuts: [], pulses: [], selections: [] };
  const switchOn = () => ({ table: 0, region: 0, isDouble: false, isBold: false, align: 0 });
  let mode = switchOn();
  let line = { bytes: [] as number[], bold: false };
  let position = 0;

  function next(): number {
    const byte = bytes[position++];
    if (byte === undefined) throw new Error("The stream ends inside a command");
    return byte;
  }

  function feed() {
    const encoding = (mode.isDouble ? REGIONS[mode.region] : TABLES[mode.table]) ?? "ascii";
    const text = iconv.decode(Buffer.from(line.bytes), encoding);
    const columns = line.bytes.length - (text.match(/\p{Mn}/gu)?.length ?? 0);
    strip.lines.push({ ...line, text, columns, align: ALIGNMENTS[mode.align] ?? "left" });
    line = { bytes: [], bold: false };
  }

  function select(command: string, setting: "table" | "region") {
    mode[setting] = next();
    strip.selections.push(`${command} ${mode[setting]}`);
  }

  const commands: Record<string, () => unknown> = {
    "ESC @"() {
      mode = switchOn();
      line = { bytes: [], bold: false };
    },
    "ESC t": () => select("ESC t", "table"),
    "ESC R": () => select("ESC R", "region"),
    "ESC a": () => Object.assign(mode, { align: next() % 48 }),
    "ESC E": () => Object.assign(mode, { isBold: next() % 2 === 1 }),
    "ESC d": () => Array.from({ length: next() }, feed),
    "ESC p"() {
      // The pin, and how long it is on and off.
      Array.from({ length: 3 }, next);
      strip.pulses.push(strip.lines.length);
    },
    "FS &": () => Object.assign(mode, { isDouble: true }),
    "FS ."() {
      mode.isDouble = false;
    },
    "GS V"() {
      // From 65 on, a distance to feed follows.
      if (next() >= 65) next();
      strip.cuts.push(strip.lines.length);
    },
  };

  while (position < bytes.length) {
    const byte = next();
    if (byte === 10) feed();
    else if (byte >= 32 && byte !== 127)
      line = { bytes: [...line.bytes, byte], bold: line.bold || mode.isBold };
    else {
      const name = byte in PREFIXES ? `${PREFIXES[byte]} ${String.fromCharCode(next())}` : `byte ${byte}`;
      const command = commands[name];
      if (!command) throw new Error(`Unknown command: ${name}`);
      command();
    }
  }
  if (line.bytes.length > 0) throw new Error("The stream ends inside a line");
  return strip;
}
