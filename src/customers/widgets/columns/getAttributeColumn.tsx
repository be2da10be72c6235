import type { TFunction } from "i18next";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributes } from "../../../../contracts/records/CustomAttributeValue.ts";
import { SignatureCell } from "../../../design-system/collection/cells/SignatureCell.tsx";
import type {
  CellContext,
  ColumnDefinition,
} from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import { readAttributeEntry } from "../../records/attributeValues.ts";
import { isWebAddress } from "../attributes/isWebAddress.ts";
import { readSmartFormValue } from "../attributes/smartForm/readSmartFormValue.ts";
import { SmartFormTableCell } from "../attributes/smartForm/SmartFormTableCell.tsx";
import { formatAttributeValue } from "./formatAttributeValue.ts";

const { URL, SIGNATURE, SMART_FORM } = ATTRIBUTE_FIELD_TYPE;

/** A field that the business has added to its customers, or to its bookings. */
export function getAttributeColumn<Item extends { customAttributes?: CustomAttributes }>(
  attribute: CustomAttributeDefinition,
  t: TFunction,
): ColumnDefinition<Item> {
  const { attributeId, fieldType, emoji } = attribute;
  const header = attribute.label || attributeId || t("Custom Field");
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
      ...(emoji ? { headerEmoji: emoji } : { headerIconName: getAttributeHeaderIcon(fieldType) }),
      exportHeader: header,
      exportCell(item) {
        const value = readValue(item);
        if (fieldType !== SMART_FORM) return formatAttributeValue(value, fieldType);
        return readSmartFormValue(value).status === "completed" ? t("Completed") : "-";
      },
    },
  };
}

interface AttributeCellProps extends Pick<CellContext, "value"> {
  attribute: CustomAttributeDefinition;
  label: string;
}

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
  return formatAttributeValue(value, fieldType);
}

const HEADER_ICONS: Record<ATTRIBUTE_FIELD_TYPE, IconName> = {
  text: "text",
  number: "number",
  date: "calendar",
  select: "select",
  multiSelect: "select",
  boolean: "checkbox",
  url: "link",
  signature: "signature",
  smartForm: "form",
};

const getAttributeHeaderIcon = (fieldType: ATTRIBUTE_FIELD_TYPE): IconName =>
  HEADER_ICONS[fieldType] ?? "custom";
