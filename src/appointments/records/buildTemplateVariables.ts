/*
 * Turns the records around a booking or a payment into one flat set of values for a message
 * template. Each record that is given adds its own group of keys, and one that is missing adds
 * none. The describe functions receive the whole sources object and pass it to the small writers
 * at the end, which take the time zone and the masking flag from it. The groups of customer and
 * payment share some keys, so the order in which they are merged decides which value stays.
 */
import type { TFunction } from "i18next";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { PaymentMethodEntry } from "../../../contracts/records/PosSettings.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { addUpReceipt } from "../../../rules/addUpReceipt.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { formatMoney } from "../../core/money/formatMoney.ts";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { formatTimestamp } from "../../core/time/timeTexts.ts";
import { maskEmail, maskPhone } from "../../customers/records/contactMasks.ts";
import { addUpCredit } from "../../customers/records/redeemables/addUpCredit.ts";
import { isRedeemableInactive } from "../../customers/records/redeemables/redeemableValidity.ts";
import { namePaymentMethod } from "../../payments/records/namePaymentMethod.ts";
import { toReceiptName } from "../../receipts/records/receiptNames.ts";
import { formatAddressLine } from "../../shell/share/formatAddressLine.ts";
import type { TemplateValues } from "./templateVariables.ts";

export interface TemplateSources {
  /**
   * Described only when the business is there too, since the link to the booking needs its
   * shortcode.
   */
  booking?: Booking | null | undefined;
  branch?: Branch | null | undefined;
  /**
   * Its currency is used for the customer's amounts, and for a receipt that names none itself.
   */
  business?: Business | null | undefined;
  customer?: Partial<Customer> | null | undefined;
  payment?: Payment | null | undefined;
  /** The business's. */
  paymentMethods?: readonly PaymentMethodEntry[] | undefined;
  /**
   * DEFAULT_TIME_ZONE stands in when this is undefined. It sets the printed dates and also decides
   * which credits count as active.
   */
  timeZone?: string | undefined;
  /** The member who writes may not see customers' numbers and e-mails. */
  hidesContacts?: boolean;
  /**
   * Null is an expected answer; the booking's own cart then supplies the name.
   */
  getServiceById: (serviceId: string) => Service | null;
  t: TFunction;
}

/**
 * The sources with the named records certain to be there. The && checks in buildTemplateVariables
 * narrow a record, and putting it back beside the spread sources satisfies this type. For two keys
 * the Record part allows either type under both, and the intersection with TemplateSources narrows
 * each to its own.
 */
type Known<Source extends keyof TemplateSources> = TemplateSources &
  Record<Source, NonNullable<TemplateSources[Source]>>;

/** Templates are written in one language, so dates and codes are English whatever the dashboard speaks. */
export function buildTemplateVariables(sources: TemplateSources): TemplateValues {
  const { booking, branch, business, customer, payment } = sources;
  // Spreading null, undefined or false adds no keys, so a missing record needs no branch of its
  // own. The payment has to stay last: its customer_balance, customer_reward_pts and
  // customer_active_package replace those from describeCustomer.
  return {
    ...(business && {
      business_name: business.name,
      business_phone: business.contacts?.phoneNo || branch?.contacts?.phoneNo,
    }),
    ...(branch && {
      branch_name: branch.name,
      branch_phone: branch.contacts?.phoneNo,
      branch_address: formatAddressLine(branch.contacts?.address),
    }),
    ...(booking && business && describeBooking({ ...sources, booking, business })),
    ...(customer && describeCustomer({ ...sources, customer })),
    ...(payment && describePayment({ ...sources, payment })),
  };
}

/** Where the customer can look after the booking. */
export const buildTemplateManageBookingLink = ({ bookingId }: Booking, { shortcode }: Business): string =>
  `${SETTINGS.messageBookingSite}/manage?bookingId=${shortcode}%7C${bookingId}`;

/**
 * Of several customers only the first is described. Without customers the guest's fields are
 * undefined, while missing staff or services give an empty text.
 */
function describeBooking(sources: Known<"booking" | "business">): TemplateValues {
  const { booking, business, getServiceById, t } = sources;
  const { startTime, endTime, cart, staffs = [], customers: [guest] = [] } = booking;
  // The booking still names a service that was deleted since.
  const nameService = (serviceId: string) =>
    getServiceById(serviceId)?.name || cart?.items?.find(({ id }) => id === serviceId)?.label;
  // Services follow the order of the cart's ids, and repeats stay: ids a, b, a, where a is "Cut"
  // and b has no name anywhere, give "Cut, Cut".
  return {
    booking_link: buildTemplateManageBookingLink(booking, business),
    booking_date: writeTime(sources, startTime, DATE_FORMAT.FRIENDLY_DATE),
    booking_start_time: writeTime(sources, startTime, DATE_FORMAT.FRIENDLY_TIME),
    booking_end_time: writeTime(sources, endTime, DATE_FORMAT.FRIENDLY_TIME),
    booked_services: joinNames(cart?.itemIds?.map(nameService) ?? []),
    booking_note: booking.note,
    booking_status: writeCode(t, booking.status),
    booking_staff: staffs.map(({ name }) => name).join(", "),
    booking_customer_name: guest?.name,
    booking_customer_email: writeContact(sources, guest?.email, maskEmail),
    booking_customer_phone: writeContact(sources, guest?.phoneNo || guest?.phone, maskPhone),
  };
}

