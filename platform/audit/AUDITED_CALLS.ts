// The calls that leave a trace in the audit log, and which record each of them writes.
import { BOOKING_OPERATION } from "../../contracts/bookings.ts";
import { MEMBER_OPERATION } from "../../contracts/members.ts";
import { PAYMENT_OPERATION } from "../../contracts/payments.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { CheckoutCart } from "../../contracts/records/CheckoutCart.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { ManualTemplate } from "../../contracts/records/ManualTemplate.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import { REDEEMABLE_CREDIT_ACTION, REDEEMABLE_VOUCHER_ACTION } from "../../contracts/redeemables.ts";
import { getMemberName } from "../../rules/getMemberName.ts";
import type { RecordStore, Shelf } from "../RecordStore.ts";
import { discountsOf, vouchersOf } from "../services/offerCalls.ts";
import { rewardProgramsOf } from "../services/patternCalls.ts";
import { notificationSettingsOf } from "../services/personalCalls.ts";
import { savedCartsOf } from "../services/savedCartCalls.ts";
import { shelfOf } from "../shelfOf.ts";

/**
 * What auditWrite needs to know about one call. It looks the call up by method and address, finds
 * the record's id by idField and reads the record both before and after the work.
 */
export interface AuditedCall {
  /** The beginning of the entry's key. */
  resource: string;
  /** The field that names the record, in the address, the body and the answer. */
  idField: string;
  /**
   * Takes the store at the time of the call, because the table is built before there is one. The
   * shelf is read before the work too, so that a deleted record can still be named.
   */
  shelfOf(store: RecordStore): Shelf<object>;
  /** Undefined for a record that has no name. */
  nameOf(record: object): string | undefined;
  /** The end of the key for each operation that the body names; others leave no trace. */
  operations?: Partial<Record<string, string>>;
  /** The records are kept by branch, and the entry leads to the branch's page. */
  isOfBranch?: boolean;
}

/**
 * A shelf comes either as a name, which goes to the common shelfOf, or as a function that finds it
 * in the store and is used as it is. Inside the arrow function, shelfOf is the imported function
 * and not the property being defined. Without operations in the last argument, the action follows
 * from the method and from whether the record was there before.
 */
const writes = (
  resource: string,
  shelf: Parameters<typeof shelfOf>[1] | AuditedCall["shelfOf"],
  idField: string,
  nameOf: AuditedCall["nameOf"],
  more: Pick<AuditedCall, "operations" | "isOfBranch"> = {},
): AuditedCall => ({
  resource,
  idField,
  shelfOf: typeof shelf === "string" ? (store) => shelfOf(store, shelf) : shelf,
  nameOf,
  ...more,
});

/**
 * For records that keep their name in the field "name". One without it gets an entry with no
 * label.
 */
const nameOf = ({ name }: { name?: string }) => name;

/**
 * One object serves PUT and DELETE, since auditWrite tells them apart: a PUT on an unknown id
 * gives "service.create", on a known one "service.update", and a DELETE gives "service.delete".
 */
const SERVICE = writes("service", "services", "serviceId", nameOf);
const PRODUCT = writes("product", "products", "productId", nameOf);
const PACKAGE = writes("package", "packages", "packageId", nameOf);
/**
 * The shelf is given by the function that the offer calls export, so both read the same records.
 */
const DISCOUNT = writes("discount", discountsOf, "discountId", nameOf);
const VOUCHER = writes("voucher", vouchersOf, "voucherId", nameOf);
/**
 * The first argument goes into the key letter by letter, as in "commission_pattern.update". A key
 * that is not among AUDIT_ACTION_KEYS is dropped without an error, so a misspelt one silently ends
 * the trace.
 */
const PATTERN = writes("commission_pattern", "commissionPatterns", "patternId", nameOf);
const PROGRAM = writes("reward_program", rewardProgramsOf, "programId", nameOf);
/**
 * The shelf is asked for "business|branch", such as "seri-melati|bangsar", so the address must
 * carry a branchId. A cart without a customer has no label.
 */
const CART = writes("cart", savedCartsOf, "cartId", ({ customer }: CheckoutCart) => customer?.customerName, {
  isOfBranch: true,
});
/**
 * auditWrite compares this resource with "template" to put the branch's id in the entry instead of
 * the template's. Renaming it here alone would change where the entries lead.
 */
const TEMPLATE = writes(
  "template",
  "manualTemplates",
  "templateId",
  ({ templateName }: ManualTemplate) => templateName,
  {
    isOfBranch: true,
  },
);

/**
 * The record is the customer even when a note, a credit or a voucher is written, so the label is
 * the customer's name. The operations map what the body sends to the end of the key: "set-balance"
 * becomes "set_balance" and the entry "customer.credit.set_balance".
 */
