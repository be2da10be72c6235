/*
 * Builds a table column for a custom attribute, and draws or writes its value according to the
 * field type. One reader unwraps the stored entry for both the accessor and the export, so screen
 * and file start from the same value. The cell component is exported as well and needs only a
 * value, a definition and a label. Types without a drawing of their own share a single text
 * writer.
 */
import type { TFunction } from "i18next";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes } from "../../../../contracts/records/CustomAttributeValue.ts";
import { SignatureCell } from "../../../design-system/collection/cells/SignatureCell.tsx";
import type {
  CellContext,
  ColumnDefinition,
} from "../../../design-system/collection/table/ColumnDefinition.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import { getFieldTypeIcon } from "../../records/attributeTypes.ts";
import { formatAttributeValue, readAttributeEntry } from "../../records/attributeValues.ts";
import { readSmartFormValue } from "../../records/forms/readSmartFormValue.ts";
import { isWebAddress } from "../attributes/isWebAddress.ts";
import { SmartFormTableCell } from "../attributes/smartForm/SmartFormTableCell.tsx";

/**
 * In this module URL is the field type and hides the global constructor of that name.
 */
const { URL, SIGNATURE, SMART_FORM } = ATTRIBUTE_FIELD_TYPE;

/** A field that the business has added to its customers, or to its bookings. */
export function getAttributeColumn<Item extends { customAttributes?: CustomAttributes }>(
  attribute: CustomAttributeDefinition,
  t: TFunction,
): ColumnDefinition<Item> {
  const { attributeId, fieldType, emoji } = attribute;
  // The first name that isn't empty is used: label, then id, then a general word.
  const header = attribute.label || attributeId || t("Custom Field");
  // A missing attribute goes through the same reader, so callers need no check of their own.
  const readValue = ({ customAttributes }: Item) => readAttributeEntry(customAttributes?.[attributeId]).value;
  return {
    id: `customAttribute_${attributeId}`,
    header,
    enableSorting: false,
    accessorFn: readValue,
    cell: (context) => (
      <AttributeCell {...context} attribute={attribute} label={attribute.label || t("Form")} />
    ),
    meta: {
      ...(emoji ? { headerEmoji: emoji } : { headerIconName: getFieldTypeIcon(fieldType) }),
      exportHeader: header,
      // Signatures and links are written as text here, since a file can't hold their components.
      exportCell(item) {
        const value = readValue(item);
        if (fieldType !== SMART_FORM) return writeCell(value, fieldType);
        // A form's value is a structure and not text, so the file gets one word for a completed
        // form and "-" for any other status.
        return readSmartFormValue(value).status === "completed" ? t("Completed") : "-";
      },
    },
  };
}

interface AttributeCellProps extends Pick<CellContext, "value"> {
  attribute: CustomAttributeDefinition;
  label: string;
}

/**
 * The order matters for links: a URL field whose value is not a web address passes the first test
 * by and ends as plain text. So "javascript:alert(1)" is shown but never becomes an href.
 */
export function AttributeCell({
  value,
  attribute: { fieldType, smartFormTemplate },
  label,
}: AttributeCellProps) {
  if (fieldType === URL && isWebAddress(value)) {
    return (
      <Link variant="with-arrow" external href={value}>
        {value}
      </Link>
    );
  }
  if (fieldType === SIGNATURE) return <SignatureCell value={value} />;
  if (fieldType === SMART_FORM) {
    return <SmartFormTableCell cellContext={{ value }} label={label} template={smartFormTemplate} />;
  }
  return writeCell(value, fieldType);
}

/**
 * A value that formats to an empty string becomes "-", so cells and files have no blanks for these
 * fields.
 */
const writeCell = (value: unknown, fieldType: ATTRIBUTE_FIELD_TYPE): string =>
  formatAttributeValue(value, fieldType, { yes: "✓", no: "-" }) || "-";
