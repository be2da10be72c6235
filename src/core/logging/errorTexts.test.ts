/*
 * Pins where a long text is cut and which JSON an error becomes, also when it is circular or
 * missing.
 */
import { expect, test } from "vitest";
import { serializeError } from "./serializeError.ts";
import { truncateText } from "./truncateText.ts";

test("a text is cut only beyond the limit", () => {
  expect(truncateText("x".repeat(500))).toBe("x".repeat(500));
  expect(truncateText("x".repeat(501))).toBe(`${"x".repeat(500)}...`);
});

test("an error keeps its message, stack and own fields", () => {
  const error = Object.assign(new Error("broken"), { code: 7 });
  expect(JSON.parse(serializeError(error))).toEqual({ message: "broken", stack: error.stack, code: 7 });
  // The error leads back to itself through its request, so the full JSON cannot be made and the
  // message must survive without it.
  const circular = Object.assign(new Error("circular"), { request: {} });
  circular.request = { failure: circular };
  expect(JSON.parse(serializeError(circular))).toMatchObject({ message: "circular" });
  expect(serializeError(null)).toBe('{"error":"The error object is null or undefined"}');
});
