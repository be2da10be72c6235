// What the catalogue's lists can be filtered by. Labels are text keys; the filter bar names values by their options.
import type { TFunction } from "i18next";
import { LIST_OPERATOR } from "../../../contracts/lists.ts";
import type { FilteringProperty } from "../../design-system/filter/FilteringProperty.ts";

/**
 * Destructured so that the property lists below can name the operators briefly.
 */
const { CONTAINS, LACKS, EQUALS, DIFFERS } = LIST_OPERATOR;

/**
 * Spread into the free-text properties below, so a change here reaches reference, name and
 * description alike.
 */
const TEXT = { inputType: "text", operators: [CONTAINS, LACKS], defaultValue: "" } as const;

/**
 * Takes t because label is translated at the call, so the options must be built again when the
 * language changes; i18nLabel keeps the untranslated key.
 */
export const getStatusFilterOptions = (t: TFunction) => [
  { label: t("Active"), i18nLabel: "Active", value: "active" },
  { label: t("Inactive"), i18nLabel: "Inactive", value: "inactive" },
];

/**
 * Status brings no options of its own here; its two values are built by getStatusFilterOptions.
 */
export const getCatalogueFilterProperties = (): FilteringProperty[] => [
  { key: "reference", propertyLabel: "Reference", ...TEXT },
  { key: "name", propertyLabel: "Name", ...TEXT },
  { key: "description", propertyLabel: "Description", ...TEXT },
  { key: "status", propertyLabel: "Status", inputType: "select", operators: [EQUALS, DIFFERS] },
];

/**
 * Adds tags after the four common properties, with one operator and a ready-made filterExpression.
 */
export const getCatalogueListFilterProperties = (): FilteringProperty[] => [
  ...getCatalogueFilterProperties(),
  {
    key: "tags",
    propertyLabel: "Tags",
    inputType: "select",
    operators: [CONTAINS],
    defaultValue: "",
    filterExpression: "contains(#tags, :tags)",
  },
];
