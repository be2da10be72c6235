/*
 * Pins down which saved entry a paired Bluetooth printer takes over, how far an edit of its
 * settings spreads, and what kind of content a scanned code counts as.
 */
import { expect, test } from "vitest";
import { buildManageBookingLink } from "../../core/addresses/appointmentLinks.ts";
import {
  findSavedBluetoothProfile,
  mergeSavedBluetoothDevice,
  updateSavedBluetoothDevice,
} from "./printerProfiles.ts";
import { parseQrScanResult } from "./scan/parseQrScanResult.ts";

/**
 * The label repeats the first id, so "new:b" in a result means that entry b lives on under the id
 * "new".
 */
const saved = (id: string, name?: string, more = {}) => ({ id, name, label: id, printWidth: 32, ...more });

// Each case pairs a printer with the id "new" and the name "P". In the second, only b differs from
// the default width of 32, so b is kept while a and c go.
test.each([
  ["known by its id", [saved("a", "P"), saved("new", "P")], ["a:a", "new:new"]],
  [
    "the one of three that was tuned",
    [saved("a", "P"), saved("b", "P", { printWidth: 48 }), saved("c", "P")],
    ["new:b"],
  ],
  [
    "tuned by its code page",
    [saved("a", "P"), saved("x"), saved("b", "P", { characterSet: "china" })],
    ["x:x", "new:b"],
  ],
  ["the first of two untouched", [saved("a", "P"), saved("x", "Q"), saved("b", "P")], ["new:a", "x:x"]],
  ["unknown", [saved("x", "Q")], ["x:x", "new:P"]],
])("a paired printer that is %s", (_, list, merged) => {
  expect(
    mergeSavedBluetoothDevice(list, { id: "new", name: "P" }).map(({ id, label }) => `${id}:${label}`),
  ).toEqual(merged);
});

test("printers of one name share their settings, and nameless ones do not", () => {
  const list = [saved("a", "P"), saved("b", "P"), saved("c"), saved("d")];
  const widthsAfter = (id: string, name?: string) =>
    updateSavedBluetoothDevice(list, saved(id, name, { printWidth: 48 })).map(({ printWidth }) => printWidth);
  expect(widthsAfter("b", "P")).toEqual([48, 48, 32, 32]);
  expect(widthsAfter("c")).toEqual([32, 32, 48, 32]);
  // An edit of a printer that is no longer saved changes nothing, although two others bear its
  // name.
  expect(widthsAfter("removed", "P")).toEqual([32, 32, 32, 32]);
  expect(findSavedBluetoothProfile(list, { id: "other", name: "P" })?.id).toBe("a");
  expect(findSavedBluetoothProfile(list, { id: "other" })).toBeUndefined();
  const nameless = [saved("a", "Unknown")];
  expect(mergeSavedBluetoothDevice(nameless, { id: "b", name: "Unknown" })).toHaveLength(2);
});

/**
 * The escape in the id shows that it comes back as it was given and is not decoded to a space.
 */
const LINK = buildManageBookingLink({ businessShortcode: "spa", bookingId: "B%201" });

// A booking needs the bar unescaped, and whatever follows a second bar is dropped. A scheme in
// capitals makes the code plain text.
test.each([
  [`${LINK}|more&x=1`, "booking", "B%201"],
  [LINK.replace("|", "%7C"), "url", undefined],
  ["https://other.example/manage?bookingId=spa|B1", "url", undefined],
  ["HTTPS://other.example", "text", undefined],
  ["javascript:alert(1)", "text", undefined],
])("the code %s is a %s", (text, type, bookingId) => {
  const result = parseQrScanResult(text);
  expect([result.type, result.parsedData?.bookingId]).toEqual([type, bookingId]);
});