const ofCustomer = (resource: string, operations: Record<string, string>) =>
  writes(resource, "customers", "customerId", ({ customerName }: Customer) => customerName, { operations });

/**
 * These values serve as keys below and must equal the text that the body sends as its operation or
 * action. Any other text finds no ending, and no entry is written.
 */
const { ADD_VOUCHER, SET_VOUCHER, DELETE_VOUCHER } = REDEEMABLE_VOUCHER_ACTION;
const { ADD, UPDATE, CANCEL, MERCHANT_CONFIRM, MERCHAT_REJECT } = BOOKING_OPERATION;

/** By method and address. */
export const AUDITED_CALLS: Partial<Record<string, AuditedCall>> = {
  "PATCH /business/{businessId}": writes("business", "businesses", "businessId", nameOf),
  "PUT /business/{businessId}/branches": writes("branch", "branches", "branchId", nameOf),
  "PUT /business/{businessId}/users/{userId}": writes("user", "members", "userId", getMemberName, {
    operations: MEMBER_OPERATION,
  }),
  "PUT /customers": ofCustomer("customer", { create: "create", update: "update" }),
  "POST /b/{businessId}/c/{customerId}/note": ofCustomer("customer.note", {
    add: "add",
    edit: "edit",
    delete: "delete",
  }),
  "POST /b/{businessId}/c/{customerId}/redeemables/credit": ofCustomer(
    "customer.credit",
    Object.fromEntries(
      Object.values(REDEEMABLE_CREDIT_ACTION).map((action) => [action, action.replaceAll("-", "_")]),
    ),
  ),
  "POST /b/{businessId}/c/{customerId}/redeemables/voucher": ofCustomer("customer.voucher", {
    [ADD_VOUCHER]: "add",
    [SET_VOUCHER]: "update",
    [DELETE_VOUCHER]: "delete",
  }),
  "PUT /payments/{paymentId}": writes(
    "payment",
    "payments",
    "paymentId",
    ({ paymentId }: Payment) => paymentId.slice(paymentId.indexOf("|") + 1),
    {
      operations: {
        [PAYMENT_OPERATION.CREATE]: "create",
        [PAYMENT_OPERATION.EDIT]: "update",
        [PAYMENT_OPERATION.VOID]: "void",
        [PAYMENT_OPERATION.DELETE]: "delete",
      },
    },
  ),
  "PUT /b/{businessId}/branch/{branchId}/bookings": writes("booking", "bookings", "bookingId", nameBooking, {
    operations: {
      [ADD]: "create",
      [UPDATE]: "update",
      [CANCEL]: "cancel",
      [MERCHANT_CONFIRM]: "confirm",
      [MERCHAT_REJECT]: "reject",
    },
  }),
  "PUT /business/{businessId}/services/{serviceId}": SERVICE,
  "DELETE /business/{businessId}/services/{serviceId}": SERVICE,
  "PUT /business/{businessId}/products": PRODUCT,
  "DELETE /business/{businessId}/products/{productId}": PRODUCT,
  "PUT /b/{businessId}/packages": PACKAGE,
  "DELETE /b/{businessId}/packages/{packageId}": PACKAGE,
  "PUT /business/{businessId}/discounts/{discountId}": DISCOUNT,
  "DELETE /business/{businessId}/discounts/{discountId}": DISCOUNT,
  "PUT /business/{businessId}/vouchers/{voucherId}": VOUCHER,
  "DELETE /business/{businessId}/vouchers/{voucherId}": VOUCHER,
  "PUT /b/{businessId}/commission/patterns": PATTERN,
  "DELETE /b/{businessId}/commission/patterns/{patternId}": PATTERN,
  "PUT /b/{businessId}/rewardprograms": PROGRAM,
  "DELETE /b/{businessId}/rewardprograms": PROGRAM,
  "PUT /b/{businessId}/u/{userId}/notification/settings": writes(
    "settings.notification",
    notificationSettingsOf,
    "userId",
    () => undefined,
  ),
  "PUT /b/{businessId}/branches/{branchId}/carts": CART,
  "DELETE /b/{businessId}/branches/{branchId}/carts": CART,
  "PUT /b/{businessId}/branches/{branchId}/manualTemplate": TEMPLATE,
  "DELETE /b/{businessId}/branches/{branchId}/manualTemplate/{templateId}": TEMPLATE,
};

/**
 * A function declaration, because the table above uses it while the module loads, and a const
 * would not be ready by then.
 */
export function nameBooking({ title, customers = [], bookingId }: Booking): string {
  // Empty names drop out before joining: "Ana", "" and "Ben" give "Ana, Ben". If no name is left,
  // the joined text is empty and the title follows, as for a blocker called "Lunch", and then the
  // id.
  return customers.flatMap(({ name }) => name || []).join(", ") || title || bookingId;
}
