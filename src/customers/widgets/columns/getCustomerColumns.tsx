// The columns of the customers table, and what each of them writes into an exported file.
import type { TFunction } from "i18next";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import type { TimeZoneValue } from "../../../core/time/useTimeZone.ts";
import { DatePopoverCell } from "../../../design-system/collection/cells/DatePopoverCell.tsx";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import { TagsCell } from "../../../design-system/collection/cells/TagsCell.tsx";
import type { TableColumnMeta } from "../../../design-system/collection/logic/TableColumn.ts";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { maskEmail, maskPhone } from "../../records/contactMasks.ts";
import { getGenderOptions } from "../form/getGenderOptions.ts";
import { getAttributeColumn } from "./getAttributeColumn.tsx";

/**
 * Everything that depends on the session is passed in, which lets the columns be built outside a
 * component, as a test does.
 */
interface CustomerColumns {
  currency: string;
  /** Writes instants in the business's time zone. */
  formatTime: TimeZoneValue["formatTime"];
  t: TFunction;
  customerAttributes?: readonly CustomAttributeDefinition[];
  shouldHideContacts?: boolean;
}

/**
 * Takes the whole customer, so the same function can serve as an export writer and inside a cell.
 */
type ReadText = (customer: Customer) => string;

type InstantField = "birthday" | "signedUpDate" | "lastPaymentDate" | "lastBookingDate" | "lastUpdated";
type NumberField = "credit" | "balance" | "totalSpentLifeTime" | "rewardPts";

/**
 * Returns the fixed columns in table order, followed by one for each custom attribute. The ids are
 * also what visibility settings refer to, so changing one detaches it from them.
 */
