import type { CombineCustomersRequest } from "../../../../contracts/services/CustomerCalls.ts";
import { createSingleWrite, settleWrite } from "../../../core/services/lostAnswers.ts";
import { isNotFound } from "../../../core/services/takeAnswer.ts";
import { callCombineCustomers } from "../../records/combineCalls.ts";
import { callGetCustomer } from "../../records/customerCalls.ts";

interface Merge extends CombineCustomersRequest {
  businessId: string;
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
      const begin = () => callCombineCustomers(merge);
      // Asked again, the service answers the job that is under way.
      return settleWrite(begin, begin);
    },
    findDone: async (merge) => ((await isCombined(merge)) ? {} : undefined),
  });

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
