/*
 * Feeds readInvitation with variations of one complete invitation: the first table must be read
 * with its name intact, the second must give undefined.
 */
import { expect, test } from "vitest";
import { readInvitation } from "./readInvitation.ts";

const INVITATION = {
  email: "mei@salon.example",
  businessId: "seri-melati",
  userId: "u-1",
  firstName: "美芳 ?>~",
};

/**
 * With "latin1" the "ë" becomes the single byte 0xEB, which is not valid UTF-8 in this place, so
 * the reader has to take each byte as a character.
 */
const encode = (invitation: object, encoding: BufferEncoding = "utf-8") =>
  Buffer.from(JSON.stringify(invitation), encoding).toString("base64");

test.each([
  ["美芳 ?>~", encode(INVITATION)],
  ["美芳 ?>~", encode(INVITATION).replaceAll("+", " ").replaceAll("=", "")],
  ["Zoë", encode({ ...INVITATION, firstName: "Zoë" }, "latin1")],
  ["", encode({ ...INVITATION, firstName: null })],
])("the name %j arrives whole with %s", (firstName, data) => {
  // The sample has no last name, so this also shows that a missing field arrives as an empty text.
  expect(readInvitation(data)).toMatchObject({ email: "mei@salon.example", firstName, lastName: "" });
});

test.each([
  ["nothing", ""],
  ["no base64", "%%%"],
  ["a link that was cut off", encode(INVITATION).slice(0, -12)],
  ["no object", encode(["mei@salon.example"])],
  ["nobody's e-mail", encode({ ...INVITATION, email: " " })],
])("%s is no invitation", (_name, data) => expect(readInvitation(data)).toBeUndefined());
