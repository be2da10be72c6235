// All that can stand on the boards of the sales reports. The ids are stored on devices, and never change.
import { useTranslation } from "react-i18next";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { BarChart } from "../../../design-system/charts/BarChart.tsx";
import { PieChart } from "../../../design-system/charts/PieChart.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { InfoPopover } from "../../../design-system/display/InfoPopover.tsx";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import { translateItemName } from "../../../payments/records/paymentTexts.ts";
import { readCell } from "../../records/DescribedTable.ts";
import * as described from "../../records/sales/describeSales.ts";
import { createReportWidgets } from "../board/createReportWidgets.tsx";
import { FiguresTable } from "../figures/FiguresTable.tsx";
import { Highlights } from "../figures/Highlights.tsx";
import { ReportChart } from "../figures/ReportChart.tsx";
import { LatestPaymentsNote, PaymentList, ViewAllPayments } from "./PaymentList.tsx";
import { useSalesData } from "./SalesDataContext.ts";
import { SalesOverTimeChart } from "./SalesOverTimeChart.tsx";

/**
 * Ties each widget id to its texts, its sizes and the component that fills it. The components are
 * given no figures here: they read the sales record from the context, so the same set serves every
 * report that stands inside a SalesDataContextProvider. SALES_LAYOUT places widgets by these same
 * ids, all but chargesSummary. The components and drawTable are used here above their definitions,
 * which works only because they are function declarations; as constants they would fail when the
 * module loads.
 */
export const SALES_WIDGETS = createReportWidgets({
  salesByCatalogueTypes: {
    icon: "table",
    title: "SalesByCatalogueTypes",
    size: [2, 4, 2],
    content: drawTable(described.describeSalesByType),
  },
  salesByCatalogueId: {
    icon: "table",
    title: "SalesByCatalogueId",
    size: [2, 4, 2],
    content: drawTable(described.describeSalesByItem),
  },
  SalesHighlights: {
    icon: "list",
    title: "SalesHighlights",
    description: "SalesHighlightsDesc",
    size: [2, 4, 2],
    content: SalesHighlights,
  },
  paymentList: {
    icon: "table",
    title: "Payments",
    description: "PaymentsList",
    card: { title: "Payments" },
    size: [4, 8, 4],
    content: PaymentList,
    titleEnd: ViewAllPayments,
    descriptionEnd: LatestPaymentsNote,
  },
  salesSummary: {
    icon: "table",
    title: "SalesSummary",
    description: "SalesSummaryDesc",
    card: { title: "SalesSummary" },
    size: [2, 4, 2],
    content: drawTable(described.describeSummary),
  },
  chargesSummary: {
    icon: "receipt",
    title: "ChargesSummary",
    description: "ChargesSummaryDesc",
    card: { title: "ChargesSummary" },
    size: [2, 4, 2],
    content: drawTable(described.describeCharges),
  },
  salesByMember: {
    icon: "table",
    title: "SalesByMember",
    size: [2, 4, 2],
    content: drawTable(described.describeSalesByMember),
    titleEnd: SalesByMemberNote,
  },
  cashReceivedByPaymentMethod: {
    icon: "table",
    title: "CashReceivedByPaymentMethod",
    description: "CashReceivedByPaymentMethod",
    card: { title: "CollectionByPaymentMethod", description: "CollectionByPaymentMethodDesc" },
    size: [2, 4, 2],
    content: drawTable(described.describeCollection),
  },
  customerBalanceChanges: {
    icon: "table",
    title: "CustomerBalanceChanges",
    description: "CustomerBalanceChanges",
    card: { title: "LiabilitiesChanges", description: "LiabilitiesChangesDesc" },
    size: [2, 4, 2],
    content: drawTable(described.describeLiabilities),
  },
  salesByCatalogueTypesPie: {
    icon: "pieChart",
    title: "SalesByCatalogueTypesPie",
    size: [2, 4, 2],
    content: SalesByTypePie,
  },
  salesByCatalogueIdBar: {
    icon: "barChart",
    title: "SalesByCatalogueIdBar",
    size: [2, 4, 2],
    content: SalesByItemBars,
  },
  topSpendingCustomers: {
    icon: "barChart",
    title: "TopSpendingCustomers",
    description: "TopSpendingCustomersDesc",
    size: [2, 4, 3],
    content: TopSpenderBars,
  },
  topCustomerLiabilityChanges: {
    icon: "table",
    title: "TopCustomerLiabilityChanges",
    description: "TopCustomerLiabilityChangesDesc",
    size: [2, 4, 3],
    content: LiabilityChanges,
  },
  salesOverTimeChart: {
    icon: "list",
    title: "SalesOverTime",
    description: "SalesOverTimeDesc",
    size: [2, 2, 2],
    content: SalesOverTimeChart,
  },
  salesOverTimeTable: {
    icon: "table",
    title: "SalesOverTime",
    description: "SalesOverTimeDesc",
    size: [2, 4, 2],
    content: drawTable(described.describeSalesOverTime),
  },
});

