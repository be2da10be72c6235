import { expect, test } from "vitest";
import { isEmailAddress } from "./isEmailAddress.ts";

test.each([
  ["grace.o'neil+spa@mail.example", true],
  ["ใจดี@ตัวอย่าง.ที่", true],
  ["grace@mail.example,", false],
  ["grace@mail.example.", false],
  ["grace@mail", false],
  ["grace@mail.example;mei@mail.example", false],
])("mail can go to %s: %s", (text, expected) => {
  expect(isEmailAddress(text)).toBe(expected);
});
