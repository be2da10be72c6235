/*
 * Lists a business's quotations and reads single ones, both under the payment rights at viewing
 * level. Membership is settled first, and the member it yields drives the branch check. The list
 * narrows its result by the member's branches, while the single read has to fetch the quotation
 * before it knows which branch to check.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Quotation } from "../../contracts/records/Quotation.ts";
import type { QuotationCalls } from "../../contracts/services/QuotationCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { anyOf } from "../recordFilters.ts";
import { answerList } from "./answerList.ts";
import { ofBranches, requireInBranch, worksIn } from "./branchRights.ts";
import { findBusinessId, found } from "./found.ts";
import { requireMember } from "./rights.ts";

export const quotationsOf = (store: RecordStore) => store.shelf<Quotation>("quotations");

export const quotationCalls: ServiceHandlers<QuotationCalls> = {
  "/quotations": {
    post({ body, caller, store }) {
      const member = requireMember(caller, body.businessId);
      // An empty branch id counts as none, because of ||, and the member's first branch stands in.
      // Without branches this stays undefined.
      const branchId = body.branchId || member.branches?.[0]?.branchId;
      requireInBranch(store, member, ["payment", "payment_self"], PERMISSION_LEVEL.VIEW, branchId);
      return answerList(quotationsOf(store), body.businessId, body, {
        newestFirst: true,
        searchIn: ["quotationId|", "customerName", "note"],
        fields: { quotationId: ["quotationId|"] },
        always: worksIn(store, member) ? [] : anyOf(ofBranches(member.branches)),
      });
    },
  },
  "/quotations/{quotationId}": {
    get({ params: { quotationId }, caller, store }) {
      // The address names no business, so it has to be found from the quotation's id before
      // membership can be checked.
      const businessId = findBusinessId(store, quotationId);
      const member = requireMember(caller, businessId);
      const quotation = found(quotationsOf(store).get(businessId, quotationId));
      requireInBranch(store, member, ["payment", "payment_self"], PERMISSION_LEVEL.VIEW, quotation.branchId);
      return { quotation };
    },
  },
};
