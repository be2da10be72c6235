// Customers out of a file or an address book, where everything is text.
import { CalendarDate } from "@internationalized/date";
import { type CountryCode, parsePhoneNumberFromString } from "libphonenumber-js/min";
import type { Business } from "../../contracts/records/Business.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerUploadRow } from "../../contracts/services/CatalogueService.ts";
import { ALREADY_THERE, alreadyThere, joinMarks, requireNew } from "../imports/alreadyThere.ts";
import { toPlainAmount } from "../money.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { readCurrency } from "./recordHistory.ts";
import { createCustomer, requireName, saveCustomer } from "./writeCustomer.ts";

/** A row that cannot be read fails alone. */
export function uploadCustomers(desk: CustomerDesk, rows: CustomerUploadRow[]) {
  const summary = { successful: 0, failed: 0, existing: 0 };
  const known = listKnownCustomers(desk);
  for (const row of rows) {
    try {
      uploadCustomer(desk, row, { known });
      summary.successful += 1;
    } catch (failure) {
      if (!(failure instanceof Refusal)) throw failure;
      summary[failure.code === ALREADY_THERE ? "existing" : "failed"] += 1;
    }
  }
  return { summary };
}

/** Those with whom the rows are compared. */
interface KnownCustomers {
  marks: Set<string>;
  byReference: Map<string, Customer[]>;
}

export function listKnownCustomers({
  store,
  businessId,
}: Pick<CustomerDesk, "store" | "businessId">): KnownCustomers {
  const customers = shelfOf(store, "customers").list(businessId);
  return { marks: new Set(customers.map(markCustomer)), byReference: Map.groupBy(customers, markReference) };
}

const markReference = ({ reference, customerName }: Customer) => joinMarks(reference, customerName);

/**
 * Only a phone number tells somebody for certain. Without one, two who share a name and all that is known of them are
 * the same, and if nothing is known, what they hold has to agree, too: it would be lost with the second of them.
 */
function markCustomer(customer: Customer): string {
  const { customerPhoneNo, customerName, customerEmail, birthday, reference } = customer;
  if (customerPhoneNo) return customerPhoneNo;
  const { balance = 0, credit = 0, rewardPts = 0 } = customer;
  const held = customerEmail || birthday || reference ? [] : [balance, credit, rewardPts];
  return joinMarks(customerName, customerEmail, birthday, reference, ...held);
}

interface UploadOptions {
  known: KnownCustomers;
  reference?: string;
  /** Asked only for a row that becomes a customer, since it may make tags. */
  readTags?: () => string[];
}

export function uploadCustomer(
  desk: CustomerDesk,
  row: CustomerUploadRow,
  { known, reference, readTags }: UploadOptions,
): Customer {
  const { balance = "", credit = "", rewardPts } = row;
  const currency = readCurrency(desk);
  const read = { ...readRow(desk, row), reference };
  const held = {
    balance: readNumber(toPlainAmount(balance, currency)),
    credit: readNumber(toPlainAmount(credit, currency)),
    rewardPts: readNumber(rewardPts),
  };
  requireName(read);
  const { customerPhoneNo, customerName } = read;
  const who = customerPhoneNo ? `A customer with the phone number ${customerPhoneNo}` : `"${customerName}"`;
  const sharers = known.byReference.get(markReference(read)) ?? [];
  // Her number may have been added or corrected since; father and son may share a reference and a name.
  const isSame = ({ birthday }: Customer) => !birthday || !read.birthday || birthday === read.birthday;
  if (reference && sharers.some(isSame)) throw alreadyThere(`"${customerName}"`);
  requireNew(known.marks, markCustomer({ ...read, ...held }), who);
  known.byReference.set(markReference(read), [...sharers, read]);
  return saveCustomer(desk, { ...createCustomer(desk, { ...read, tags: readTags?.() }), ...held });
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

/**
 * As E.164. Numbers without a country belong to that of the business, unless they are only valid as foreign ones that
 * have lost their plus. The phone field (`phoneNumbers.ts`) reads alike what it accepts.
 */
export function readPhoneNumber(text: string, business: Business | undefined): string | undefined {
  // Spreadsheets write a number with decimals.
  const digits = text.trim().replace(/^(\d+)\.00?$/, "$1");
  const home = parsePhoneNumberFromString(digits, (business?.country ?? "MY") as CountryCode);
  if (!home || home.isValid()) return home?.number;
  const abroad = parsePhoneNumberFromString(`+${digits}`);
  return abroad?.isValid() && abroad.number.length > 10 ? abroad.number : home.number;
}

function readDay(text: string, timeZone: string): number {
  const [, day, month, year] = (/^(\d\d?)\/(\d\d?)\/(\d{4})$/.exec(text) ?? []).map(Number);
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
