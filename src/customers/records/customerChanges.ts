import type { Customer } from "../../../contracts/records/Customer.ts";

/** The edited fields alone. */
export type CustomerChanges = Partial<Customer>;

/** Custom attributes count one by one. */
export const CUSTOMER_ENTRIES = ["customAttributes"] as const;
