// Whose record a row of a snapshot is.
import type { TFunction } from "i18next";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { maskPhone } from "../../../customers/records/contactMasks.ts";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import type { ColumnSketch } from "../../../design-system/collection/table/describeColumns.tsx";

/**
 * All three are optional, so the columns below have to cope with a record that lacks its
 * customer's id, name or phone number.
 */
interface CustomerRow {
  customerId?: string;
  customerName?: string;
  customerPhoneNo?: string;
}

/**
 * With hidden contacts the masking decides what stands for a missing number; otherwise undefined
 * and "" both become "-".
 */
export const showPhone = ({ customerPhoneNo }: CustomerRow, hideContacts: boolean): string =>
  hideContacts ? maskPhone(customerPhoneNo) : customerPhoneNo || "-";

export const describeCustomer = <Row extends CustomerRow>(
  t: TFunction,
  hideContacts: boolean,
): ColumnSketch<Row>[] => [
  {
    id: "customerId",
    header: t("Customer"),
    icon: "customer",
    size: 250,
    // The plain text stays undefined for a missing name, while the cell shows "-" in its place.
    text: ({ customerName }) => customerName,
    cell: ({ item: { customerId, customerName } }) => (
      <LinkCell label={customerName || "-"} href={buildCustomerDetailsLink(customerId)} />
    ),
  },
  {
    id: "customerPhoneNo",
    header: t("CustomerPhoneNo"),
    icon: "phone",
    size: 270,
    // Goes through showPhone, so the column's text is masked by the same rule and never carries
    // the bare number when contacts are hidden.
    text: (row) => showPhone(row, hideContacts),
  },
];
