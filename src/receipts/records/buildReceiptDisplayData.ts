// The content of one receipt, flat and fully formatted. Its texts are English in every interface language.
import { ITEM_PURPOSE, PAYMENT_METHOD, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Address } from "../../../contracts/records/Address.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { formatTimestamp } from "../../core/time/timeTexts.ts";
import { isNullishNaNOrZero } from "../../core/values/numbers.ts";
import { DEFAULT_RECEIPT_HEADER, RECEIPT_DATE_FORMAT } from "../../core/values/receiptValues.ts";
import { formatPaymentId } from "../../payments/records/paymentTexts.ts";
import { buildReceiptMembership } from "./buildReceiptMembership.ts";
import { formatReceiptCurrency, type ReceiptOutputFormat } from "./formatReceiptCurrency.ts";
import type { ReceiptContext } from "./ReceiptProps.ts";
import { namePaymentLine, namePaymentMode, toReceiptName } from "./receiptNames.ts";
import { DEFAULT_THANK_YOU_MESSAGE } from "./receiptSettings.ts";
import { sanitizeThermalText } from "./sanitizeThermalText.ts";

export type ReceiptDisplayData = ReturnType<typeof buildReceiptDisplayData>;
export type ReceiptItemLine = ReturnType<typeof buildItemLine>;

export interface ReceiptBillWideLine {
  name: string;
  /** Empty for a fixed amount. */
  rate: string;
  /** What stands before the amount in `formattedDisplay`. */
  label: string;
  formattedAmount: string;
  formattedDisplay: string;
}

export interface ReceiptPaymentLine {
  paymentName: string;
  formattedAmount: string;
}

type Money = (amount: number | undefined) => string;

/** From this version on, reward points count as a discount and not as a way to pay. */
const POINTS_AS_DISCOUNT_VERSION = 3;

export const RECEIPT_DATE_FORMATS: Partial<Record<string, DATE_FORMAT>> = {
  [RECEIPT_DATE_FORMAT.ISO]: DATE_FORMAT.LEGACY_DATE,
  [RECEIPT_DATE_FORMAT.DMY]: DATE_FORMAT.DMY_DATE,
  [RECEIPT_DATE_FORMAT.FRIENDLY]: DATE_FORMAT.FRIENDLY_DATE_SHORT,
};