/**
 * Copes with a customer of whom only some fields are known: points and credit stay undefined where
 * nothing is known, so that they are not mistaken for a real zero.
 */
function describeCustomer(sources: Known<"customer">): TemplateValues {
  const { customer, business, timeZone = DEFAULT_TIME_ZONE } = sources;
  const { birthday, balance, rewardPts, credits = [] } = customer;
  // The spread follows the default id, so a customer's own id wins. The default is there because a
  // partial customer may have none.
  const credit = addUpCredit({ customerId: "", ...customer }, timeZone);
  // A stored credit of 0 counts as known and is written as an amount; with neither that field nor
  // a credit package the value is left out.
  const isCreditKnown = customer.credit !== undefined || credit.packages.length > 0;
  const packages = credits.filter((owned) => !isRedeemableInactive(owned, timeZone));
  return {
    customer_name: customer.customerName,
    customer_email: writeContact(sources, customer.customerEmail, maskEmail),
    customer_phone: writeContact(sources, customer.customerPhoneNo ?? undefined, maskPhone),
    customer_birthday: writeTime(sources, birthday, DATE_FORMAT.FRIENDLY_DATE),
    customer_birthday_month: writeTime(sources, birthday, DATE_FORMAT.JUST_MONTH),
    customer_balance: formatMoney(balance, business?.currency),
    // A booking knows its customer's name, but not what they own.
    customer_reward_pts: rewardPts === undefined ? undefined : String(rewardPts),
    customer_credit: isCreditKnown ? formatMoney(credit.total, business?.currency) : undefined,
    customer_active_package: joinNames(packages.map(({ packageName }) => packageName)) || undefined,
  };
}

/**
 * Names the active packages from the snapshot kept on the payment, not from the customer's
 * credits. Balance and points still come from the customer record.
 */
function describePayment(sources: Known<"payment">): TemplateValues {
  const { payment, customer, business, paymentMethods, t } = sources;
  const { createdAt, items = [], payments = [], customerMembershipSnapshot } = payment;
  // Stays undefined without a snapshot, whereas a snapshot with an empty list becomes an empty
  // text.
  const packages = customerMembershipSnapshot?.activePackages;
  return {
    receipt_date: writeTime(sources, createdAt, DATE_FORMAT.FRIENDLY_DATE),
    receipt_time: writeTime(sources, createdAt, DATE_FORMAT.FRIENDLY_TIME),
    receipt_items: items.map(({ name }) => toReceiptName(name, "Unnamed Item")).join(", "),
    receipt_total: formatMoney(addUpReceipt(payment).grandTotal, payment.currency || business?.currency),
    receipt_payment_method: payments
      .map((line) => namePaymentMethod(line, paymentMethods, (key) => writeCode(t, key)))
      .join(", "),
    receipt_payment_status: writeCode(t, payment.status),
    customer_balance: formatMoney(customer?.balance, business?.currency),
    customer_reward_pts: String(customer?.rewardPts ?? 0),
    customer_active_package: packages && joinNames(packages.map(({ packageName }) => packageName)),
  };
}

/**
 * An empty or undefined contact is returned as it is, so the mask functions only ever receive a
 * text with content.
 */
const writeContact = (
  { hidesContacts }: TemplateSources,
  contact: string | undefined,
  mask: typeof maskPhone,
) => (hidesContacts && contact ? mask(contact) : contact);

/**
 * Drops undefined and empty names before joining, so no stray commas appear: "Cut", undefined,
 * "Colour" becomes "Cut, Colour".
 */
const joinNames = (names: readonly (string | undefined)[]): string => names.filter(Boolean).join(", ");

/**
 * A missing timestamp goes to formatTimestamp as 0, so that function decides how a missing time
 * reads.
 */
const writeTime = (
  { timeZone = DEFAULT_TIME_ZONE }: TemplateSources,
  timestamp: number | null | undefined,
  format: DATE_FORMAT,
): string => formatTimestamp({ timestamp: timestamp ?? 0, timeZone, format });

/**
 * An empty code skips the lookup. Both separators are off because i18next would otherwise split a
 * key at its colons and dots, and codes and names are looked up whole.
 */
const writeCode = (t: TFunction, code = ""): string =>
  code && t(code, { lng: LANGUAGE.EN, nsSeparator: false, keySeparator: false });
