/*
 * Lists the customer properties that can be filtered on, each with its input type, the operators
 * allowed for it and, for some, a default operator. The shapes shared by text, number and money
 * properties are spread into the entries. The list is checked against FilteringProperty, yet keeps
 * its literal types.
 */
import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";

const { CONTAINS, LACKS, EQUALS, AT_LEAST, BELOW } = LIST_OPERATOR;

const TEXT = { inputType: "text", operators: [CONTAINS, LACKS] } as const;
const NUMBER = {
  inputType: "number",
  operators: [EQUALS, AT_LEAST, BELOW],
  defaultOperator: AT_LEAST,
} as const;
/**
 * Takes the operators and the default operator from NUMBER. Only the input type differs, because a
 * key written after the spread wins.
 */
const MONEY = { ...NUMBER, inputType: "money" } as const;

/** What customers can be filtered by, in the order in which it is offered. */
export const CUSTOMER_FILTERS = [
  { key: "reference", propertyLabel: "Reference", ...TEXT },
  { key: "customerName", propertyLabel: "PersonName", ...TEXT },
  { key: "customerEmail", propertyLabel: "Email", ...TEXT },
  { key: "customerPhoneNo", propertyLabel: "PhoneNo", ...TEXT },
  {
    key: "tags",
    propertyLabel: "Tags",
    inputType: "select",
    operators: [CONTAINS, LACKS],
    filterExpression: "contains(#tags, :tags)",
  },
  {
    key: "lastBookingDate",
    propertyLabel: "lastVisit",
    inputType: "date",
    operators: [EQUALS, AT_LEAST, BELOW],
    defaultOperator: BELOW,
  },
  { key: "balance", propertyLabel: "Balance", ...MONEY },
  { key: "rewardPts", propertyLabel: "RewardPts", ...NUMBER },
  { key: "credit", propertyLabel: "Credits", ...MONEY },
  {
    key: "birthdayMonthDay",
    propertyLabel: "BirthdayMonth",
    inputType: "date-months",
    operators: [EQUALS, AT_LEAST, BELOW],
  },
] as const satisfies readonly FilteringProperty[];
