// Customers out of a file or an address book, where everything is text.
import { CalendarDate } from "@internationalized/date";
import { type CountryCode, parsePhoneNumberFromString } from "libphonenumber-js/min";
import type { Business } from "../../contracts/records/Business.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerUploadRow } from "../../contracts/services/CatalogueService.ts";
import { toPlainAmount } from "../money.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { readCurrency } from "./recordHistory.ts";
import { createCustomer, saveCustomer } from "./writeCustomer.ts";

/** A row that cannot be read fails alone. */
export function uploadCustomers(desk: CustomerDesk, rows: CustomerUploadRow[]) {
  const summary = { successful: 0, failed: 0, existing: 0 };
  const taken = listPhoneNumbers(desk);
  for (const row of rows) {
    try {
      uploadCustomer(desk, row, { taken });
      summary.successful += 1;
    } catch (failure) {
      if (!(failure instanceof Refusal)) throw failure;
      summary[failure.status === 409 ? "existing" : "failed"] += 1;
    }
  }
  return { summary };
}

/** Those of the customers who are there. Uploads add theirs, so that a row further down is compared with them, too. */
export const listPhoneNumbers = ({ store, businessId }: Pick<CustomerDesk, "store" | "businessId">) =>
  new Set(
    shelfOf(store, "customers")
      .list(businessId)
      .flatMap(({ customerPhoneNo }) => customerPhoneNo || []),
  );

interface UploadOptions {
  taken: ReturnType<typeof listPhoneNumbers>;
  /** Tells what the row's texts do not say. It is asked only for a row that can be read. */
  more?: () => Partial<Customer>;
}

/** Refuses whoever is there already, whom only a phone number tells for certain. */
export function uploadCustomer(
  desk: CustomerDesk,
  row: CustomerUploadRow,
  { taken, more }: UploadOptions,
): Customer {
  const { balance = "", credit = "", rewardPts } = row;
  const read = readRow(desk, row);
  const { customerPhoneNo } = read;
  if (customerPhoneNo && taken.has(customerPhoneNo)) {
    throw new Refusal(409, `A customer with the phone number ${customerPhoneNo} is there already`);
  }
  const currency = readCurrency(desk);
  const stored = {
    balance: readNumber(toPlainAmount(balance, currency)),
    credit: readNumber(toPlainAmount(credit, currency)),
    rewardPts: readNumber(rewardPts),
  };
  const saved = saveCustomer(desk, { ...createCustomer(desk, { ...read, ...more?.() }), ...stored });
  if (customerPhoneNo) taken.add(customerPhoneNo);
  return saved;
}

export const GENDERS: readonly Customer["gender"][] = ["male", "female", "nonBinary", "preferNotToSay"];

function readRow({ store, businessId }: CustomerDesk, row: CustomerUploadRow): Customer {
  const business = shelfOf(store, "businesses").get(businessId, businessId);
  const { name, phoneNumber = "", email = "", birthday, gender } = row;
  return {
    customerId: "create",
    customerName: name,
    customerPhoneNo: readPhoneNumber(phoneNumber, business) ?? (phoneNumber || null),
    customerEmail: email,
    birthday: birthday ? readDay(birthday, timeZoneOf(store, businessId)) : null,
    gender: GENDERS.find((known) => known === gender),
  };
}

/** As E.164. Numbers without a country belong to that of the business. */
export const readPhoneNumber = (text: string, business: Business | undefined): string | undefined =>
  parsePhoneNumberFromString(text, (business?.country ?? "MY") as CountryCode)?.number;

function readDay(text: string, timeZone: string): number {
  const [, day, month, year] = (/^(\d\d)\/(\d\d)\/(\d{4})$/.exec(text) ?? []).map(Number);
  if (!day || !month || !year) throw new Refusal(400, "A birthday is written DD/MM/YYYY");
  const date = new CalendarDate(year, month, day);
  if (date.day !== day || date.month !== month) throw new Refusal(400, `There is no day ${text}`);
  return date.toDate(timeZone).getTime() / 1000;
}

function readNumber(text = "0"): number {
  const number = Number(text || 0);
  if (Number.isFinite(number)) return number;
  throw new Refusal(400, `${text} is no number`);
}
