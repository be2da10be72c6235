import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { CustomerAtBranch } from "../../records/customerActivity.ts";

/** What every view of the customer's dialog is given. */
export interface CustomerViewProps {
  customer: Customer;
  at: CustomerAtBranch;
}
