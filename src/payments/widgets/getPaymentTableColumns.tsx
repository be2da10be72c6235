// The columns that every table of payments shares. Accountants' sheets rely on what the file holds, which here and
// there differs from the cell.

import type { TFunction } from "i18next";
import { PAYMENT_METHOD, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { getUserFullName } from "../../../rules/getMemberName.ts";
import { buildAppointmentDetailsLink } from "../../core/addresses/appointmentLinks.ts";
import { buildCustomerDetailsLink } from "../../core/addresses/customerLinks.ts";
import { buildPaymentDetailsLink } from "../../core/addresses/recordLinks.ts";
import { formatAmount, formatMoney, roundAmount } from "../../core/money/formatMoney.ts";
import type { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { formatTimestamp } from "../../core/time/timeTexts.ts";
import { sumOf } from "../../core/values/numbers.ts";
import { maskPhone } from "../../customers/records/contactMasks.ts";
import { Badge } from "../../design-system/badges/Badge.tsx";
import { LinkCell } from "../../design-system/collection/cells/LinkCell.tsx";
import { type ColumnSketch, describeColumns } from "../../design-system/collection/table/describeColumns.tsx";
import { computePaymentBreakdown, valueOfTopUp } from "../records/computePaymentBreakdown.ts";
import { type NamePaymentMethod, namePaymentMethods } from "../records/namePaymentMethod.ts";
import { PAYMENT_BADGES } from "../records/paymentBadges.ts";
import { formatPaymentId, translateItemName } from "../records/paymentTexts.ts";
import { getPaymentActualCreatedAt, getPaymentCreatedAt } from "../records/paymentValues.ts";

interface PaymentColumnsInput {
  timeZone: string;
  /** The business's; a payment's own counts before it. */
  currency: string;
  t: TFunction;
  nameMethod: NamePaymentMethod;
  /**
   * Counts as true when left out, so a caller must pass false to hold the commission back.
   */
  canViewCommissionValues?: boolean;
  /**
   * When left out, phone numbers are given in full.
   */
  hideContacts?: boolean;
  locale?: LANGUAGE;
}

type Sketch = ColumnSketch<Payment>;
type ReadNumber = (payment: Payment) => number | undefined;

/**
 * Each column is a sketch that `describeColumns` completes. `text` is what the cell shows, the
 * file holds and the table sorts by, unless `cell`, `exported` or `value` takes its place for that
 * use. An empty `text` comes out as "-" in both the cell and the file.
 */
export function getPaymentTableColumns(input: PaymentColumnsInput) {
  const { timeZone, currency, t, nameMethod, canViewCommissionValues = true, hideContacts, locale } = input;
  // An empty currency falls back to the business's just as a missing one does.
  const money = (payment: Payment, amount: number | undefined) =>
    formatMoney(amount, payment.currency || currency);
  // A payment without the time sorts as 0, before the dated ones in ascending order, while its
  // text is made from the missing time itself.
  const date = (read: ReadNumber) => ({
    size: 236,
    value: (payment: Payment) => read(payment) || 0,
    text: (payment: Payment) =>
      formatTimestamp({ timestamp: read(payment), timeZone, locale, format: DATE_FORMAT.FRIENDLY_DATE_TIME }),
  });
  // The cell names the currency and the file holds the bare amount: "$ 100.00" against "100.00".
  const total = (name: "totalSales" | "totalCollection") => {
    const value = (payment: Payment) => computePaymentBreakdown(payment)[name];
    return {
      id: name,
      size: name === "totalSales" ? 162 : 170,
      value,
      text: (payment: Payment) => money(payment, value(payment)),
      exported: (payment: Payment) => formatAmount(value(payment)),
    };
  };
  // Adds up what was paid by one method. Of lines of 20 from the balance and 80 by another method,
  // the balance column counts 20.
  const used = (method: PAYMENT_METHOD) => {
    const value = (payment: Payment) =>
      sumMoved(payment, payment.payments, (line) => (line.paymentMethod === method ? line.price_amount : 0));
    return {
      size: 160,
      value,
      // Zero is left empty, while `value` still sorts it as 0. Without an `exported`, the file
      // holds the currency too, unlike the totals.
      text: (payment: Payment) => (value(payment) ? money(payment, value(payment)) : ""),
    };
  };

  // Stands apart because it joins the list only for those who may see commission. Leaving the
  // whole column out keeps it from the cells, the file and the sorting alike.
  const commission: Sketch = {
    id: "totalCommission",
    header: t("TotalCommission"),
    icon: "commission",
    value: sumCommission,
    text: (payment) => (earnsOrLoses(payment) ? money(payment, sumCommission(payment)) : ""),
    exported: (payment) => (earnsOrLoses(payment) ? formatAmount(sumCommission(payment)) : ""),
  };
  return describeColumns<Payment>([
    {
      id: "paymentId",
      header: t("paymentId"),
      icon: "id",
      size: 140,
      text: ({ paymentId }) => formatPaymentId(paymentId),
      // Shows the same short form as `text`, but links with the full id.
      cell: ({ item: { paymentId: id } }) => (
        <LinkCell label={formatPaymentId(id)} href={buildPaymentDetailsLink({ id: id || "-" })} />
      ),
    },
    { id: "createdAt", header: t("PaymentDate"), icon: "time", ...date(getPaymentCreatedAt) },
    { id: "actualCreatedAt", header: t("CreatedAt"), icon: "time", ...date(getPaymentActualCreatedAt) },
    {
      id: "customerId",
      header: t("Customer"),
      icon: "customers",
      size: 200,
      text: ({ customerName }) => customerName,
      // Without a customer's id there is nothing to link to and the cell shows "-", though `text`
      // still gives a stored name to the file.
      cell: ({ item: { customerId, customerName } }) =>
        customerId ? (
          <LinkCell label={customerName || "-"} href={buildCustomerDetailsLink(customerId)} />
        ) : (
          "-"
        ),
    },
    { header: t("TotalSales"), icon: "balance", ...total("totalSales") },
    { header: t("TotalCollection"), icon: "balance", ...total("totalCollection") },
    { header: t("statusPayment"), exportHeader: t("status"), ...badge("status") },
    {
      id: "items",
      header: t("Items"),
      icon: "catalogue",
      size: 280,
      // Cell and file differ in the space after the comma, and the members below have it the other
      // way round. The tests pin both, so unifying them would change the file.
      text: (payment) => nameItems(payment).join(","),
      exported: (payment) => nameItems(payment).join(", "),
    },
    {
      id: "members",
      header: t("Members"),
      icon: "team",
      text: (payment) => nameMembers(payment).join(", "),
      exported: (payment) => nameMembers(payment).join(","),
    },
    {
      id: "bookingId",
      header: t("bookingId"),
      icon: "appointment",
      text: ({ bookingId }) => bookingId,
      cell: ({ item: { bookingId: id } }) =>
        id ? <LinkCell label={id} href={buildAppointmentDetailsLink({ type: "Appointment", id })} /> : "-",
    },
    { header: t("PaymentPurpose"), ...badge("purpose") },
    {
      id: "paymentMethods",
      header: t("paymentMode"),
      icon: "card",
      text: (payment) => namePaymentMethods(payment, nameMethod),
    },
    {
      id: "paymentLocation",
      header: t("paymentLocation"),
      icon: "mapPin",
      // The stored location doubles as the key of its translation; the file keeps the stored form,
      // such as "IN_STORE" for "In store".
      text: ({ paymentLocation }) => paymentLocation && t(paymentLocation),
      exported: ({ paymentLocation }) => paymentLocation,
    },
    { header: t("paymentProvider"), icon: "bank", ...field("paymentProvider") },
    { header: t("billPlzId"), icon: "id", ...field("billPlzId") },
    { header: t("note"), icon: "note", ...field("note") },
    { header: t("privateNote"), icon: "note", ...field("privateNote") },
    { header: t("termsNConditions"), icon: "note", ...field("termsNConditions") },
    {
      id: "customerPhoneNo",
      header: t("CustomerPhoneNumberHeader"),
      icon: "phone",
      size: 230,
      // Masked here rather than in a `cell`, so that the file gets the masked number as well.
      text: ({ customerPhoneNo }) => (hideContacts ? maskPhone(customerPhoneNo) : customerPhoneNo),
    },
    {
      id: "topUpAmount",
      header: t("TopUpAmount"),
      icon: "credit",
      size: 170,
      value: sumTopUps,
      text: writeTopUps,
      // Writes the amount itself, which is empty for a payment without items.
      cell: ({ item }) => writeTopUps(item),
    },
    { id: "balanceUsed", header: t("BalanceUsed"), icon: "balance", ...used(PAYMENT_METHOD.PROFILE_BALANCE) },
    { id: "creditUsed", header: t("CreditUsed"), icon: "credit", ...used(PAYMENT_METHOD.PROFILE_CREDIT) },
    {
      id: "hasPackageRedemption",
      header: t("ContainsRedemption"),
      icon: "package",
      text: (payment) => t(redeemsPackage(payment) ? "Yes" : "No"),
      // Stays in English whatever the language of the screen.
      exported: (payment) => (redeemsPackage(payment) ? "Yes" : "No"),
    },
    ...(canViewCommissionValues ? [commission] : []),
  ]);
}

/**
 * For fields shown as stored. The header comes from the caller, since it needs `t`.
 */
const field = (id: "paymentProvider" | "billPlzId" | "note" | "privateNote" | "termsNConditions") => ({
  id,
  text: (payment: Payment) => payment[id],
});

/**
 * Sorting and the file use the stored value; only the cell turns it into a translated badge.
 */
const badge = (id: "status" | "purpose"): Omit<Sketch, "header"> => ({
  id,
  icon: "status",
  size: id === "status" ? 140 : 200,
  text: (payment) => payment[id],
  cell({ item }) {
    const value = item[id];
    return value ? <Badge size="small" i18nLabel={value} {...PAYMENT_BADGES[value]} /> : "-";
  },
});

/** Stored lists may have gaps. */
const entriesOf = <Entry,>(list: readonly Entry[] | undefined) => (list ?? []).filter(Boolean);

/** A void gives everything back. */
const sumMoved = <Entry,>({ status }: Payment, ...sum: Parameters<typeof sumOf<Entry>>): number =>
  status === PAYMENT_STATUS.CANCELLED ? 0 : sumOf(...sum);

/**
 * Goes through `sumMoved`, so a cancelled payment has topped up nothing.
 */
const sumTopUps = (payment: Payment) => sumMoved(payment, payment.items, valueOfTopUp);

/**
 * Empty only where there are no items. A payment that has items but no top-up is written as
 * "0.00", not left out.
 */
const writeTopUps = (payment: Payment) => (payment.items?.length ? formatAmount(sumTopUps(payment)) : "");

/**
 * Sales and services commission together, a missing part counting as 0: 2 and 3.5 give 5.5.
 */
const sumCommission = (payment: Payment) =>
  sumMoved(
    payment,
    payment.items,
    ({ commission }) => (commission?.sales?.totalComms ?? 0) + (commission?.services?.totalComms ?? 0),
  );

/**
 * Rounded first, so a remainder too small to be written counts as none. A negative sum still
 * counts, which a test for more than 0 would miss.
 */
const earnsOrLoses = (payment: Payment) => roundAmount(sumCommission(payment)) !== 0;

/**
 * One such item is enough, whatever else was bought.
 */
const redeemsPackage = ({ items }: Payment) =>
  entriesOf(items).some(({ purposeId }) => purposeId === "package");

const nameItems = ({ items }: Payment) => entriesOf(items).map(({ name }) => translateItemName(name));

/**
 * Prefers the stored name, then the full name. A member with neither yields an empty list, which
 * `flatMap` drops, so no stray comma is left: "Ann", a nameless one and "Cy Lim" give two names.
 */
const nameMembers = ({ members }: Payment) =>
  entriesOf(members).flatMap((member) => member.name || getUserFullName(member).trim() || []);
