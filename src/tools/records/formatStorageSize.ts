/*
 * Writes a number of bytes in the largest fitting unit, up to GB.
 */
import { roundTo2 } from "../../core/values/numbers.ts";

const UNITS = ["Bytes", "KB", "MB", "GB"];

export function formatStorageSize(bytes: number): string {
  // Each unit is 2 to the power of 10 times the one before. 1,234,567 has a log2 of about 20.2,
  // which gives power 2 and "1.18 MB". Zero is kept from the logarithm, which would be minus
  // infinity, and sizes beyond GB stay in GB.
  const power = bytes > 0 ? Math.min(Math.floor(Math.log2(bytes) / 10), UNITS.length - 1) : 0;
  return `${roundTo2(bytes / 1024 ** power)} ${UNITS[power]}`;
}
