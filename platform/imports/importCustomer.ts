/*
 * Turns one row into a customer through the same uploadCustomer that the customers module offers.
 * Phone number, birthday and gender are put into the form it expects first, while balance, credit
 * and points are passed on as the text of the file. A blank cell stays "", and a phone number or
 * gender that is written but not understood refuses the row.
 */
import { TAG_PURPOSE } from "../../contracts/customers.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import { requireCustomers } from "../customers/customerRights.ts";
import {
  GENDERS,
  listKnownCustomers,
  readPhoneNumber,
  uploadCustomer,
} from "../customers/uploadCustomers.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { type ImportDesk, type ReadValue, remember } from "./ImportDesk.ts";
import { readTags, readText } from "./readValues.ts";

export type CustomerField =
  | ("reference" | "name" | "email" | "phoneNumber" | "birthday" | "gender")
  | ("balance" | "credit" | "rewardPts" | "tags");

export function importCustomer(desk: ImportDesk, read: ReadValue<CustomerField>): void {
  const { store, businessId, caller, now } = desk;
  const { userId } = requireCustomers(caller, businessId, PERMISSION_LEVEL.EDIT);
  const name = readText(read("name"), "name");
  const row = {
    name,
    phoneNumber: readPhone(desk, read("phoneNumber")),
    email: read("email"),
    birthday: toDayFirst(read("birthday")),
    gender: readGender(read("gender")),
    balance: read("balance"),
    credit: read("credit"),
    rewardPts: read("rewardPts"),
  };
  uploadCustomer({ store, businessId, userId, now: now() }, row, {
    known: remember(desk, "known customers", () => listKnownCustomers(desk)),
    reference: read("reference"),
    // Handed over as a function because reading the tags also makes the missing ones, which must
    // not happen for a row that is refused.
    readTags: () => readTags(desk, read("tags"), TAG_PURPOSE.CUSTOMERS).map(({ tagId }) => tagId),
  });
}

function readPhone({ store, businessId }: ImportDesk, text: string): string {
  // The business is passed along because a number without a country code can only be read by where
  // the business is.
  const number = readPhoneNumber(text, shelfOf(store, "businesses").get(businessId, businessId));
  if (number || text === "") return number ?? "";
  throw new Refusal(400, `The phone number "${text}" cannot be read`);
}

function readGender(text: string): string {
  // The spelling of the list is what gets stored, so "male" and "Male" end up alike.
  const gender = GENDERS.find((known) => known?.toLowerCase() === text.toLowerCase());
  if (gender || text === "") return gender ?? "";
  throw new Refusal(400, `The gender "${text}" is not known`);
}

/** Some systems write "1990-05-21". */
const toDayFirst = (text: string) => text.replace(/^(\d{4})-(\d\d)-(\d\d)$/, "$3/$2/$1");
