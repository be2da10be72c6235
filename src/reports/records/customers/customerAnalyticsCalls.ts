/*
 * Asks the business service for the customer figures of a period, each call fetching fresh headers
 * before it posts. An answer without a result becomes an empty list, so callers need not tell the
 * two apart.
 */
import type { CustomerPeriod } from "../../../../contracts/services/CustomerAnalyticsCalls.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../../core/services/serviceClients.ts";
import { takeBody } from "../../../core/services/takeAnswer.ts";

export async function callGetCustomerDemography(body: CustomerPeriod) {
  const call = { body, headers: await getAuthHeaders() };
  return (await takeBody(businessApi.POST("/analytics/customers/demography", call))).result ?? [];
}

/**
 * Only visits are asked for by branch; the other two calls cover the whole business.
 */
export async function callGetCustomerVisits(body: CustomerPeriod & { branchId: string }) {
  const call = { body, headers: await getAuthHeaders() };
  return (await takeBody(businessApi.POST("/analytics/customers/visits", call))).result ?? [];
}

export async function callGetCustomerRewardsAndBalance(body: CustomerPeriod) {
  const call = { body, headers: await getAuthHeaders() };
  return (await takeBody(businessApi.POST("/analytics/customers/rewardsAndBalance", call))).result ?? [];
}
