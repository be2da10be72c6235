import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";

const { CONTAINS, LACKS, EQUALS, AT_LEAST, BELOW } = LIST_OPERATOR;

const TEXT = { inputType: "text", operators: [CONTAINS, LACKS] } as const;
const AMOUNT = {
  inputType: "number",
  operators: [EQUALS, AT_LEAST, BELOW],
  defaultOperator: AT_LEAST,
} as const;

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
  { key: "balance", propertyLabel: "Balance", ...AMOUNT },
  { key: "rewardPts", propertyLabel: "RewardPts", ...AMOUNT },
  { key: "credit", propertyLabel: "Credits", ...AMOUNT },
  {
    key: "birthdayMonthDay",
    propertyLabel: "BirthdayMonth",
    inputType: "date-months",
    operators: [EQUALS, AT_LEAST, BELOW],
  },
] as const satisfies readonly FilteringProperty[];
