/*
 * Maps the paths of the business service to their methods, and each method to its body and answer.
 * The calls for assets, customers, analytics, integrations and long texts come in by extension, so
 * one type covers the whole service. A path that two of the extended interfaces declare must have
 * the same type in both, or this one does not compile.
 */
import type { MEMBER_OPERATION } from "../members.ts";
import type { Branch } from "../records/Branch.ts";
import type { Business } from "../records/Business.ts";
import type { Member } from "../records/Member.ts";
import type { OverrideToken } from "../records/OverrideToken.ts";
import type { SettingsDocument } from "../records/SettingsDocument.ts";
import type { AssetCalls } from "./AssetCalls.ts";
import type { CustomerAnalyticsCalls } from "./CustomerAnalyticsCalls.ts";
import type { CustomerCalls } from "./CustomerCalls.ts";
import type { IntegrationCalls } from "./IntegrationCalls.ts";
import type { LongTextCalls } from "./LongTextCalls.ts";

export interface MemberChange {
  /**
   * Partial for every operation, so the compiler does not notice a field that is left out, not
   * even for a new member.
   */
  data: Partial<Member>;
  options: { operation: MEMBER_OPERATION };
}

export interface BusinessService
  extends AssetCalls,
    CustomerCalls,
    CustomerAnalyticsCalls,
    IntegrationCalls,
    LongTextCalls {
  "/business/{businessId}": {
    get: { answer: Business };
    /**
     * Takes some of the fields but answers a whole business.
     */
    patch: { body: Partial<Business>; answer: Business };
  };
  "/b/shortcode/{shortcode}": { get: { answer: Business } };
  "/business/{businessId}/users": { get: { answer: Member[] } };
  /** A new member goes to the id "create". */
  "/business/{businessId}/users/{userId}": { put: { body: MemberChange; answer: { user?: Member } } };
  /** A new branch carries the id "create". */
  "/business/{businessId}/branches": { get: { answer: Branch[] }; put: { body: Branch; answer: Branch } };
  "/business/{businessId}/branches/{branchId}": { get: { answer: Branch }; delete: object };
  "/b/{businessId}/validateBusinessOverride": { post: { body: OverrideToken; answer: { status: string } } };
  /** The id is that of the business, or with "|" and a branch behind it. Nothing is answered before a save. */
  "/b/{id}/s/{settingId}": {
    /**
     * Business and branch share one path segment: business "b1" with branch "b2" is read at
     * "/b/b1|b2/s/{settingId}".
     */
    get: { answer: SettingsDocument | undefined };
    /**
     * Typed as a whole document, unlike the partial PATCH of a business, so a change to one
     * setting has to carry the others along.
     */
    put: { body: SettingsDocument; answer: SettingsDocument };
  };
  "/b/{businessId}/u/{userId}/s/{settingId}": {
    get: { answer: SettingsDocument | undefined };
    put: { body: SettingsDocument; answer: SettingsDocument };
  };
}
