import type { Customer } from "../../../../contracts/records/Customer.ts";
import { type CustomerCredit, MISC_CREDIT_ID } from "../../../../contracts/records/Redeemables.ts";
import { settleWrite } from "../../../core/services/lostAnswers.ts";
import { callGetCustomer } from "../customerCalls.ts";
import { GrantFailure } from "./GrantFailure.ts";
import { type CreditGrant, type CreditLine, toRemainingLines } from "./listCreditGrants.ts";
import { setCustomerRedeemableCredit } from "./redeemableCalls.ts";

interface Place {
  businessId: string;
  customerId: string;
}

/** Writes one after another and stops at the first failure. */
export async function grantCredits(place: Place, grants: readonly CreditGrant[]): Promise<CustomerCredit[]> {
  const granted: CustomerCredit[] = [];
  for (const [index, grant] of grants.entries()) {
    try {
      const credit = await grantCredit(place, grant);
      if (credit) granted.push(credit);
    } catch (cause) {
      const rest = toRemainingLines(grants.slice(index));
      throw new GrantFailure<CustomerCredit, CreditLine>(granted, rest, { cause });
    }
  }
  if (granted.length === 0) throw new Error("Failed to create redeemable items");
  return granted;
}

async function grantCredit(place: Place, { action, credit }: CreditGrant) {
  const { customerCreditId } = credit;
  // Loose items go into a credit that may hold the same ones already, so only a comparison tells if they arrived.
  const before = customerCreditId ? undefined : countLoose(await callGetCustomer(place), credit);
  const written = await settleWrite(
    () => setCustomerRedeemableCredit({ ...place, action, credit }),
    async () => {
      const customer = await callGetCustomer(place);
      const held = findCredit(customer, customerCreditId ?? MISC_CREDIT_ID);
      const hasArrived = before === undefined || countLoose(customer, credit) > before;
      return held && hasArrived ? { credit: held } : undefined;
    },
  );
  return written.credit;
}

const findCredit = ({ credits = [] }: Customer, id: string) =>
  credits.find(({ customerCreditId }) => customerCreditId === id);

function countLoose(customer: Customer, { items = [] }: Partial<CustomerCredit>): number {
  const ids = new Set(items.map(({ id }) => id));
  const held = findCredit(customer, MISC_CREDIT_ID)?.items ?? [];
  return held.reduce((sum, { id, ori_count }) => sum + (ids.has(id) ? ori_count : 0), 0);
}
