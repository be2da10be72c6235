// Every customer that a service answers is normalised here, before anything else sees it.
import {
  FREE_TEXT_SEARCH,
  type ListAnswer,
  type ListFilter,
  type ListPagination,
} from "../../../contracts/lists.ts";
import type { Customer, RecentCustomer } from "../../../contracts/records/Customer.ts";
import type {
  CustomerUploadAnswer,
  CustomerUploadRow,
} from "../../../contracts/services/CatalogueService.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { completePage } from "../../core/services/readAllPages.ts";
import { businessApi, catalogueApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";
import { normalizeCustomerRedeemables } from "./redeemables/normalizeCustomerRedeemables.ts";

interface CustomerListRequest {
  businessId: string;
  filters?: ListFilter[];
  pagination?: ListPagination;
}

/** Who searches for a telephone number finds it however it was written, and a name as people say it. */
export async function callListCustomers({
  filters = [],
  ...request
}: CustomerListRequest): Promise<ListAnswer<Customer>> {
  const dialled = filters.map(asDialled);
  const words = dialled.flatMap(splitWords);
  const otherWays = [
    // Imported numbers may hold the marks that were typed.
    ...(dialled.some((filter, index) => filter !== filters[index]) ? [filters] : []),
    ...(words.length > filters.length ? [words] : []),
  ];
  let found = await listCustomers({ ...request, filters: dialled });
  for (const way of otherWays) {
    // A further page may be empty, though the search has found somebody.
    if (found.result.length > 0 || found.totalCount > 0) break;
    found = await listCustomers({ ...request, filters: way });
  }
  return found;
}

const MOST_WORDS = 8;

/** "aina mansor" is Nur Aina binti Mansor. Numbers stay whole. */
function splitWords(filter: ListFilter): ListFilter[] {
  const text = String(filter.value);
  const words = text.trim().split(/\s+/);
  const isSaid = filter.key === FREE_TEXT_SEARCH && /\p{L}/u.test(text) && words.length <= MOST_WORDS;
  return isSaid ? words.map((value) => ({ ...filter, value })) : [filter];
}

/** Digits with nothing but blanks, dashes, brackets and a plus, and the invisible marks that telephones copy along. */
const PHONE_NUMBER = /^[\d\s()+\p{Pd}\p{Cf}]+$/u;

/** Numbers are stored without marks, and with the country's code in place of the first 0. */
function asDialled(filter: ListFilter): ListFilter {
  const text = String(filter.value);
  const digits = text.replace(/\D/g, "");
  const value = digits.replace(/^0+(?=\d)/, "");
  const isSearch = filter.key === FREE_TEXT_SEARCH || filter.key === "customerPhoneNo";
  const isNumber = isSearch && PHONE_NUMBER.test(text) && digits.length >= 7;
  return isNumber && value !== text ? { ...filter, value } : filter;
}

async function listCustomers({ businessId, filters, pagination }: CustomerListRequest) {
  const answer = await takeBody(
    businessApi.POST("/customers", {
      body: { businessId, pagination, filters },
      headers: await getAuthHeaders(),
    }),
  );
  return completePage(answer, normalizeCustomerRedeemables);
}

/** Writes the whole record. Fields that are left out stay as they are. */
export async function callUpsertCustomer({
  customer,
  businessId,
  branchId,
  create,
}: {
  customer: Customer;
  businessId: string;
  branchId: string;
  create: boolean;
}): Promise<Customer> {
  const customerId = create ? "create" : customer.customerId;
  return normalizeCustomerRedeemables(
    await takeBody(
      businessApi.PUT("/customers", {
        body: {
          customer: { ...customer, customerId, businessId, branchId },
          operation: create ? "create" : "update",
        },
        headers: await getAuthHeaders(),
      }),
    ),
  );
}

export const callGetCustomer = async ({
  businessId,
  customerId,
}: {
  businessId: string;
  customerId: string;
}): Promise<Customer> =>
  normalizeCustomerRedeemables(
    await takeBody(
      businessApi.GET("/customers/{customerId}", {
        params: { path: { customerId }, query: { businessId } },
        headers: await getAuthHeaders(),
      }),
    ),
  );

export async function callDeleteCustomer({
  businessId,
  customerId,
  deleteRedeemables,
}: {
  businessId: string;
  customerId: string;
  deleteRedeemables?: boolean;
}): Promise<void> {
  await takeAnswer(
    businessApi.DELETE("/customers/{customerId}", {
      params: {
        path: { customerId },
        query: { businessId, ...(deleteRedeemables && { deleteRedeemables }) },
      },
      headers: await getAuthHeaders(),
    }),
  );
}

export const callBulkUploadCustomers = async ({
  businessId,
  customers,
}: {
  businessId: string;
  customers: CustomerUploadRow[];
}): Promise<CustomerUploadAnswer> =>
  takeBody(
    catalogueApi.POST("/b/{businessId}/customers/bulkupload", {
      params: { path: { businessId } },
      body: { customers },
      headers: await getAuthHeaders(),
    }),
  );

/** The number in E.164, whole: it finds nobody by a part of it. */
export async function callFindCustomersByPhoneNo({
  businessId,
  customerPhoneNo,
}: {
  businessId: string;
  customerPhoneNo: string;
}): Promise<Customer[]> {
  const { customers = [] } = await takeBody(
    businessApi.POST("/b/{businessId}/customersByPhoneNo/{customerPhoneNo}", {
      params: { path: { businessId, customerPhoneNo } },
      body: { customerPhoneNo },
      headers: await getAuthHeaders(),
    }),
  );
  return customers.map(normalizeCustomerRedeemables);
}

export const callListRecentCustomers = async ({
  businessId,
}: {
  businessId: string;
}): Promise<{ recentCustomers: RecentCustomer[] }> =>
  takeAnswer(
    businessApi.GET("/business/{businessId}/customers/recent", {
      params: { path: { businessId } },
      headers: await getAuthHeaders(),
    }),
  );
