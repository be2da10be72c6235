// The columns of the commission report's three tables and their spreadsheets.
import type { TFunction } from "i18next";
import type { Member } from "../../../../contracts/records/Member.ts";
import { getCurrencySymbol } from "../../../../rules/currencies.ts";
import { buildCatalogueDetailsLink } from "../../../core/addresses/catalogueLinks.ts";
import { buildTeamDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatAmount, formatMoney } from "../../../core/money/formatMoney.ts";
import type { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import {
  type ColumnSketch,
  describeColumns,
} from "../../../design-system/collection/table/describeColumns.tsx";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import type { NamePaymentMethod } from "../../../payments/records/namePaymentMethod.ts";
import { translateItemName } from "../../../payments/records/paymentTexts.ts";
import { getPaymentTableColumns } from "../../../payments/widgets/getPaymentTableColumns.tsx";
import type {
  CommissionsByItemRow,
  CommissionsByMemberRow,
  CommissionsByPaymentRow,
} from "../../records/commissions/CommissionRows.ts";
import { writeCount } from "./writeCount.ts";

interface Looks {
  t: TFunction;
  currency: string;
}

/**
 * All but members is passed on to the columns that the payment tables share; members is for the
 * commission columns added here.
 */
interface PaymentLooks extends Looks {
  nameMethod: NamePaymentMethod;
  timeZone: string;
  locale?: LANGUAGE;
  hideContacts: boolean;
  /** Each has a column. */
  members: readonly Pick<CommissionsByMemberRow, "memberId" | "name">[];
}

/** Those of every table of payments, with the type of what was sold, the adjusted amounts and the members' parts. */
export function buildCommissionsByPaymentColumns(
  looks: PaymentLooks,
): ColumnDefinition<CommissionsByPaymentRow>[] {
  // What is left in rest is needed by the shared payment columns alone.
  const { t, currency, members, ...rest } = looks;
  const symbol = `(${getCurrencySymbol(currency)})`;
  // Describes one column of money. The currency symbol stands in the header, so the cells hold the
  // bare amount and stay narrow in a table this wide.
  const amount = (
    id: string,
    header: string,
    size: number,
    icon: IconName,
    value: (row: CommissionsByPaymentRow) => number,
  ): ColumnSketch<CommissionsByPaymentRow> => ({
    id,
    header: `${header} ${symbol}`,
    size,
    icon,
    value,
    text: (row) => formatAmount(value(row)),
  });
  const payment = getPaymentTableColumns({ t, currency, ...rest, canViewCommissionValues: false });
  // The place just behind the items column: with items at index 4 it is 5. If there is no such
  // column, findIndex gives -1 and the place is 0, so the type comes first of all.
  const place = payment.findIndex(({ id }) => id === "items") + 1;
  // The order matters, because the return below picks the catalogue type out as the first entry.
  // Each member's column has an id made from the member's own, so two members of the same name
  // stay apart, and a payment in which a member has no part counts as 0.
  const added = describeColumns<CommissionsByPaymentRow>([
    {
      id: "catalogueType",
      header: t("CatalogueType"),
      icon: "catalogue",
      size: 200,
      // Each type is written once, in the order of first appearance: items of types A, B and A
      // give "A, B". A payment without items, an empty entry or an item without a type adds
      // nothing.
      text: ({ items = [] }) => [...new Set(items.flatMap((item) => item?.classification ?? []))].join(", "),
    },
    amount("adjustedTotal", t("AdjustedTotal"), 280, "total", (row) => row.adjustedTotal),
    amount("adjustedSubtotal", t("AdjustedSubtotal"), 280, "balance", (row) => row.adjustedSubtotal),
    amount("billWideDiscount", t("BillWideDiscount"), 220, "discount", (row) => row.billWideDiscount),
    amount("totalDiscount", t("TotalDiscount"), 220, "discount", (row) => row.totalDiscount),
    amount("totalComms", t("TotalComms"), 220, "commission", (row) => row.totalComms),
    ...members.map(({ memberId, name = "-" }) =>
      amount(
        `comms_${memberId}`,
        `${name} ${t("Commissions")}`,
        320,
        "member",
        ({ commsByMember }) => commsByMember.get(memberId)?.total ?? 0,
      ),
    ),
  ]);
  // The type goes in beside the items and the remaining added columns go to the end. The shared
  // columns keep their own order.
  return [...payment.slice(0, place), ...added.slice(0, 1), ...payment.slice(place), ...added.slice(1)];
}

export function buildCommissionsByMemberColumns(
  looks: Looks & { team: readonly Member[] },
): ColumnDefinition<CommissionsByMemberRow>[] {
  const { t, team } = looks;
  // Binds row type and currency once, so that the columns below name only field, header and icon.
  const money = describeMoneyOf<CommissionsByMemberRow>(looks);
  return describeColumns<CommissionsByMemberRow>([
    {
      id: "member",
      header: t("Member"),
      icon: "member",
      size: 220,
      text: ({ name }) => name,
      // Only people who are in the team get a link to their details. Somebody who has left is
      // shown as plain text, and a missing name as a dash in either case.
      cell: ({ item: { memberId, name } }) =>
        team.some(({ userId }) => userId === memberId) ? (
          <LinkCell label={name || "-"} href={buildTeamDetailsLink({ id: memberId })} />
        ) : (
          name || "-"
        ),
    },
    money("totalComms", t("Total Commissions"), "commission"),
    {
      ...money("totalServicesComms", t("TotalServiceComms"), "service"),
      exportHeader: t("Total Service Comm"),
    },
    money("totalSalesComms", t("TotalSalesComms"), "balance"),
    money("totalSales", t("Total Sales"), "sales"),
    describeSalesCount(t("Total Sales Count")),
  ]);
}

export function buildCommissionsByItemColumns(looks: Looks): ColumnDefinition<CommissionsByItemRow>[] {
  const { t } = looks;
  const money = describeMoneyOf<CommissionsByItemRow>(looks);
  return describeColumns<CommissionsByItemRow>([
    {
      id: "id",
      header: t("Item"),
      icon: "catalogue",
      size: 330,
      text: ({ name }) => translateItemName(name),
      cell({ item: { id, classification, name } }) {
        // The builder may give no address for an item, in which case the name stands without a
        // link.
        const href = buildCatalogueDetailsLink({ type: classification, id });
        const label = translateItemName(name);
        return href ? <LinkCell label={label} href={href} /> : label;
      },
    },
    {
      id: "classification",
      header: t("Type"),
      icon: "category",
      size: 220,
      // An item without a type is passed through as it is, so the translation is not asked for a
      // missing key.
      text: ({ classification }) => classification && t(classification),
      // The spreadsheet gets the untranslated type, which is the same whatever language the user
      // has set.
      exported: ({ classification }) => classification,
    },
    money("totalComms", t("Total Commissions"), "commission"),
    money("totalSales", t("totalSales"), "sales"),
    money("totalSalesComms", t("TotalSalesComms"), "balance"),
    money("totalServiceComms", t("TotalServiceComms"), "service"),
    describeSalesCount(t("totalSalesCount")),
  ]);
}

/**
 * Takes its arguments in two steps, so that a caller gives the row type once and each column id is
 * then checked against that row's fields. The id serves both as the column's id and as the field
 * to read, so renaming a field means renaming the column.
 */
const describeMoneyOf =
  <Row,>({ currency }: Looks) =>
  (id: keyof Row & string, header: string, icon: IconName): ColumnSketch<Row> => ({
    id,
    header,
    icon,
    size: 220,
    value: (row) => row[id],
    // Here each cell carries the currency, as the headers of these two tables do not. The type
    // admits any field of the row, and Number() only satisfies the compiler: name a numeric field,
    // as a text would come out as NaN.
    text: (row) => formatMoney(Number(row[id]), currency),
  });

/**
 * Asks only that a row has totalSalesCount, so the member and item tables can share it although
 * their rows differ.
 */
const describeSalesCount = <Row extends { totalSalesCount: number }>(header: string): ColumnSketch<Row> => ({
  id: "totalSalesCount",
  header,
  icon: "quantity",
  size: 220,
  value: (row) => row.totalSalesCount,
  // Uses the same writer as the summary card, so a count looks alike in both places.
  text: (row) => writeCount(row.totalSalesCount),
});
