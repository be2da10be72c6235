import { PAYMENT_OPERATION, PAYMENT_STATUS } from "../../contracts/payments.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { FinanceService } from "../../contracts/services/FinanceService.ts";
import { addUpReceipt } from "../../rules/addUpReceipt.ts";
import { DEFAULT_CURRENCY } from "../../rules/currencies.ts";
import { isEmailAddress } from "../../rules/isEmailAddress.ts";
import { defineService } from "../defineService.ts";
import { toCents } from "../money.ts";
import { choosePayments } from "../payments/choosePayments.ts";
import { findPayment, findSale, requireToRecord } from "../payments/paymentRights.ts";
import { requireAmounts } from "../payments/requireAmounts.ts";
import { createPayment, deletePayment, editPayment, voidPayment } from "../payments/writePayment.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { answerList, type ListRules } from "./answerList.ts";
import { expenseCalls } from "./expenseCalls.ts";
import { found } from "./found.ts";
import { quotationCalls } from "./quotationCalls.ts";
import { requireMember } from "./rights.ts";

const PAYMENT_LIST: ListRules = {
  newestFirst: true,
  searchIn: ["paymentId|", "customerName", "customerPhoneNo", "customerEmail", "items[].name", "note"],
  fields: {
    paymentId: ["paymentId|"],
    paymentModes: ["paymentMode", "payments[].paymentMethod"],
    amount: ["totalIncludingTax"],
  },
};

export const financeService = defineService<FinanceService>({
  ...expenseCalls,
  ...quotationCalls,
  "/payments": {
    post({ body, caller, store, now }) {
      const member = requireMember(caller, body.businessId);
      const clock = { now: now(), timeZone: timeZoneOf(store, body.businessId) };
      const { period, always } = choosePayments(store, member, body, clock);
      const rules = { ...PAYMENT_LIST, always };
      return answerList(shelfOf(store, "payments"), body.businessId, { ...body, ...period }, rules);
    },
  },
  "/payments/{paymentId}": {
    get({ params, caller, store }) {
      const { payment } = findSale(store, caller, params.paymentId, PERMISSION_LEVEL.VIEW);
      return { payment };
    },
    put({ params: { paymentId }, body: { data, options }, caller, store, now }) {
      const writer = { store, userId: caller.userId ?? "", now: now() };
      const { CREATE, EDIT, VOID, DELETE } = PAYMENT_OPERATION;
      const find = (level: PERMISSION_LEVEL) => findPayment(store, caller, paymentId, level);
      return store.together(() => {
        switch (options.operation) {
          case CREATE: {
            const member = requireMember(caller, data.businessId ?? "");
            requireAmounts(data);
            requireToRecord(store, member, data);
            return createPayment(writer, data.businessId ?? "", data);
          }
          case EDIT: {
            const { payment, hasLevel } = findSale(store, caller, paymentId, PERMISSION_LEVEL.EDIT);
            requireAmounts(data);
            return editPayment(writer, payment, hasLevel ? data : takeSignature(payment, data));
          }
          case VOID:
            return voidPayment(writer, find(PERMISSION_LEVEL.EDIT));
          case DELETE:
            return deletePayment(writer, find(PERMISSION_LEVEL.DELETE));
          default:
            find(PERMISSION_LEVEL.EDIT);
            throw new Refusal(400, "No such operation");
        }
      });
    },
  },
  "/b/{businessId}/payment/{paymentId}/emailReceipt": {
    post({ params: { businessId, paymentId }, body: { emails }, caller, store, outbox }) {
      requireMember(caller, businessId);
      const { payment } = findSale(store, caller, paymentId, PERMISSION_LEVEL.VIEW);
      if (!isEmailAddress(emails)) throw new Refusal(400, "That is no e-mail address");
      const { name, currency } = found(shelfOf(store, "businesses").get(businessId, businessId));
      const code = (payment.currency || currency || DEFAULT_CURRENCY).toUpperCase();
      const amount = `${code} ${toCents(addUpReceipt(payment).grandTotal).toFixed(2)}`;
      const voided = payment.status === PAYMENT_STATUS.CANCELLED ? " This payment has been voided." : "";
      outbox.send({
        to: emails,
        subject: `Your receipt from ${name}`,
        text: `Thank you for your visit. Your total was ${amount} (${paymentId.split("|")[1]}).${voided}`,
      });
    },
  },
});

/** The signature travels as an edit of the whole payment. */
const takeSignature = (
  payment: Payment,
  {
    customerSignature = payment.customerSignature,
    customerSignatureCreatedAt = payment.customerSignatureCreatedAt,
  }: Payment,
): Payment => ({ ...payment, customerSignature, customerSignatureCreatedAt });
