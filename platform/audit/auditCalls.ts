/*
 * Answers the audit log of one business, the newest entries first, to members with the right to
 * view its tools.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { AuditCalls } from "../../contracts/services/AuditCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { answerList } from "../services/answerList.ts";
import { requireLevel, requireMember } from "../services/rights.ts";
import { auditOf } from "./auditLog.ts";

export const auditCalls: ServiceHandlers<AuditCalls> = {
  "/b/{businessId}/audit": {
    post({ params: { businessId }, body, caller, store }) {
      // Comes first, so that a refusal ends the call before the log is read.
      requireLevel(requireMember(caller, businessId), "tools", PERMISSION_LEVEL.VIEW);
      // Renamed to the range fields that answerList is given.
      const { startAt: fromDateTime, endAt: toDateTime, pagination, filters } = body;
      const request = { fromDateTime, toDateTime, pagination, filters };
      return answerList(auditOf(store), businessId, request, { newestFirst: true, searchIn: [] });
    },
  },
};
