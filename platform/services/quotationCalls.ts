import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Quotation } from "../../contracts/records/Quotation.ts";
import type { QuotationCalls } from "../../contracts/services/QuotationCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { answerList } from "./answerList.ts";
import { found } from "./found.ts";
import { requireLevel, requireMember } from "./rights.ts";

export const quotationsOf = (store: RecordStore) => store.shelf<Quotation>("quotations");

export const quotationCalls: ServiceHandlers<QuotationCalls> = {
  "/quotations": {
    post({ body, caller, store }) {
      const member = requireMember(caller, body.businessId);
      requireLevel(member, ["payment", "payment_self"], PERMISSION_LEVEL.VIEW, body.branchId);
      return answerList(quotationsOf(store), body.businessId, body, {
        newestFirst: true,
        searchIn: ["quotationId", "customerName", "note"],
      });
    },
  },
  "/quotations/{quotationId}": {
    get({ params: { quotationId }, caller, store }) {
      const [businessId = ""] = quotationId.split("|");
      const member = requireMember(caller, businessId);
      const quotation = found(quotationsOf(store).get(businessId, quotationId));
      requireLevel(member, ["payment", "payment_self"], PERMISSION_LEVEL.VIEW, quotation.branchId);
      return { quotation };
    },
  },
};
