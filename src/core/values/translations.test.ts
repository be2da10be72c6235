/*
 * Checks which language's text is picked for a reader and how the error message of a field is put
 * together. The first is a table of plain calls, while the second runs against a real i18next that
 * the test sets up itself.
 */
import i18next from "i18next";
import { expect, test } from "vitest";
import { resolveLocalizedText } from "./resolveLocalizedText.ts";
import { translateFieldError } from "./translateFieldError.ts";

test.each([
  [{ zh_CN: "A", en: "B" }, "zh-CN", undefined, "A"],
  [{ zh: "C" }, "zh-CN", undefined, "C"],
  [{ "zh-CN": "", en: "B" }, "zh-CN", undefined, "B"],
  [{ en: "B", ms: "E" }, "zh-CN", "ms-MY", "E"],
  [{ fr: "D" }, "ms-MY", undefined, "D"],
  [{}, "en", undefined, ""],
  [undefined, "en", "en", ""],
])("of the texts %j, one who reads %s (else %s) gets %j", (texts, locale, defaultLocale, expected) => {
  expect(resolveLocalizedText(texts, locale, defaultLocale)).toBe(expected);
});

test("the message of a field names it as well as it can", async () => {
  const app = { Email: "E-mail", FieldInvalidValue: "Invalid {{field}} value" };
  await i18next.init({ lng: "en", defaultNS: "app", resources: { en: { app } } });
  expect(translateFieldError("Email", "FieldInvalidValue")).toBe("Invalid E-mail value");
  // There is no text for Fax, so i18next hands back the key itself and the message still names the
  // field.
  expect(translateFieldError("Fax", "FieldInvalidValue")).toBe("Invalid Fax value");
  expect(translateFieldError("Email", "")).toBeUndefined();
});
