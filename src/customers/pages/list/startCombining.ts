import type { CombineCustomersRequest } from "../../../../contracts/services/CustomerCalls.ts";
import { createSingleWrite, settleWrite } from "../../../core/services/lostAnswers.ts";
import { isNotFound } from "../../../core/services/takeAnswer.ts";
import { isBlank } from "../../../core/values/isBlank.ts";
import { callCombineCustomers } from "../../records/combineCalls.ts";
import { callGetCustomer } from "../../records/customerCalls.ts";

interface Merge extends CombineCustomersRequest {
  businessId: string;
  /** The member may not see contacts, so they are not sent. */
  hidesContacts: boolean;
}

/** Without a job the merge is done already: an earlier try had arrived. */
interface Started {
  jobId?: string;
}

/** Begins a merge once, however often an answer is lost. */
export const createMergeStarter = () =>
  createSingleWrite<Merge, Started>({
    isRetry: (merge, earlier) => identify(merge) === identify(earlier),
    async send(merge, done) {
      if (done) return done;
      const { hidesContacts: _hides, ...request } = merge;
      const mainCustomerOverrides = await completeOverrides(merge);
      const begin = () => callCombineCustomers({ ...request, mainCustomerOverrides });
      // Asked again, the service answers the job that is under way.
      return settleWrite(begin, begin);
    },
    findDone: async (merge) => ((await isCombined(merge)) ? {} : undefined),
  });

/** What was corrected in the dialog, and else what the main record holds by now: the list may have stood open. */
async function completeOverrides(merge: Merge): Promise<CombineCustomersRequest["mainCustomerOverrides"]> {
  const { businessId, mainCustomerId, mainCustomerOverrides, hidesContacts } = merge;
  const stored = await callGetCustomer({ businessId, customerId: mainCustomerId });
  const { customerName = "", customerPhoneNo, customerEmail } = { ...stored, ...mainCustomerOverrides };
  return {
    ...(!isBlank(customerName) && { customerName: customerName.trim() }),
    ...(customerPhoneNo && !hidesContacts && { customerPhoneNo }),
    ...(customerEmail && !hidesContacts && { customerEmail }),
  };
}

const identify = ({ businessId, mainCustomerId, secondaryCustomerIds }: Merge) =>
  [businessId, mainCustomerId, ...secondaryCustomerIds.toSorted()].join();

/** Then only the main customer is left. */
async function isCombined({ businessId, secondaryCustomerIds }: Merge): Promise<boolean> {
  const isThere = (customerId: string) =>
    callGetCustomer({ businessId, customerId }).then(
      () => true,
      (failure) => {
        if (isNotFound(failure)) return false;
        throw failure;
      },
    );
  return !(await Promise.all(secondaryCustomerIds.map(isThere))).includes(true);
}