export function getCustomerColumns({
  currency,
  formatTime,
  t,
  customerAttributes = [],
  shouldHideContacts = false,
}: CustomerColumns): ColumnDefinition<Customer>[] {
  // Uses one header for both screen and file, and leaves the cell to the caller. The extra
  // metadata is spread last and can replace what is set before it.
  const describe = (
    header: string,
    headerIconName: IconName,
    exportCell: ReadText,
    more?: TableColumnMeta<Customer>,
  ) => ({ header, meta: { headerIconName, exportHeader: header, exportCell, ...more } });
  /** Reads the same on the screen and in the file. */
  const describeText = (header: string, icon: IconName, read: ReadText) => ({
    ...describe(header, icon, read),
    // Because the reader is shared, a contact masked on the screen is masked in the file as well.
    cell: ({ item }: { item: Customer }) => read(item),
  });
  // Field and format are fixed first and the customer comes later, so the result can be used
  // directly as an export writer.
  const writeTime =
    (field: InstantField, format: DATE_FORMAT): ReadText =>
    ({ [field]: timestamp }) =>
      formatTime({ timestamp, format });
  // The file gets the full form, such as "2024-03-15T06:46+07:00", and the screen the friendlier
  // one. The cell defined here is separate from the export writer for that reason.
  const describeTime = (header: string, field: InstantField) => ({
    ...describe(header, "date", writeTime(field, DATE_FORMAT.FULL_DATE_TIME)),
    cell: ({ item }: { item: Customer }) => writeTime(field, DATE_FORMAT.FRIENDLY_DATE_TIME)(item),
  });
  // A missing number is written as "0", without currency or grouping.
  const writeNumber =
    (field: NumberField): ReadText =>
    ({ [field]: number }) =>
      String(number ?? 0);
  // Adds the currency: 1200 with "thb" becomes "฿ 1200.00".
  const writeMoney =
    (field: NumberField): ReadText =>
    ({ [field]: amount }) =>
      formatMoney(amount, currency);
  // Built once for all rows, since each gender cell searches this list.
  const genders = getGenderOptions(t);

  return [
    {
      id: "customerName",
      size: 240,
      ...describe(t("PersonName"), "profile", ({ customerName }) => customerName || "-", {
        isServiceOrder: true,
      }),
      // The label follows the spread, so it is kept whatever fields the customer has.
      cell: ({ item }) => <ProfileLink {...item} label={item.customerName || "-"} />,
    },
    {
      id: "reference",
      size: 170,
      ...describe(t("Reference"), "id", ({ reference }) => reference || "-"),
      // Without a reference there would be no text to click, so a plain dash takes the place of
      // the link.
      cell: ({ item }) => (item.reference ? <ProfileLink {...item} label={item.reference} /> : "-"),
    },
    {
      id: "customerEmail",
      size: 276,
      ...describeText(t("Email"), "email", ({ customerEmail }) =>
        shouldHideContacts ? maskEmail(customerEmail) : customerEmail || "-",
      ),
    },
    {
      id: "customerPhoneNo",
      size: 190,
      ...describeText(t("PhoneNo"), "phone", ({ customerPhoneNo }) =>
        shouldHideContacts ? maskPhone(customerPhoneNo) : customerPhoneNo || "-",
      ),
    },
    {
      id: "gender",
      size: 150,
      ...describe(t("Gender"), "female", ({ gender }) => gender || "-"),
      // The screen shows the translated label and the file the stored value. A value that is not
      // among the options gives "-" here but is still written to the file as it is.
      cell: ({ item }) => genders.find(({ value }) => value === item.gender)?.label ?? "-",
    },
    {
      id: "birthday",
      size: 170,
      ...describe(t("Birthday"), "birthday", writeTime("birthday", DATE_FORMAT.LEGACY_DATE)),
      cell: DatePopoverCell,
    },
    {
      id: "signedUpDate",
      ...describe(t("SignedUpDate"), "date", writeTime("signedUpDate", DATE_FORMAT.FULL_DATE_TIME)),
      cell: DatePopoverCell,
    },
    {
      id: "tagsFull",
      ...describe(t("Tags"), "label", ({ tagsFull }) => (tagsFull ? joinLabels(tagsFull) : "-")),
      // Gives the table one string for the tags, "" when there are none. The cell below doesn't
      // use it and reads the tags themselves.
      accessorFn: ({ tagsFull = [] }) => joinLabels(tagsFull),
      cell: ({ item }) => <TagsCell value={item.tagsFull} />,
    },
    {
      id: "birthdayMonthDay",
      ...describe(t("BirthdayMonth"), "month", ({ birthdayMonthDay }) => birthdayMonthDay ?? "0"),
      // The file differs for a missing value: it gets "0" where the screen shows a dash.
      cell: ({ item }) => item.birthdayMonthDay || "-",
    },
    { id: "credit", ...describeText(t("Credit"), "credit", writeNumber("credit")) },
    {
      id: "balance",
      ...describe(t("Balance"), "balance", writeNumber("balance")),
      // The screen shows an amount with currency, while the file keeps the bare number: -50.5 is
      // exported as "-50.5".
      cell: ({ item }) => writeMoney("balance")(item),
    },
    {
      id: "totalSpentLifeTime",
      ...describeText(t("LifetimeValue"), "payments", writeMoney("totalSpentLifeTime")),
    },
    { id: "lastPaymentDate", ...describeTime(t("LastPaymentDate"), "lastPaymentDate") },
    { id: "rewardPts", ...describeText(t("RewardPts"), "rewardPts", writeNumber("rewardPts")) },
    {
      id: "description",
      accessorKey: "note",
      ...describeText(t("Remarks"), "note", ({ note }) => note || "-"),
    },
    { id: "lastBookingDate", ...describeTime(t("LastBookingDate"), "lastBookingDate") },
    { id: "lastUpdated", ...describeTime(t("LastUpdatedAt"), "lastUpdated") },
    ...customerAttributes.map((attribute) => getAttributeColumn(attribute, t)),
  ];
}

/**
 * Callers may spread a whole customer into it; only the id and the label are used.
 */
const ProfileLink = ({ customerId, label }: Pick<Customer, "customerId"> & { label: string }) => (
  <LinkCell label={label} href={buildCustomerDetailsLink(customerId)} />
);

/**
 * An empty list gives "", so a caller that wants a dash for missing tags must test for them first.
 */
const joinLabels = (tags: readonly { label: string }[]) => tags.map(({ label }) => label).join(", ");
