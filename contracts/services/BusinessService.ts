import type { Branch } from "../records/Branch.ts";
import type { Business } from "../records/Business.ts";
import type { Member } from "../records/Member.ts";

export interface BusinessService {
  "/business/{businessId}": { get: { answer: Business } };
  "/business/{businessId}/users": { get: { answer: Member[] } };
  "/business/{businessId}/branches": { get: { answer: Branch[] } };
  "/business/{businessId}/branches/{branchId}": { get: { answer: Branch } };
}
