/*
 * Reads, saves and tests the Tangent configuration of a business through the typed API client,
 * with fresh auth headers for each call. The reads and the test replace a missing answer with a
 * plain default, while the save has none.
 */
import type {
  TangentConfig,
  TangentConfigInput,
  TangentConfigResponse,
  TangentTestInput,
  TangentTestResult,
} from "../../../contracts/records/TangentConfig.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

/**
 * Shared by the read and the save, which differ only in the method.
 */
const CONFIG = "/b/{businessId}/tangent/config/{branchId}";

export async function callListTangentConfigs(businessId: string): Promise<{ config?: TangentConfig }[]> {
  const call = { params: { path: { businessId } }, headers: await getAuthHeaders() };
  return (await takeAnswer(businessApi.GET("/b/{businessId}/tangent/configs", call)))?.configs ?? [];
}

export async function callGetTangentConfig(
  businessId: string,
  branchId: string,
): Promise<TangentConfigResponse> {
  const call = { params: { path: { businessId, branchId } }, headers: await getAuthHeaders() };
  // No answer reads as a configuration without a stored password, so callers need not handle
  // undefined.
  return (await takeAnswer(businessApi.GET(CONFIG, call))) ?? { hasPassword: false };
}

export async function callPutTangentConfig(
  businessId: string,
  branchId: string,
  body: TangentConfigInput,
): Promise<TangentConfigResponse> {
  const params = { path: { businessId, branchId } };
  // Uses `takeBody` and no fallback, so a save is not passed off as an empty configuration.
  return takeBody(businessApi.PUT(CONFIG, { params, body, headers: await getAuthHeaders() }));
}

export async function callTestTangentConnection(
  businessId: string,
  body: TangentTestInput,
): Promise<TangentTestResult> {
  const call = { params: { path: { businessId } }, body, headers: await getAuthHeaders() };
  // A test that brings no answer counts as a failed connection.
  return (
    (await takeAnswer(businessApi.POST("/b/{businessId}/tangent/test-connection", call))) ?? { ok: false }
  );
}
