// The tables of the sales reports, on the screen and on paper.
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import type { CatalogueSalesEntry } from "../../../../contracts/records/SalesReportData.ts";
import { getCurrencySymbol } from "../../../../rules/currencies.ts";
import { formatAmount, formatMoney, roundAmount } from "../../../core/money/formatMoney.ts";
import { TimeFormat } from "../../../core/time/TimeFormat.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { sumOf } from "../../../core/values/numbers.ts";
import { computePaymentBreakdown } from "../../../payments/records/computePaymentBreakdown.ts";
import { formatPaymentId, translateItemName } from "../../../payments/records/paymentTexts.ts";
import type { DescribedTable, FigureCell } from "../DescribedTable.ts";
import { listSeriesRows } from "./listSeriesRows.ts";
import type { SalesFigures, SalesWords } from "./SalesFigures.ts";

/**
 * The shape that the exported tables share, so that the PDF can hold them in one list and call
 * them alike.
 */
export type DescribeSales = (figures: SalesFigures, words: SalesWords) => DescribedTable;

/** Labels of amounts say in which currency these are. */
const inCurrency = (label: string, { t, currency }: SalesWords) =>
  currency ? `${t(label)} (${getCurrencySymbol(currency)})` : t(label);

/**
 * A record that no answer has brought yields no entries, so its table has headers and totals but
 * no rows.
 */
const listEntries = <Value>(record: Record<string, Value> | undefined) => Object.entries(record ?? {});

/** Rows of a label and an amount. */
const describeAmounts = (
  words: SalesWords,
  rows: readonly (readonly [label: string, amount: number | undefined])[],
): DescribedTable => ({
  headers: [words.t("Item"), inCurrency("Amount", words)],
  rows: rows.map(([label, amount]) => [label, formatAmount(amount)]),
});

/**
 * There are no headers to name the currency, so the amounts do it themselves. Where there is no
 * symbol, trim takes away the space before the amount.
 */
export const describeHighlights: DescribeSales = (figures, { t, currency }) => ({
  headers: [],
  rows: [
    [t("NoOfPayments"), String(figures.noOfPayments ?? 0)],
    [t("GrossSales"), `${getCurrencySymbol(currency)} ${formatAmount(figures.grossSales)}`.trim()],
    [t("TotalCollection"), `${getCurrencySymbol(currency)} ${formatAmount(figures.totalCollection)}`.trim()],
    [
      t("PackageRedeem"),
      String(
        sumOf(Object.values(figures.itemsByCatalogueType ?? {}), ({ redemptionCount }) => redemptionCount),
      ),
    ],
  ],
});

/**
 * No totals, since these are figures of different kinds and not parts of one sum.
 */
export const describeSummary: DescribeSales = (figures, words) =>
  describeAmounts(words, [
    [words.t("GrossSales"), figures.grossSales],
    [words.t("TotalCollection"), figures.totalCollection],
    [words.t("TotalBillDiscount"), figures.totalDiscountAmount],
    [words.t("TotalBillTax"), figures.totalTaxAmount],
    [words.t("LiabilitiesChanges"), figures.grossLiability],
  ]);

/**
 * The named charges are the parts of the row "Charges" above them and are indented by spaces that
 * do not collapse. A total would count them twice: the known day has 9.50 as the sum and 9.50
 * again as its one charge.
 */
export const describeCharges: DescribeSales = (figures, words) =>
  describeAmounts(words, [
    [words.t("TotalBillTax"), figures.totalTaxAmount],
    [words.t("Rounding"), figures.totalRounding],
    [words.t("Charges"), figures.totalOtherCharges],
    ...listEntries(figures.otherChargesByName).map(
      ([, { name, count, totalAmount }]) => [`\u00a0\u00a0${name} (x${count})`, totalAmount] as const,
    ),
  ]);

/**
 * The rows come from listSeriesRows, which fills in the days without sales, while the total is
 * taken from the points themselves. With no rows, as when the time zone or the period is missing,
 * the total is 0 even if there are points, so that it does not stand below an empty table.
 */
export const describeSalesOverTime: DescribeSales = (figures, words) => {
  const isMonthly = figures.effectiveGranularity === "monthly";
  const rows = listSeriesRows(figures, words.timeZone);
  return {
    headers: [words.t(isMonthly ? "Month" : "Date"), inCurrency("Sales", words)],
    rows: rows.map(({ label, sales }) => [label, formatAmount(sales)]),
    totals: [
      words.t("Total"),
      formatAmount(rows.length > 0 ? sumOf(figures.dailySalesAggregation, ({ y }) => y) : 0),
    ],
  };
};

/**
 * The highest number first, a missing one as 0. Sorting is stable, so equal numbers keep the order
 * of the record.
 */
const byCount = ([, one]: [string, CatalogueSalesEntry], [, other]: [string, CatalogueSalesEntry]) =>
  (other.count ?? 0) - (one.count ?? 0);

