import { LIST_OPERATOR } from "../../../../contracts/lists.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { CustomerFilterInput } from "./CustomerFilterInput.tsx";

/** For lists that a customer's page links to. */
export const CUSTOMER_FILTER = {
  key: "customerId",
  propertyLabel: "Customer",
  inputType: "custom",
  customInputComponent: CustomerFilterInput,
  operators: [LIST_OPERATOR.EQUALS],
  isLinkOnly: true,
} as const satisfies FilteringProperty;
