// The registers look into the customers' own records, so whatever happens to a customer shows in them at once.
import { LIST_OPERATOR, type ListFilter } from "../../contracts/lists.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { MembershipCalls, RegisterRequest } from "../../contracts/services/MembershipCalls.ts";
import type { Caller } from "../Caller.ts";
import { requireCustomers } from "../customers/customerRights.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { InnerList, RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { answerList } from "./answerList.ts";

/**
 * The operators are taken from the contract, so the rewritten filters below use the same signs as
 * the ones that clients send.
 */
const { EQUALS, DIFFERS, ABOVE } = LIST_OPERATOR;

export const membershipCalls: ServiceHandlers<MembershipCalls> = {
  "/b/{businessId}/redeemables/credit": {
    post: (call) => answerRegister(call, { field: "credits", id: "customerCreditId", name: "packageName" }),
  },
  "/b/{businessId}/redeemables/voucher": {
    // The name lies inside the voucher that is held, hence the dotted path.
    post: (call) =>
      answerRegister(call, { field: "vouchers", id: "customerVoucherId", name: "voucher.name" }),
  },
};

interface RegisterCall {
  params: { businessId: string };
  body: RegisterRequest;
  caller: Caller;
  store: RecordStore;
}

/**
 * Shared by both registers; the list says which array of a customer to open and which fields serve
 * as id and name.
 */
function answerRegister<Held>(call: RegisterCall, list: Omit<InnerList, "inherits">) {
  const {
    params: { businessId },
    body: { customerId, filters, pagination },
    caller,
    store,
  } = call;
  requireCustomers(caller, businessId, PERMISSION_LEVEL.VIEW);
  // These come from the customer around each entry, so a renamed customer is found by the present
  // name even where the entry holds an older one.
  const inherits = ["businessId", "customerId", "customerName", "customerPhoneNo"];
  const register = shelfOf(store, "customers").inside<Held>({ ...list, inherits });
  // The filters of the request are rewritten first, while the customer's id goes in apart from
  // them and narrows the list whatever they say.
  return answerList(
    register,
    businessId,
    { pagination, filters: filters?.flatMap(readFilter) },
    {
      byName: true,
      searchIn: ["customerName", "customerPhoneNo", list.name],
      fields: { voucherId: ["voucher.voucherId"] },
      always: customerId ? [{ fields: ["customerId"], operator: EQUALS, value: customerId }] : [],
    },
  );
}

/** What older records mean by leaving a field out. */
const MISSING: Record<string, string> = { hasExpiryDate: "true", isFullyRedeemed: "false" };

function readFilter(filter: ListFilter): ListFilter[] {
  const { key, operator, value } = filter;
  // What never expires does so neither before nor after any day.
  if (key === "expiredAt") {
    // One filter becomes three, which must all hold. For "<= 2000", an expiry of 1000 passes, 0
    // fails the second, and a credit with hasExpiryDate false fails the third; one without that
    // field passes.
    return [
      filter,
      { key, operator: ABOVE, value: 0 },
      { key: "hasExpiryDate", operator: DIFFERS, value: "false" },
    ];
  }
  // Only a question about the value that a missing field stands for needs rewriting; asking for
  // the other value already works as it is.
  if (MISSING[key] !== String(value)) return [filter];
  // Asks for the opposite in the opposite way, so that records without the field are counted:
  // hasExpiryDate = "true" becomes != "false", and != "true" becomes = "false".
  return [{ key, operator: operator === EQUALS ? DIFFERS : EQUALS, value: String(MISSING[key] !== "true") }];
}