/** What is sold here is value to be used later. */
const STORED_VALUE_ITEMS = ["top-up", "topup-credit", "deposit", "reward-pts-redemption"];
/**
 * Entries by type are keyed by other names than entries by item, so "Topup" joins the list here.
 * The comparison is exact, also in upper and lower case.
 */
const STORED_VALUE_TYPES = ["Topup", ...STORED_VALUE_ITEMS];

/**
 * The rows show each entry, stored value included, but the totals add up just what was sold. With
 * 7 top-ups for 70 and 9 other items for 1020, the totals read 9 and 1020.00, so they are not the
 * sum of the column.
 */
export const describeSalesByItem: DescribeSales = ({ itemsByCatalogueId }, words) => {
  const entries = listEntries(itemsByCatalogueId);
  const sold = entries.filter(([key]) => !STORED_VALUE_ITEMS.includes(key)).map(([, entry]) => entry);
  return {
    headers: [words.t("Item"), words.t("Qty"), inCurrency("Sales", words)],
    rows: entries
      .toSorted(byCount)
      .map(([, { name, count, totalSales }]) => [
        translateItemName(name),
        String(count ?? 0),
        formatAmount(totalSales),
      ]),
    totals: [
      inCurrency("GrossSales", words),
      String(sumOf(sold, ({ count }) => count)),
      formatAmount(sumOf(sold, ({ totalSales }) => totalSales)),
    ],
  };
};

/**
 * Stored value is listed but not totalled, as with the items. The quantity has no total, and its
 * empty cell keeps the amount below its own column.
 */
export const describeSalesByType: DescribeSales = ({ itemsByCatalogueType }, words) => {
  const entries = listEntries(itemsByCatalogueType);
  const sold = entries.filter(([key]) => !STORED_VALUE_TYPES.includes(key));
  return {
    headers: [words.t("Item"), words.t("Qty"), inCurrency("Amount", words)],
    rows: entries
      .toSorted(byCount)
      .map(([type, { count, totalSales }]) => [words.t(type), String(count ?? 0), formatAmount(totalSales)]),
    totals: [
      inCurrency("GrossSales", words),
      "",
      formatAmount(sumOf(sold, ([, { totalSales }]) => totalSales)),
    ],
  };
};

/** They bring no money in. */
const STORED_VALUE_METHODS: readonly string[] = [
  PAYMENT_METHOD.PROFILE_BALANCE,
  PAYMENT_METHOD.PROFILE_CREDIT,
  PAYMENT_METHOD.REWARD_PTS,
];

/**
 * Payments from stored value are taken out before both the rows and the total, because that money
 * came in when the value was bought. What was paid from the balance turns up in
 * describeLiabilities instead.
 */
export const describeCollection: DescribeSales = ({ itemsByPaymentMethod }, words) => {
  const received = listEntries(itemsByPaymentMethod).filter(
    ([method]) => !STORED_VALUE_METHODS.includes(method),
  );
  return {
    headers: [words.t("PaymentMethod"), inCurrency("CashReceived", words)],
    rows: received.map(([method, amount]) => [words.namePaymentMethod(method), formatAmount(amount)]),
    totals: [inCurrency("TotalCollection", words), formatAmount(sumOf(received, ([, amount]) => amount))],
  };
};

/**
 * What customers have stored with the business: additions are positive, uses negative, and the
 * rows add up to grossLiability, the net change.
 */
export const describeLiabilities: DescribeSales = (figures, words) => {
  const { grossLiability = 0, totalCredit = 0, totalDeposit = 0 } = figures;
  const { totalCreditUsed = 0, totalDepositUsed = 0, itemsByPaymentMethod = {} } = figures;
  // Balance used has no figure of its own; it is what was paid by that method.
  const balanceUsed = itemsByPaymentMethod[PAYMENT_METHOD.PROFILE_BALANCE] ?? 0;
  // The plain top-up is worked back from the net change, so that the rows add up. On the known day
  // 30 net + 50 used - 50 credit - 30 deposits = 0. A new kind of stored value needs a row and a
  // place in this sum, or it would show up as top-up.
  const used = balanceUsed + totalCreditUsed + totalDepositUsed;
  return {
    ...describeAmounts(words, [
      [words.t("TotalTopup"), grossLiability + used - totalCredit - totalDeposit],
      [words.t("TotalBalanceUsed"), -balanceUsed],
      [words.t("TotalCreditTopup"), totalCredit],
      [words.t("TotalCreditUsed"), -totalCreditUsed],
      [words.t("TotalDeposits"), totalDeposit],
      [words.t("TotalDepositsCheckout"), -totalDepositUsed],
    ]),
    totals: [words.t("NetChanges"), formatAmount(grossLiability)],
  };
};

/**
 * Label and field of each column. The literal types of "as const" let the field index a member's
 * figures.
 */
const COMMISSIONS = [
  ["TotalServiceComms", "totalServiceCommission"],
  ["TotalSalesComms", "totalSalesCommission"],
  ["TotalComms", "totalCommission"],
] as const;

/**
 * Members with the highest sales come first. Somebody without a name gets a dash but keeps the
 * row, so that the total still matches the rows.
 */
