/*
 * Writes the credits of a form one by one and, when one fails, hands back what was granted and
 * which lines remain. A package is recognised by its own id after a lost answer. Loose items share
 * one credit, so they are recognised by comparing their counts before and after. The remaining
 * lines carry these counts into the next try.
 */
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { type CustomerCredit, MISC_CREDIT_ID } from "../../../../contracts/records/Redeemables.ts";
import { mayHaveArrived, settleWrite } from "../../../core/services/lostAnswers.ts";
import { callGetCustomer } from "../customerCalls.ts";
import { GrantFailure } from "./GrantFailure.ts";
import { type CreditGrant, type CreditLine, toRemainingLines } from "./listCreditGrants.ts";
import { type RedeemablePlace, setCustomerRedeemableCredit } from "./redeemableCalls.ts";

/** Writes one after another and stops at the first failure. */
export async function grantCredits(
  place: RedeemablePlace,
  grants: readonly CreditGrant[],
): Promise<CustomerCredit[]> {
  const granted: CustomerCredit[] = [];
  for (const [index, grant] of grants.entries()) {
    const { customerCreditId } = grant.credit;
    // Stays undefined for packages, and also if this read itself fails; in both cases no count is
    // noted below.
    let before: Customer | undefined;
    try {
      // Loose items go into a credit that may hold the same ones already, so only a comparison tells if they arrived.
      before = customerCreditId ? undefined : await callGetCustomer(place);
      const credit = await (before
        ? grantLooseItems(place, grant, before)
        : send(place, grant, (customer) => findCredit(customer, customerCreditId)));
      if (credit) granted.push(credit);
    } catch (cause) {
      // Starts at the failed grant, so that one is among the rest. A `countBefore` already on the
      // line comes last in the spread and wins: the count from before the first doubtful try must
      // last through further ones.
      const rest = toRemainingLines(grants.slice(index)).map((line) =>
        before && mayHaveArrived(cause) ? { countBefore: countLoose(before, line), ...line } : line,
      );
      throw new GrantFailure<CustomerCredit, CreditLine>(granted, rest, { cause });
    }
  }
  // Reached without a failure when `grants` is empty or no write answered with a credit.
  if (granted.length === 0) throw new Error("Failed to create redeemable items");
  return granted;
}

/**
 * Sends only what an earlier try has not brought. With a `countBefore` of 2 and 5 stored now, the
 * line has arrived and is left out; with 2 still stored it is sent.
 */
function grantLooseItems(place: RedeemablePlace, grant: CreditGrant, before: Customer) {
  const { credit, lines } = grant;
  const hasArrived = lines.map(
    (line) => line.countBefore !== undefined && countLoose(before, line) > line.countBefore,
  );
  // Matches items to lines by index, so both lists must be in the same order.
  const items = credit.items?.filter((_, index) => !hasArrived[index]) ?? [];
  // Everything arrived earlier, so nothing is written and the stored credit is the answer.
  if (items.length === 0) return findCredit(before, MISC_CREDIT_ID);
  return send(place, { ...grant, credit: { ...credit, items } }, (customer) => {
    // The lines go out in a single write, so one that has grown is enough to take it as done.
    const hasGrown = lines.some((line) => countLoose(customer, line) > countLoose(before, line));
    return hasGrown ? findCredit(customer, MISC_CREDIT_ID) : undefined;
  });
}

/**
 * `findArrived` is asked about a customer read anew, and undefined from it means that the write
 * was not found.
 */
const send = (
  place: RedeemablePlace,
  { action, credit }: CreditGrant,
  findArrived: (customer: Customer) => CustomerCredit | undefined,
) =>
  settleWrite(
    async () => (await setCustomerRedeemableCredit({ ...place, action, credit })).credit,
    async () => findArrived(await callGetCustomer(place)),
  );

const findCredit = ({ credits = [] }: Customer, id: string | undefined) =>
  credits.find(({ customerCreditId }) => customerCreditId === id);

/**
 * Adds up `ori_count`, not `count`, over entries with the same item and variant: two entries of 2
 * and 3 give 5. Without the shared credit the sum is 0.
 */
const countLoose = (customer: Customer, { itemId, variantId }: CreditLine): number =>
  (findCredit(customer, MISC_CREDIT_ID)?.items ?? [])
    .filter((item) => item.id === itemId && item.variantId === variantId)
    .reduce((sum, { ori_count }) => sum + ori_count, 0);
