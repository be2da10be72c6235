/*
 * Asks for one page of audit entries. The business goes into the path as well as the body, and the
 * headers are awaited before the request is sent.
 */
import type { AuditRequest } from "../../../../contracts/services/AuditCalls.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { accountApi } from "../../../core/services/serviceClients.ts";
import { takeBody } from "../../../core/services/takeAnswer.ts";

export const callListAuditLog = async (request: AuditRequest) =>
  takeBody(
    accountApi.POST("/b/{businessId}/audit", {
      params: { path: { businessId: request.businessId } },
      body: request,
      headers: await getAuthHeaders(),
    }),
  );
