// For tests: customers of the demo business.
import type { Customer } from "../../contracts/records/Customer.ts";
import { callGetCustomer, callUpsertCustomer } from "../customers/records/customerCalls.ts";
import { SALON } from "./sessionTestTools.tsx";

export const BRANCH = "bangsar";

export const makeName = () => `Test ${crypto.randomUUID()}`;

export const addCustomer = (fields: Partial<Customer> = {}): Promise<Customer> =>
  callUpsertCustomer({
    customer: { customerId: "create", customerName: makeName(), ...fields },
    businessId: SALON,
    branchId: BRANCH,
    create: true,
  });

/** As from another desk. Fields that are left out stay. */
export const changeCustomer = (customer: Customer): Promise<Customer> =>
  callUpsertCustomer({ customer, businessId: SALON, branchId: BRANCH, create: false });

export const readCustomer = (customerId: string) => callGetCustomer({ businessId: SALON, customerId });
