/*
 * Sorts the text of a scanned code into a booking link, a web address or plain text. The booking
 * test comes first, since a booking link may pass as a web address too.
 */
import { SETTINGS } from "../../../core/configuration/settings.ts";

export const QR_SCAN_RESULT_TYPE = { BOOKING: "booking", URL: "url", TEXT: "text" } as const;
export type QR_SCAN_RESULT_TYPE = (typeof QR_SCAN_RESULT_TYPE)[keyof typeof QR_SCAN_RESULT_TYPE];

export interface QrScanResult {
  type: QR_SCAN_RESULT_TYPE;
  originalData: string;
  parsedData?: { url: string; bookingId?: string; businessShortcode?: string };
}

/** The ids of a booking link are taken as they stand, not decoded: the mini-site writes them so. */
export function parseQrScanResult(text: string): QrScanResult {
  // "bookingId=abc|42&x=1" gives the shortcode "abc" and the id "42". Without a "|" there is no
  // id, and the text goes on to the address test.
  const [businessShortcode, bookingId] = /bookingId=([^&]*)/.exec(text)?.[1]?.split("|") ?? [];
  if (bookingId && text.includes(new URL(SETTINGS.miniSite).hostname)) {
    return {
      type: QR_SCAN_RESULT_TYPE.BOOKING,
      originalData: text,
      parsedData: { bookingId, businessShortcode, url: text },
    };
  }
  return /^https?:\/\//.test(text)
    ? { type: QR_SCAN_RESULT_TYPE.URL, originalData: text, parsedData: { url: text } }
    : { type: QR_SCAN_RESULT_TYPE.TEXT, originalData: text };
}
