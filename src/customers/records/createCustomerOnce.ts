import type { ListKey } from "../../../contracts/lists.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { callFindCustomersByPhoneNo, callListCustomers, callUpsertCustomer } from "./customerCalls.ts";
import { createSingleWrite } from "./lostAnswers.ts";
import { type CustomerWriter, saveCustomerChanges } from "./writeCustomer.ts";

interface NewCustomer {
  writer: CustomerWriter;
  customer: Customer;
  /** Unix seconds. */
  sentAt: number;
}

/** Clocks differ, and people do not sign up twice within minutes. */
const CLOCK_TOLERANCE = 600;

/** Makes one customer, however often an answer is lost on the way and the person tries again. */
export const createCustomerWriter = () =>
  createSingleWrite<NewCustomer, Customer>({
    getOwner: ({ writer }) => writer.businessId,
    send({ writer, customer }, made) {
      if (!made) return callUpsertCustomer({ ...writer, customer, create: true });
      const { customerId: _create, ...fields } = customer;
      return saveCustomerChanges(writer, made.customerId, fields);
    },
    async findDone({ writer: { businessId }, customer, sentAt }) {
      const namesakes = await listAlike(businessId, customer);
      return namesakes.find(
        ({ customerName, signedUpDate = 0 }) =>
          customerName === customer.customerName && signedUpDate >= sentAt - CLOCK_TOLERANCE,
      );
    },
  });

async function listAlike(businessId: string, { customerPhoneNo, customerName = "" }: Customer) {
  if (customerPhoneNo) return callFindCustomersByPhoneNo({ businessId, customerPhoneNo });
  const filters = [{ key: "customerName", operator: ":" as const, value: customerName }];
  return readAllPages<Customer, ListKey>((lastEvaluatedKey) =>
    callListCustomers({ businessId, filters, pagination: { pageSize: 100, lastEvaluatedKey } }),
  );
}
