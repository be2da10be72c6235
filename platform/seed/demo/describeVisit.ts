/*
 * Turns a planned visit, a receipt number and a time into the facts that a sale needs. The
 * payment's id is the business id and the number joined by a bar, so the number has to be unique
 * within the business. The customer may be undefined and is passed on as such.
 */
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Occasion } from "../createSale.ts";
import { CURRENCY, DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";
import { DEMO_MEMBERS } from "./DEMO_MEMBERS.ts";
import type { Visit } from "./planDay.ts";

/** What a payment says about the visit at which it was made. */
export function describeVisit(
  { branchId, userId }: Visit,
  number: string,
  at: number,
  customer: Customer | undefined,
): Occasion {
  return {
    paymentId: `${DEMO_BUSINESS_ID}|${number}`,
    businessId: DEMO_BUSINESS_ID,
    branchId,
    at,
    currency: CURRENCY,
    customer,
    member: { userId, name: nameMember(userId) },
  };
}

/**
 * The userId has to be one from DEMO_MEMBERS, as the name is put together from the entry found
 * there.
 */
export function nameMember(userId: string): string {
  const member = DEMO_MEMBERS.find((candidate) => candidate.userId === userId);
  return `${member?.userFirstName} ${member?.userLastName}`;
}
