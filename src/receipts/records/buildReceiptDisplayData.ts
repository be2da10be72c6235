// The content of one receipt, flat and fully formatted. Its texts are English in every interface language.
import { ITEM_PURPOSE, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Address } from "../../../contracts/records/Address.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { formatTimestamp } from "../../core/time/timeTexts.ts";
import { DEFAULT_RECEIPT_HEADER, RECEIPT_DATE_FORMAT } from "../../core/values/receiptValues.ts";
import { formatPaymentId } from "../../payments/records/paymentTexts.ts";
import { buildReceiptMembership } from "./buildReceiptMembership.ts";
import { formatReceiptCurrency, type ReceiptOutputFormat } from "./formatReceiptCurrency.ts";
import type { ReceiptContext } from "./ReceiptProps.ts";
import { readReceiptBill } from "./readReceiptBill.ts";
import { toReceiptName } from "./receiptNames.ts";
import { DEFAULT_THANK_YOU_MESSAGE } from "./receiptSettings.ts";
import { sanitizeThermalText } from "./sanitizeThermalText.ts";

/**
 * Both types follow from what the builders return, so a field changed there changes for their
 * users as well.
 */
export type ReceiptDisplayData = ReturnType<typeof buildReceiptDisplayData>;
export type ReceiptItemLine = ReturnType<typeof buildItemLine>;

/**
 * Bound to one currency and one output format. An undefined amount gives an empty text, not a
 * zero.
 */
type Money = (amount: number | undefined) => string;

/**
 * Partial, since a stored setting may name a format that is not listed; the lookup then gives
 * undefined and leaves the choice to `formatTimestamp`.
 */
export const RECEIPT_DATE_FORMATS: Partial<Record<string, DATE_FORMAT>> = {
  [RECEIPT_DATE_FORMAT.ISO]: DATE_FORMAT.LEGACY_DATE,
  [RECEIPT_DATE_FORMAT.DMY]: DATE_FORMAT.DMY_DATE,
  [RECEIPT_DATE_FORMAT.FRIENDLY]: DATE_FORMAT.FRIENDLY_DATE_SHORT,
};

/**
 * Settles currency and output format once, then hands the same `money` to the items, the bill and
 * the membership part, so that amounts read alike throughout the receipt.
 */
export function buildReceiptDisplayData(
  input: ReceiptContext & { payment: Payment; outputFormat?: ReceiptOutputFormat },
) {
  const { payment, business, branch, timeZone, posSettings: settings = {}, outputFormat = "html" } = input;
  // The payment's own currency wins over that of the business. If both are missing,
  // `formatReceiptCurrency` takes MYR.
  const currency = payment.currency || business?.currency;
  const money: Money = (amount) => formatReceiptCurrency(amount, currency, outputFormat);
  const clean = (text: string) => (outputFormat === "thermal" ? sanitizeThermalText(text) : text);
  // Gives undefined when the text is empty or switched off. For "html" the result is markup with
  // the text escaped; for "thermal" it is cleaned for the printer; for "text" it stays as written.
  const passage = (text: string | undefined, isShown: boolean | undefined) => {
    if (!text || !isShown) return undefined;
    return outputFormat === "html" ? toMarkup(text) : clean(text);
  };
  const { registrationId, sstId } = business?.regulatory?.malaysia ?? {};
  // Kept in a variable because `showMembershipData` depends on it: where the customer's name is
  // hidden or unknown, the membership part is left out as well.
  const customerPart = buildCustomerPart(input, payment);
  // The `show` fields turn settings into plain booleans, so an unset switch counts as off. A
  // payment's own `displayNote`, even when false, overrides the general setting for notes.
  return {
    ...buildReceiptHeaderData(payment, timeZone, settings),
    currency,
    businessName: clean(business?.name ?? "Business Name"),
    businessFormattedAddress: clean(formatReceiptAddress(business?.contacts?.address)),
    /** For strips of paper, where there is room for one. */
    stripPhoneNo: settings.showBusinessPhoneNo
      ? business?.contacts?.phoneNo || branch?.contacts?.phoneNo
      : undefined,
    businessEmail: business?.contacts?.email,
    businessWebsiteUrl: business?.website,
    businessFormattedRegistrationNo: registrationId ? `(${registrationId})` : undefined,
    businessFormattedTaxNo: sstId ? `SST: ${sstId}` : undefined,
    branchName: branch?.name ?? "Branch",
    branchFormattedAddress: formatReceiptAddress(branch?.contacts?.address),
    branchPhoneNo: branch?.contacts?.phoneNo,
    ...customerPart,
    items: (payment.items ?? []).map((item) => buildItemLine(item, money)),
    bill: readReceiptBill(payment, settings, money),
    ...buildReceiptMembership(payment, input, money),
    formattedNotes: passage(payment.note, payment.displayNote ?? settings.showNote),
    formattedTermsNConditions: passage(payment.termsNConditions, settings.showTermsAndConditions),
    thankYouMessage: clean(settings.thankYouMessage || DEFAULT_THANK_YOU_MESSAGE),
    isVoid: payment.status === PAYMENT_STATUS.CANCELLED,
    customerSignature: payment.customerSignature,
    showCustomerName: Boolean(settings.showCustomerName),
    showCustomerPhoneNo: Boolean(settings.showCustomerPhoneNo),
    showServingMembers: Boolean(settings.showServingMember),
    showCustomerBalance: Boolean(settings.showCustomerBalance),
    showBusinessRegistration: Boolean(settings.showSSM),
    showBusinessPhone: Boolean(settings.showBusinessPhoneNo),
    showBusinessWebsiteUrl: Boolean(settings.showBusinessWebsiteUrl),
    showTaxNumber: Boolean(settings.showSST),
    isDetailedReceipt: Boolean(settings.detailedReceipt),
    showMembershipData: Boolean(customerPart.customerName),
  };
}

