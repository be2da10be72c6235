import { PAYMENT_STATUS } from "../../contracts/payments.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { EinvoiceService } from "../../contracts/services/EinvoiceService.ts";
import type { Caller } from "../Caller.ts";
import { defineService } from "../defineService.ts";
import { invoicedPaymentsOf, invoicesOf, issueInvoice, TIN_BY_NRIC } from "../einvoices/issueInvoice.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { levelInBranch } from "./branchRights.ts";
import { found } from "./found.ts";
import { levelOf, requireLevel, requireMember } from "./rights.ts";

const { VIEW } = PERMISSION_LEVEL;

export const einvoiceService = defineService<EinvoiceService>({
  "/b/{businessId}/submit-doc": {
    post({ params: { businessId }, body: { paymentIds, branchId, customerDetails }, caller, store, now }) {
      const member = enter(caller, businessId);
      if (!Array.isArray(paymentIds) || paymentIds.length === 0)
        throw new Refusal(400, "No payment is named");
      if (customerDetails && !customerDetails.tin) throw new Refusal(400, "The buyer has no TIN");
      const business = found(shelfOf(store, "businesses").get(businessId, businessId));
      if (!business.regulatory?.malaysia?.tinId) throw new Refusal(400, "The business has no TIN");
      return store.together(() => {
        const payments = [...new Set(paymentIds)].map((paymentId) => {
          const payment = found(shelfOf(store, "payments").get(businessId, paymentId));
          const number = paymentId.split("|")[1];
          if (!maySee(store, member, payment)) throw new Refusal(403, "You do not have the right to do this");
          if (payment.status !== PAYMENT_STATUS.PAID) throw new Refusal(409, `Payment ${number} is not paid`);
          if (invoicedPaymentsOf(store).get(businessId, paymentId)) {
            throw new Refusal(409, `Payment ${number} is already on an e-invoice`);
          }
          return payment;
        });
        const { documentUid: uuid, result } = issueInvoice(store, {
          business,
          branch: shelfOf(store, "branches").get(businessId, branchId),
          payments,
          buyer: customerDetails,
          at: now(),
        });
        return result === "accepted"
          ? { acceptedDocuments: [{ uuid }], rejectedDocuments: [] }
          : { acceptedDocuments: [], rejectedDocuments: [{ uuid }] };
      });
    },
  },
  "/b/search-tin": {
    post({ body: { businessId, idValue }, caller }) {
      enter(caller, businessId);
      return { tin: found(TIN_BY_NRIC.get(idValue)) };
    },
  },
  "/b/{businessId}/getAllInvoice": {
    get({ params: { businessId }, caller, store }) {
      const member = enter(caller, businessId);
      const kept = invoicesOf(store).list(businessId, { newestFirst: true });
      const result = kept.filter((invoice) => maySee(store, member, invoice)).map(({ document }) => document);
      return { result, pagination: {}, totalCount: result.length };
    },
  },
  "/b/{businessId}/getInvoice/{documentUid}": {
    get({ params: { businessId, documentUid }, caller, store }) {
      const member = enter(caller, businessId);
      const invoice = found(invoicesOf(store).get(businessId, documentUid));
      if (!maySee(store, member, invoice)) throw new Refusal(403, "This belongs to somebody else");
      return { Item: invoice.document };
    },
  },
});

/** These calls name no branch, so the right in any of the member's branches will do. */
function enter(caller: Caller, businessId: string): Member {
  const member = requireMember(caller, businessId);
  const runsPayments = member.branches?.some(({ branchId }) => levelOf(member, "payment", branchId) >= VIEW);
  if (!runsPayments) requireLevel(member, ["payment", "payment_self"], VIEW);
  return member;
}

const maySee = (
  store: RecordStore,
  member: Member,
  { branchId, memberIds }: Pick<Payment, "branchId" | "memberIds">,
) => levelInBranch(store, member, "payment", branchId) >= VIEW || memberIds?.includes(member.userId) === true;