export const describeSalesByMember: DescribeSales = ({ itemsByMember }, words) => {
  const entries = listEntries(itemsByMember);
  // Headers, rows and totals are all drawn from this one list, so they stay in line with or
  // without the commission columns.
  const columns = [
    ...(words.canViewCommissionValues ? COMMISSIONS : []),
    ["TotalSales", "totalSales"] as const,
  ];
  return {
    headers: [words.t("Member"), ...columns.map(([label]) => inCurrency(label, words))],
    rows: entries
      .toSorted(([, one], [, other]) => other.totalSales - one.totalSales)
      .map(([userId, figures]) => [
        words.nameMember(userId) || "-",
        ...columns.map(([, field]) => formatAmount(figures[field])),
      ]),
    totals: [
      inCurrency("Total", words),
      ...columns.map(([, field]) => formatAmount(sumOf(entries, ([, figures]) => figures[field]))),
    ],
  };
};

/**
 * The customers keep the order in which the figures list them.
 */
export const describeTopSpenders: DescribeSales = ({ topSpendingCustomers = [] }, words) => ({
  headers: [words.t("Customer"), inCurrency("TotalSpent", words)],
  rows: topSpendingCustomers.map(({ customerName, totalSpending }) => [
    customerName,
    formatAmount(totalSpending),
  ]),
});

/** Points are no money. On paper the headers name the currency, on the screen the amounts do. */
const describeChanges =
  (isPrinted: boolean): DescribeSales =>
  ({ topCustomerLiabilityChanges = [] }, words) => {
    // Rounding comes first, so that the dash and the tone follow the amount that is shown: 4.4e-16
    // becomes a dash and not a green 0.00.
    const write = (change: number, describe: (change: number) => string): FigureCell => {
      // A sum of payments may leave a trace of binary noise.
      const rounded = roundAmount(change);
      return rounded === 0 ? "-" : { text: describe(rounded), tone: rounded > 0 ? "success" : "danger" };
    };
    // This has to go with the labels below: a currency in the header means bare amounts, and none
    // there means that each amount names it.
    const money = (change: number) =>
      write(change, isPrinted ? formatAmount : (amount) => formatMoney(amount, words.currency));
    const label = (key: string) => (isPrinted ? inCurrency(key, words) : words.t(key));
    return {
      headers: [words.t("Customer"), words.t("RewardPts"), label("Balance"), label("Credit")],
      rows: topCustomerLiabilityChanges.map((customer) => [
        customer.customerName,
        write(customer.rewardsChange, String),
        money(customer.balanceChange),
        money(customer.creditChange),
      ]),
    };
  };

/**
 * Reads "RM -12.50" below "Balance".
 */
export const describeLiabilityChanges = describeChanges(false);
/**
 * Reads "-12.50" below "Balance (RM)".
 */
export const printLiabilityChanges = describeChanges(true);

/** Amounts have the currency's own decimals here, and name it where it is not the one of the headers. */
export const describePayments: DescribeSales = ({ payments = [] }, words) => ({
  headers: [
    ...["PaymentId", "Customer", "Date"].map(words.t),
    ...["Sales", "Collection"].map((label) => inCurrency(label, words)),
    ...["PaymentMethod", "Status"].map(words.t),
  ],
  rows: payments.map((payment) => {
    // The default covers a missing name; an empty one gets its dash further down.
    const { customerName = "-", paymentMode, createdAt, status } = payment;
    // Not every record lists its methods.
    const modes = payment.paymentModes?.length ? payment.paymentModes : [paymentMode];
    // Sales and collection are computed for each payment, as a payment may bring in money that is
    // no sale.
    const { totalSales, totalCollection } = computePaymentBreakdown(payment);
    const id = formatPaymentId(payment.paymentId);
    const symbol = getCurrencySymbol(payment.currency);
    // A payment without a known symbol is written like those in the business's currency. One in
    // another currency names it in the cell, since the header would be wrong for it.
    const isInHeader = !symbol || symbol === getCurrencySymbol(words.currency);
    const writeAmount = (amount: number) =>
      isInHeader ? formatAmount(amount, words.currency) : formatMoney(amount, payment.currency);
    // Ids and names are cut to fit narrow columns. An id keeps its last ten characters, a name its
    // first twelve. More than one method is summed up as "MIXED". The order of the cells is that
    // of the headers, and the PDF refers to the columns by their place.
    return [
      id.length > 10 ? `...${id.slice(-10)}` : id,
      customerName.length > 12 ? `${customerName.slice(0, 12)}...` : customerName || "-",
      TimeService.format(createdAt, words.timeZone, DAY),
      writeAmount(totalSales),
      writeAmount(totalCollection),
      words.namePaymentMethod((modes.length > 1 ? "MIXED" : modes[0]) ?? "-"),
      status || "-",
    ];
  }),
});

/**
 * It may stand below describePayments because it is read when a table is drawn, after the module
 * has loaded.
 */
const DAY = { format: TimeFormat.CUSTOM, customFormat: "yyyy-MM-dd" };
