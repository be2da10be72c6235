// How a customer's record is written: only what was edited, laid over the record as it is at that moment.
import type { Customer } from "../../../contracts/records/Customer.ts";
import { resolveChanges, saveChanges } from "../../core/services/recordChanges.ts";
import { callGetCustomer, callUpsertCustomer } from "./customerCalls.ts";
import type { CustomerChanges } from "./customerChanges.ts";

export interface CustomerWriter {
  businessId: string;
  branchId: string;
  /** The member may not see contacts, so they are neither changed nor sent. */
  hidesContacts: boolean;
}

export async function saveCustomerChanges(
  { businessId, branchId, hidesContacts }: CustomerWriter,
  customerId: string,
  edited: CustomerChanges,
): Promise<Customer> {
  const allowed = <Fields extends Partial<Customer>>(fields: Fields) =>
    hidesContacts ? withoutContacts(fields) : fields;
  return saveChanges({
    read: () => callGetCustomer({ businessId, customerId }),
    write: (record) => callUpsertCustomer({ customer: allowed(record), businessId, branchId, create: false }),
    changes: (stored) => allowed(resolveChanges(edited, stored)),
  });
}

function withoutContacts<Fields extends Partial<Customer>>(fields: Fields) {
  const { customerPhoneNo: _phone, customerEmail: _email, ...others } = fields;
  return others;
}