/**
 * Each call makes a new component type. That is fine while the module loads, when each entry calls
 * it once, but a call during a render would make React mount the table afresh every time.
 */
function drawTable(describe: described.DescribeSales) {
  return () => <SalesTable describe={describe} />;
}

/**
 * The describing functions are no hooks, so the record and its words are read here and passed in.
 * A new kind of table therefore needs only another describing function, not another component.
 */
function SalesTable({ describe }: { describe: described.DescribeSales }) {
  const sales = useSalesData();
  return <FiguresTable table={describe(sales, sales.words)} />;
}

/**
 * Takes the highlights from the same kind of described table as the other widgets, but uses only
 * its rows, with the first cell as the label and the second as the value. Headers, totals and any
 * further cells are not shown.
 */
function SalesHighlights() {
  const sales = useSalesData();
  const items = described.describeHighlights(sales, sales.words).rows.map(([label, value]) => ({
    label: readCell(label),
    value: readCell(value),
  }));
  return <Highlights items={items} hasLongEnd />;
}

function SalesByMemberNote() {
  const { t } = useTranslation();
  return <InfoPopover description={t("SalesByMemberNote")} maxWidth="320px" placement="bottom start" />;
}

/**
 * The keys do three jobs: they look up the totals by type, serve as the words to translate and set
 * the order of the slices. A type that is not listed gets no slice, even if it has sales.
 */
const TYPE_COLORS = {
  Service: tokenVar("color.solid.brand"),
  Product: tokenVar("color.solid.orange"),
  Package: tokenVar("color.solid.teal"),
};

function SalesByTypePie() {
  const { itemsByCatalogueType, words } = useSalesData();
  // A type without sales counts as 0. With 300 for Service, -50 for Product and nothing for
  // Package, the slices are 300, 0 and 0.
  const slices = Object.entries(TYPE_COLORS).map(([type, color]) => ({
    title: words.t(type),
    // More taken back than sold is no share of the whole.
    value: Math.max(itemsByCatalogueType?.[type]?.totalSales ?? 0, 0),
    color,
  }));
  // There are always three slices, so emptiness is judged by their values. As negative totals have
  // become 0, a period with nothing but returns counts as empty too.
  return (
    <ReportChart isEmpty={slices.every(({ value }) => value === 0)}>
      <PieChart
        height="100%"
        data={slices}
        valueFormatter={(amount) => formatMoney(amount, words.currency)}
      />
    </ReportChart>
  );
}

/**
 * The bars show how many of each item were sold, not the money they brought, so the values are not
 * formatted as amounts.
 */
function SalesByItemBars() {
  const { t } = useTranslation();
  const { itemsByCatalogueId } = useSalesData();
  // An item without a count keeps its bar, at 0. The bars follow the order of the record's keys;
  // nothing is sorted here.
  const bars = Object.values(itemsByCatalogueId ?? {}).map(({ name, count }) => ({
    x: translateItemName(name),
    y: count ?? 0,
  }));
  // Only a report without items is empty here: unlike the pie, bars that are all 0 are still
  // drawn. The domain repeats the names in the order of the bars.
  return (
    <ReportChart isEmpty={bars.length === 0}>
      <BarChart
        height="100%"
        series={[{ title: t("Sales"), data: bars }]}
        xDomain={bars.map(({ x }) => x)}
        xTitle={t("CatalogueId")}
        yTitle={t("Sales")}
      />
    </ReportChart>
  );
}

/**
 * Shows the customers in the order in which the record lists them, without sorting or cutting the
 * list. A record without that list is treated as an empty one.
 */
function TopSpenderBars() {
  const { t } = useTranslation();
  const { topSpendingCustomers = [], words } = useSalesData();
  // An empty name is replaced as well as a missing one, hence "||" and not "??". The first eight
  // characters of the id then tell such customers apart.
  const bars = topSpendingCustomers.map(({ customerId, customerName, totalSpending }) => ({
    x: customerName || `Customer ${customerId.slice(0, 8)}`,
    y: totalSpending,
  }));
  return (
    <ReportChart isEmpty={bars.length === 0}>
      <BarChart
        height="100%"
        series={[{ title: t("TotalSpent"), data: bars }]}
        xDomain={bars.map(({ x }) => x)}
        xTitle={t("Customer")}
        yTitle={`${t("TotalSpent")} (${words.currency})`}
        i18nStrings={{ yTickFormatter: (amount) => formatMoney(amount, words.currency) }}
      />
    </ReportChart>
  );
}

/**
 * Does not go through drawTable, because it has to look at the described rows first: without any,
 * a text stands in place of a bare table.
 */
function LiabilityChanges() {
  const { t } = useTranslation();
  const sales = useSalesData();
  const table = described.describeLiabilityChanges(sales, sales.words);
  return table.rows.length > 0 ? <FiguresTable table={table} /> : <EmptyState>{t("NoData")}</EmptyState>;
}
