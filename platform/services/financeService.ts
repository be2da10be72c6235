import { LIST_OPERATOR } from "../../contracts/lists.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { FinanceService } from "../../contracts/services/FinanceService.ts";
import { defineService } from "../defineService.ts";
import { shelfOf } from "../shelfOf.ts";
import { answerList, type ListRules } from "./answerList.ts";
import { found } from "./found.ts";
import { levelOf, requireLevel, requireMember } from "./rights.ts";

const PAYMENT_LIST: ListRules = {
  newestFirst: true,
  searchIn: ["paymentId", "customerName", "customerPhoneNo", "customerEmail", "items[].name", "note"],
  fields: { paymentModes: ["paymentMode", "payments[].paymentMethod"], amount: ["totalIncludingTax"] },
};

export const financeService = defineService<FinanceService>({
  "/payments": {
    post({ body, caller, store }) {
      const member = requireMember(caller, body.businessId);
      requireLevel(member, ["payment", "payment_self"], PERMISSION_LEVEL.VIEW, body.branchId);
      return answerList(shelfOf(store, "payments"), body.businessId, body, {
        ...PAYMENT_LIST,
        always: seesOnlyOwn(member, body.branchId)
          ? [{ fields: ["memberIds"], operator: LIST_OPERATOR.EQUALS, value: member.userId }]
          : [],
      });
    },
  },
  "/payments/{paymentId}": {
    get({ params: { paymentId }, caller, store }) {
      const [businessId = ""] = paymentId.split("|");
      const member = requireMember(caller, businessId);
      const payment = found(shelfOf(store, "payments").get(businessId, paymentId));
      const isOwn = payment.memberIds?.includes(member.userId);
      requireLevel(
        member,
        isOwn ? ["payment", "payment_self"] : "payment",
        PERMISSION_LEVEL.VIEW,
        payment.branchId,
      );
      return { payment };
    },
  },
});

const seesOnlyOwn = (member: Member, branchId: string | undefined) =>
  levelOf(member, "payment", branchId) < PERMISSION_LEVEL.VIEW;
