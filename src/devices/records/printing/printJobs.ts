// How bytes reach a printer, whatever carries them.
import { logger } from "../../../core/logging/logger.ts";
import { sleep } from "../../../core/values/sleep.ts";
import type { PrinterDocument } from "../PrinterDocument.ts";

export interface PrinterLine {
  /** Bytes per write. */
  pieceSize: number;
  /** Milliseconds after every write: these printers have small buffers and drop what overflows. */
  pause: number;
  write(piece: Uint8Array<ArrayBuffer>): Promise<unknown>;
}

/** What the person reads when a print fails. */
export interface PrintFailureTexts {
  noDevice?: string;
  noWritableCharacteristic?: string;
  error?: string;
}

export async function sendPaced(bytes: Uint8Array, { pieceSize, pause, write }: PrinterLine): Promise<void> {
  for (let offset = 0; offset < bytes.length; offset += pieceSize) {
    await write(bytes.slice(offset, offset + pieceSize));
    await sleep(pause);
  }
}

const lastJobs = new Map<string, Promise<unknown>>();

/** Runs the job when the printer's earlier ones have ended, however they did. Opening and closing its link are jobs, too. */
export function inTurn<Result>(printerId: string, job: () => Promise<Result>): Promise<Result> {
  const turn = (lastJobs.get(printerId) ?? Promise.resolve()).then(job, job);
  lastJobs.set(printerId, turn);
  return turn;
}

export async function renderBytes(document: PrinterDocument, source: string): Promise<Uint8Array> {
  const { renderPrinterDocument } = await import("./renderPrinterDocument.ts");
  const bytes = renderPrinterDocument(document);
  logger.info(`[${source}] rendered byte stream`, {
    byteLength: bytes.length,
    printableSnippet: describeByteStream(bytes).slice(0, 8),
  });
  return bytes;
}

export const describeByteStream = (bytes: Uint8Array): string[] =>
  Array.from(bytes, (byte) => String.fromCharCode(byte))
    .join("")
    .split("\n")
    .map((line) => `[${line.length}] ${line.replace(/[^ -~]/g, "·")}`);
