import type { QueryClient } from "@tanstack/react-query";
import i18next from "i18next";
import type { ListKey } from "../../../contracts/lists.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import { createSingleWrite } from "../../core/services/lostAnswers.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { callFindCustomersByPhoneNo, callListCustomers, callUpsertCustomer } from "./customerCalls.ts";
import { type CustomerWriter, saveCustomerChanges } from "./writeCustomer.ts";

interface NewCustomer {
  writer: CustomerWriter;
  customer: Customer;
  /** The same from the first letter typed into a form until that is cancelled or closed. */
  draftId: string;
  /** Unix seconds. */
  sentAt: number;
}

/** Clocks differ, and people do not sign up twice within minutes. */
const CLOCK_TOLERANCE = 600;

const CONTACTS = ["customerPhoneNo", "customerEmail"] as const;

/** They outlive the forms: whoever closes one after a lost answer may type the same customer into the next. */
const writers = new WeakMap<QueryClient, ReturnType<typeof createCustomerWriter>>();

/** Makes one customer, however often an answer is lost on the way and the person tries again. */
export function createCustomerOnce(queryClient: QueryClient, newCustomer: NewCustomer): Promise<Customer> {
  const write = writers.get(queryClient) ?? createCustomerWriter();
  writers.set(queryClient, write);
  return write(newCustomer);
}

const createCustomerWriter = () =>
  createSingleWrite<NewCustomer, Customer>({
    isRetry: ({ writer, customer, draftId, sentAt }, earlier) =>
      writer.businessId === earlier.writer.businessId &&
      (draftId === earlier.draftId ||
        (isSamePerson(customer, earlier.customer) && sentAt - earlier.sentAt <= CLOCK_TOLERANCE)),
    // A corrected name looks just like a relative with the same telephone.
    explainConflict: ({ customer }, earlier) =>
      isSamePerson(customer, earlier.customer)
        ? undefined
        : i18next.t("CustomerSavedAfterAll", { name: earlier.customer.customerName }),
    send({ writer, customer }, made) {
      if (!made) return callUpsertCustomer({ ...writer, customer, create: true });
      const { customerId: _create, ...fields } = customer;
      return saveCustomerChanges(writer, made.customerId, fields);
    },
    async findDone({ writer: { businessId }, customer, sentAt }) {
      const namesakes = await listAlike(businessId, customer);
      return namesakes.find(
        (stored) =>
          stored.customerName === customer.customerName &&
          CONTACTS.every((contact) => (stored[contact] ?? "") === (customer[contact] ?? "")) &&
          (stored.signedUpDate ?? 0) >= sentAt - CLOCK_TOLERANCE,
      );
    },
  });

/** The same name, and no contact that says otherwise. */
const isSamePerson = (one: Customer, other: Customer) =>
  one.customerName?.toLowerCase() === other.customerName?.toLowerCase() &&
  CONTACTS.every((contact) => !one[contact] || !other[contact] || one[contact] === other[contact]);

async function listAlike(businessId: string, { customerPhoneNo, customerName = "" }: Customer) {
  if (customerPhoneNo) return callFindCustomersByPhoneNo({ businessId, customerPhoneNo });
  const filters = [{ key: "customerName", operator: ":" as const, value: customerName }];
  return readAllPages<Customer, ListKey>((lastEvaluatedKey) =>
    callListCustomers({ businessId, filters, pagination: { pageSize: 100, lastEvaluatedKey } }),
  );
}
