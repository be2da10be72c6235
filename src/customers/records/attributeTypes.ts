// The kinds of fields that a business can add to its customers and bookings.
import type { TFunction } from "i18next";
import { ATTRIBUTE_FIELD_TYPE } from "../../../contracts/customers.ts";
import type { IconName } from "../../design-system/icons/ICON_REGISTRY.ts";

/**
 * The list and the checks below use these same constants, so a type cannot be offered under one
 * value and tested under another.
 */
const { TEXT, NUMBER, DATE, BOOLEAN, SELECT, MULTI_SELECT, URL, SIGNATURE, SMART_FORM } =
  ATTRIBUTE_FIELD_TYPE;

/** In the order in which they are offered. */
export const ATTRIBUTE_FIELD_TYPES = [
  { value: TEXT, i18nLabel: "Text", iconName: "text", i18nDescription: "SingleLineText" },
  { value: NUMBER, i18nLabel: "Number", iconName: "number", i18nDescription: "NumericInput" },
  { value: DATE, i18nLabel: "Date", iconName: "calendar", i18nDescription: "DatePicker" },
  { value: BOOLEAN, i18nLabel: "Checkbox", iconName: "checkbox", i18nDescription: "TrueOrFalse" },
  { value: SELECT, i18nLabel: "Select", iconName: "select", i18nDescription: "SingleChoice" },
  {
    value: MULTI_SELECT,
    i18nLabel: "MultiSelect",
    iconName: "multipleSelect",
    i18nDescription: "MultipleChoice",
  },
  { value: URL, i18nLabel: "URL", iconName: "link", i18nDescription: "WebsiteLink" },
  { value: SIGNATURE, i18nLabel: "Signature", iconName: "signature", i18nDescription: "DigitalSignature" },
  { value: SMART_FORM, i18nLabel: "SmartForm", iconName: "form", i18nDescription: "SmartForm" },
] as const;

/**
 * Takes any string, since a stored type may be missing from the list. It then gives undefined, and
 * each caller picks its own fallback.
 */
const findType = (type: string) => ATTRIBUTE_FIELD_TYPES.find(({ value }) => value === type);

/**
 * An unknown type gets the icon of a text field.
 */
export const getFieldTypeIcon = (type: string): IconName => findType(type)?.iconName ?? "text";

/**
 * An unknown type is shown as it is stored, untranslated, rather than as an empty label.
 */
export function getFieldTypeLabel(type: string, t: TFunction): string {
  const known = findType(type);
  return known ? t(known.i18nLabel) : type;
}

/**
 * Translates at the moment of the call, so the options have to be built again after a change of
 * language. Their order is that of the list above.
 */
export const getFieldTypeOptions = (t: TFunction) =>
  ATTRIBUTE_FIELD_TYPES.map(({ value, i18nLabel, iconName, i18nDescription }) => ({
    value,
    label: t(i18nLabel),
    icon: iconName,
    description: t(i18nDescription),
  }));

/**
 * True for the single and the multiple choice alike, the two types whose values are picked from
 * options.
 */
export const isSelectFieldType = (type: string): boolean => type === SELECT || type === MULTI_SELECT;

/**
 * Kept apart because such a field does not fit into a line of text, and listAttributeTexts skips
 * it.
 */
export const isSmartFormFieldType = (type: string): boolean => type === SMART_FORM;