export function buildReceiptDisplayData(
  input: ReceiptContext & { payment: Payment; outputFormat?: ReceiptOutputFormat },
) {
  const { payment, business, branch, timeZone, posSettings: settings = {}, outputFormat = "html" } = input;
  const money: Money = (amount) =>
    formatReceiptCurrency(amount, business?.currency || payment.currency, outputFormat);
  const clean = (text: string) => (outputFormat === "thermal" ? sanitizeThermalText(text) : text);
  const passage = (text: string | undefined, isShown: boolean | undefined) => {
    if (!text || !isShown) return undefined;
    return outputFormat === "html" ? toMarkup(text) : clean(text);
  };
  const { registrationId, sstId } = business?.regulatory?.malaysia ?? {};
  const customerPart = buildCustomerPart(input, payment);
  return {
    ...buildReceiptHeaderData(payment, timeZone, settings),
    businessName: clean(business?.name ?? "Business Name"),
    businessFormattedAddress: clean(formatReceiptAddress(business?.contacts?.address)),
    businessPhoneNo: business?.contacts?.phoneNo,
    businessEmail: business?.contacts?.email,
    businessWebsiteUrl: business?.website,
    businessFormattedRegistrationNo: registrationId ? `(${registrationId})` : undefined,
    businessFormattedTaxNo: sstId ? `SST: ${sstId}` : undefined,
    branchName: branch?.name ?? "Branch",
    branchFormattedAddress: formatReceiptAddress(branch?.contacts?.address),
    branchPhoneNo: branch?.contacts?.phoneNo,
    ...customerPart,
    items: (payment.items ?? []).map((item) => buildItemLine(item, money)),
    ...buildAmounts(payment, settings, money),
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

export function buildReceiptHeaderData(payment: Payment, timeZone?: string, posSettings?: PosSettings) {
  const dateFormat = RECEIPT_DATE_FORMATS[posSettings?.receiptDateFormat ?? RECEIPT_DATE_FORMAT.ISO];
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

export const formatPaymentTime = (
  { createdAt = 0 }: Payment,
  timeZone = DEFAULT_TIME_ZONE,
  format?: DATE_FORMAT,
) =>
  Number.isFinite(createdAt) && createdAt > 0
    ? formatTimestamp({ timestamp: createdAt, timeZone, format })
    : "-";

export function formatReceiptAddress(address: Address | null | undefined): string {
  const { address1, address2, postalCode, city, province, country } = address ?? {};
  const place = [postalCode, city].filter(Boolean).join(" ");
  return [address1, address2, place, province, country].filter(Boolean).join(", ");
}

function buildCustomerPart({ customer, posSettings }: ReceiptContext, payment: Payment) {
  const person = customer ?? (payment.customerName ? payment : undefined);
  const showsName = person && (posSettings?.showCustomerName ?? true);
  return {
    customerName: showsName ? person.customerName || payment.customerName || "Customer" : undefined,
    customerEmail: person?.customerEmail,
    customerPhoneNo: person?.customerPhoneNo ?? undefined,
    isGuestCustomer: person && !customer,
  };
}

function buildItemLine(item: PaymentItem, money: Money) {
  const { name, quantity, rewardPtsRedemptedPerItem = 0, discounts, variantName, staffName, notes } = item;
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

function buildAmounts(payment: Payment, settings: PosSettings, money: Money) {
  const { totalNetAmount, totalIncludingTax, rounding, totalPreviousPaidAmount } = payment;
  const lines = payment.payments ?? [];
  const countsPoints = (payment.version ?? 1) >= POINTS_AS_DISCOUNT_VERSION;
  const pointLines = lines.filter(
    (line) => countsPoints && line?.paymentMethod === PAYMENT_METHOD.REWARD_PTS,
  );
  const points = pointLines.reduce((sum, { total }) => sum + (total ?? 0), 0);
  const total = (totalIncludingTax ?? 0) - points;
  // An older record leaves blank what it lacks.
  const lacking = countsPoints ? 0 : undefined;
  const cash = lines.find((line) => typeof line?.cashTendered === "number" && (line.cashChange ?? 0) > 0);
  return {
    ...buildBillWideLines(payment, points, money),
    formattedSubtotal: money(totalNetAmount ?? lacking),
    formattedTotalAfterTax: money(countsPoints ? total : totalIncludingTax),
    formattedRounding: money(rounding ?? lacking),
    formattedGrandTotal: money(total + (rounding ?? 0)),
    formattedPreviousPayments: totalPreviousPaidAmount ? money(totalPreviousPaidAmount) : undefined,
    paymentMode: namePaymentMode(payment, settings) || "CASH",
    isMixedPayment: payment.paymentMode === "MIXED",
    paymentMethods: lines
      .filter((line) => typeof line?.total === "number" && !pointLines.includes(line))
      .map(
        (line): ReceiptPaymentLine => ({
          paymentName: namePaymentLine(line, settings) || "Payment",
          formattedAmount: money(line.total),
        }),
      ),
    formattedCashTendered: cash && money(cash.cashTendered),
    formattedCashChange: cash && money(cash.cashChange),
  };
}

function buildBillWideLines(payment: Payment, points: number, money: Money) {
  const line = (
    name: string,
    rate: string,
    label: string,
    amount: number | undefined,
  ): ReceiptBillWideLine[] =>
    isNullishNaNOrZero(amount)
      ? []
      : [
          {
            name,
            rate,
            label,
            formattedAmount: money(amount),
            formattedDisplay: `${label}    ${money(amount)}`,
          },
        ];
  // A fixed amount may still carry a rate that was typed before it.
  const rated = (name: string, type?: string, rate?: number, amount?: number) =>
    rate && type !== "amount"
      ? line(name, toPercent(rate), `${name} (${toPercent(rate)})`, amount)
      : line(name, "", name, amount);
  return {
    billWideDiscounts: [
      ...(payment.billWideDiscounts ?? []).flatMap((one) =>
        rated(
          toReceiptName(one.discountName, "Discount"),
          one.discountType,
          one.discountRate,
          one.discountAmount,
        ),
      ),
      ...line("Reward Points", toPercent(100), "Reward Points", Math.max(points, 0)),
    ],
    billWideCharges: (payment.billWideCharges ?? []).flatMap((one) => {
      const name = one.chargeName || "Charge";
      const rate = one.chargeType === "percentage" ? toPercent(one.chargeRate) : "";
      return line(name, rate, rate ? `${name} @ ${rate}` : name, one.chargeAmount);
    }),
    billWideTaxes: (payment.billWideTaxes ?? []).flatMap((one) =>
      rated(toReceiptName(one.taxName, "Tax"), one.taxType, one.taxRate, one.taxAmount),
    ),
  };
}

const toPercent = (rate: number | undefined) => `${Number(rate ?? 0).toFixed(2)}%`;

const toMarkup = (text: string) =>
  text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`).replace(/\r?\n/g, "<br>");
