// Changes and deletes a credit or a voucher, and looks again where the answer gets lost.
import i18next from "i18next";
import { REDEEMABLE_CREDIT_ACTION, REDEEMABLE_VOUCHER_ACTION } from "../../../../contracts/redeemables.ts";
import type { WrittenCredit, WrittenVoucher } from "../../../../contracts/services/PromotionsService.ts";
import { settleWrite } from "../../../core/services/lostAnswers.ts";
import { holdsChanges } from "../../../core/services/recordChanges.ts";
import { callGetCustomer } from "../customerCalls.ts";
import {
  type RedeemablePlace,
  setCustomerRedeemableCredit,
  setCustomerRedeemableVoucher,
} from "./redeemableCalls.ts";
import { getRedeemableId, isCredit, type Redeemable } from "./redeemableFacts.ts";

/**
 * Each pair has the action for credits first and the one for vouchers second; send() takes them
 * apart by that order.
 */
const ACTIONS = {
  set: [REDEEMABLE_CREDIT_ACTION.SET_PACKAGE, REDEEMABLE_VOUCHER_ACTION.SET_VOUCHER],
  delete: [REDEEMABLE_CREDIT_ACTION.DELETE_PACKAGE, REDEEMABLE_VOUCHER_ACTION.DELETE_VOUCHER],
} as const;

/** As the services have it at this moment. Fails for one that is gone. */
export async function readRedeemable<Held extends Redeemable>(
  place: RedeemablePlace,
  held: Held,
): Promise<Held> {
  const stored = await findStored(place, held);
  if (!stored) throw new Error(i18next.t("RecordNoLongerExists"));
  return stored;
}

/**
 * Resolves with the record as the services hold it, not with the one passed in, so callers should
 * go on with the result. If the answer gets lost, the stored record is compared with what was
 * sent.
 */
export async function saveRedeemable<Held extends Redeemable>(
  place: RedeemablePlace,
  held: Held,
): Promise<Held> {
  // The services work these out by themselves.
  const { history: _history, status: _status, isFullyRedeemed: _isUsed, ...sent } = held;
  return settleWrite(
    async () => {
      const { credit, voucher } = await send(place, "set", held);
      // The answer has a separate field for each kind, so the kind of the record that was sent
      // decides which one to take.
      const saved = isCredit(held) ? credit : voucher;
      if (!saved) throw new Error(`Failed to update ${isCredit(held) ? "credit" : "voucher"}`);
      return saved as Held;
    },
    async () => {
      // `sent` serves this comparison alone, while the request carries `held` in full. The three
      // fields taken out may differ in the stored record even after a save that has arrived, and
      // would make it look lost.
      const stored = await findStored(place, held);
      return stored && holdsChanges<object>(stored, sent) ? stored : undefined;
    },
  );
}

/**
 * After a lost answer, a record that can't be found any more counts as deleted. "gone" only has to
 * be something other than undefined, which stands for a record that is still there.
 */
export async function deleteRedeemable(place: RedeemablePlace, held: Redeemable): Promise<void> {
  await settleWrite<unknown>(
    () => send(place, "delete", held),
    async () => ((await findStored(place, held)) ? undefined : "gone"),
  );
}

function send(
  place: RedeemablePlace,
  doing: keyof typeof ACTIONS,
  held: Redeemable,
): Promise<WrittenCredit & WrittenVoucher> {
  const [ofCredit, ofVoucher] = ACTIONS[doing];
  return isCredit(held)
    ? setCustomerRedeemableCredit({ ...place, action: ofCredit, credit: held })
    : setCustomerRedeemableVoucher({ ...place, action: ofVoucher, voucher: held });
}

/**
 * Credits and vouchers are read as lists within the customer, so this fetches the whole customer
 * and searches the list of the right kind by id. The result is undefined both for a missing list
 * and for an unknown id.
 */
async function findStored<Held extends Redeemable>(place: RedeemablePlace, held: Held) {
  const { credits = [], vouchers = [] } = await callGetCustomer(place);
  const stored: Redeemable[] = isCredit(held) ? credits : vouchers;
  return stored.find((other): other is Held => getRedeemableId(other) === getRedeemableId(held));
}