/**
 * Works without settings too: the date then takes the ISO entry and the number gets the default
 * header.
 */
export function buildReceiptHeaderData(payment: Payment, timeZone?: string, posSettings?: PosSettings) {
  const dateFormat = RECEIPT_DATE_FORMATS[posSettings?.receiptDateFormat ?? RECEIPT_DATE_FORMAT.ISO];
  // Nameless members are dropped before joining, so Mei, a nameless one and Hafiz give "Mei,
  // Hafiz". Without a member list the text is undefined; with nameless members alone it is empty.
  return {
    formattedPaymentId: payment.paymentId ? formatPaymentId(payment.paymentId) : "",
    version: payment.version ?? 1,
    status: payment.status ?? "UNKNOWN",
    formattedCreatedDate: formatPaymentTime(payment, timeZone, dateFormat),
    formattedCreatedTime: formatPaymentTime(payment, timeZone, DATE_FORMAT.TABLE_TIME),
    referenceNumber: posSettings?.customReceiptHeader ?? DEFAULT_RECEIPT_HEADER,
    voidDisplayText: payment.status === PAYMENT_STATUS.CANCELLED ? "V O I D" : undefined,
    formattedServedBy: payment.members
      ?.map(({ name }) => name)
      .filter(Boolean)
      .join(", "),
  };
}

/**
 * A time that is missing, zero, negative or not finite prints as "-", which keeps a receipt from
 * showing a date around 1970.
 */
export const formatPaymentTime = (
  { createdAt = 0 }: Payment,
  timeZone = DEFAULT_TIME_ZONE,
  format?: DATE_FORMAT,
) =>
  Number.isFinite(createdAt) && createdAt > 0
    ? formatTimestamp({ timestamp: createdAt, timeZone, format })
    : "-";

/**
 * Postal code and city form one part, joined by a space; the other parts are set off by commas.
 * Missing parts leave no stray separator, and a missing address gives an empty text.
 */
export function formatReceiptAddress(address: Address | null | undefined): string {
  const { address1, address2, postalCode, city, province, country } = address ?? {};
  const place = [postalCode, city].filter(Boolean).join(" ");
  return [address1, address2, place, province, country].filter(Boolean).join(", ");
}

function buildCustomerPart({ customer, posSettings }: ReceiptContext, payment: Payment) {
  // The stored customer comes first. Without one, the payment stands in if it carries a name,
  // since it has the same contact fields; otherwise there is no person and the fields stay empty.
  const person = customer ?? (payment.customerName ? payment : undefined);
  // An unset switch counts as on here.
  const showsName = person && (posSettings?.showCustomerName ?? true);
  // A stored customer without a name borrows the payment's, and "Customer" is the last resort. A
  // guest is a person known from the payment alone.
  return {
    customerName: showsName ? person.customerName || payment.customerName || "Customer" : undefined,
    customerEmail: person?.customerEmail,
    customerPhoneNo: person?.customerPhoneNo ?? undefined,
    isGuestCustomer: person && !customer,
  };
}

/**
 * An item redeemed with points shows points in place of money: 2 at 100 each give "200pts". A
 * missing quantity counts as 0 there, but as 1 beside an amount of money.
 */
function buildItemLine(item: PaymentItem, money: Money) {
  const { name, quantity, rewardPtsRedemptedPerItem = 0, discounts, variantName, staffName, notes } = item;
  // A percentage reads as "(VIP -10%)", with "Discount" where the name is missing. Other discounts
  // show the amount alone, as "(-RM 5.00)". An empty list becomes undefined.
  return {
    itemName: toReceiptName(name, "Unnamed Item"),
    formattedQuantityAndAmount:
      item.purposeId === ITEM_PURPOSE.REWARD_PTS_REDEEM
        ? `${rewardPtsRedemptedPerItem * (quantity ?? 0)}pts`
        : `${quantity ?? 1}   ${money(item.totalExcludingTax)}`,
    variantName,
    discounts: discounts?.length
      ? discounts.map(({ discountType, discountName, discountRate = 0, discountAmount = 0 }) => ({
          formattedDisplay:
            discountType === "percentage"
              ? `(${toReceiptName(discountName, "Discount")} -${discountRate}%)`
              : `(-${money(discountAmount)})`,
        }))
      : undefined,
    staffName,
    notes,
  };
}

/**
 * The signs must be escaped before the line breaks are replaced; the other way round, the break
 * tags would be escaped too and appear as text.
 */
const toMarkup = (text: string) =>
  text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`).replace(/\r?\n/g, "<br>");
