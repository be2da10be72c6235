import type { TAG_PURPOSE } from "../customers.ts";
import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Customer, RecentCustomer } from "../records/Customer.ts";
import type { CustomerMessage } from "../records/CustomerMessage.ts";
import type { ManualTemplate } from "../records/ManualTemplate.ts";
import type { Tag } from "../records/Tag.ts";

/** A new customer carries the id "create". Of one that is there, fields that are left out stay as they are. */
interface CustomerWrite {
  customer: Customer;
  operation: "create" | "update";
}

export interface CombineCustomersRequest {
  /** The one that stays. */
  mainCustomerId: string;
  secondaryCustomerIds: string[];
  mainCustomerOverrides: Partial<Pick<Customer, "customerName" | "customerPhoneNo" | "customerEmail">>;
}

export interface CombineJobStatus {
  /** "completed" and "failed" end the job. */
  status: string;
  /** Per cent. */
  progress: number;
}

export interface CustomerMessagesRequest {
  /** The business id and the customer id, written together. */
  commsId: string;
  fromDateTime?: number;
  toDateTime?: number;
  pagination?: ListRequest["pagination"] | Record<never, never>;
  filters?: ListRequest["filters"];
}

/** Calls of the business service about customers and what is said of them and to them. */
export interface CustomerCalls {
  "/customers": {
    post: { body: ListRequest; answer: ListAnswer<Customer> };
    put: { body: CustomerWrite; answer: Customer };
  };
  "/customers/{customerId}": {
    get: { query: { businessId: string }; answer: Customer };
    delete: { query: { businessId: string; deleteRedeemables?: boolean } };
  };
  "/b/{businessId}/customersByPhoneNo/{customerPhoneNo}": {
    post: { body: { customerPhoneNo: string }; answer: { customers?: Customer[] } };
  };
  "/business/{businessId}/customers/recent": { get: { answer: { recentCustomers: RecentCustomer[] } } };
  "/business/{businessId}/customers/combine": {
    post: { body: CombineCustomersRequest; answer: { jobId: string } };
  };
  "/business/{businessId}/customers/combine/{jobId}": { get: { answer: CombineJobStatus } };
  /** Without a purpose it is the tags of all purposes. */
  "/b/{businessId}/tags": {
    post: { body: ListRequest & { purpose?: TAG_PURPOSE }; answer: { result?: Tag[] } };
  };
  /** A new tag is written under the id "create". */
  "/b/{businessId}/tags/{tagId}": {
    put: { body: Tag; answer: Tag };
    delete: { query: { removeFromItems?: boolean } };
  };
  "/b/{businessId}/u/{userId}/messages": {
    post: { body: CustomerMessagesRequest; answer: { result: CustomerMessage[] } };
  };
  "/b/{businessId}/branches/{branchId}/manualTemplate": {
    post: { body: Pick<ListRequest, "pagination" | "filters">; answer: { result: ManualTemplate[] } };
    /** A new template carries the id "create". */
    put: { body: ManualTemplate; answer: ManualTemplate };
  };
  "/b/{businessId}/branches/{branchId}/manualTemplate/{templateId}": { delete: object };
}
