// How a customer's record is written: only what was edited, laid over the record as it is at that moment.
import type { Customer } from "../../../contracts/records/Customer.ts";
import { callGetCustomer, callUpsertCustomer } from "./customerCalls.ts";
import { type CustomerChanges, holdsChanges, layOverCustomer } from "./customerChanges.ts";
import { settleWrite } from "./lostAnswers.ts";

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
  const changes = hidesContacts ? withoutContacts(edited) : edited;
  const read = () => callGetCustomer({ businessId, customerId });
  return settleWrite(
    async () => {
      const record = layOverCustomer(await read(), changes);
      const customer = hidesContacts ? withoutContacts(record) : record;
      return callUpsertCustomer({ customer, businessId, branchId, create: false });
    },
    async () => {
      const customer = await read();
      return holdsChanges(customer, changes) ? customer : undefined;
    },
  );
}

function withoutContacts<Fields extends CustomerChanges>(fields: Fields) {
  const { customerPhoneNo: _phone, customerEmail: _email, ...others } = fields;
  return others;
}
