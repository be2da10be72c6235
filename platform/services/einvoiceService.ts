import { PAYMENT_STATUS } from "../../contracts/payments.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import {
  type EinvoiceService,
  NOT_INVOICEABLE,
  type NotInvoiceable,
} from "../../contracts/services/EinvoiceService.ts";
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
        const ids = [...new Set(paymentIds)];
        const payments = ids.flatMap((id) => shelfOf(store, "payments").get(businessId, id) ?? []);
        if (!payments.every((payment) => maySee(store, member, payment)))
          throw new Refusal(403, "You do not have the right to do this");
        requireToInvoice(store, businessId, ids);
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

const FAULTS = ["deleted", "not paid", "already on an e-invoice"] as const;

/** Names all at once that cannot be on a document, so that they can be left out together. */
function requireToInvoice(store: RecordStore, businessId: string, paymentIds: string[]): void {
  function findFault(paymentId: string): (typeof FAULTS)[number] | undefined {
    const payment = shelfOf(store, "payments").get(businessId, paymentId);
    if (payment === undefined) return "deleted";
    if (payment.status !== PAYMENT_STATUS.PAID) return "not paid";
    return invoicedPaymentsOf(store).get(businessId, paymentId) && "already on an e-invoice";
  }
  const refused = paymentIds.map((id) => ({ id, fault: findFault(id) })).filter(({ fault }) => fault);
  if (refused.length === 0) return;
  const reasons = FAULTS.flatMap((reason) => {
    const numbers = refused.filter(({ fault }) => fault === reason).map(({ id }) => id.split("|").at(-1));
    if (numbers.length === 0) return [];
    return numbers.length === 1
      ? `Payment ${numbers} is ${reason}`
      : `Payments ${numbers.join(", ")} are ${reason}`;
  });
  const details: NotInvoiceable = { paymentIds: refused.map(({ id }) => id) };
  throw new Refusal(409, reasons.join(". "), NOT_INVOICEABLE, { details });
}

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
