// What falls due while nobody calls is done at the business's next call, before that one is carried out.
import { sendReminders } from "./bookings/tellCustomers.ts";
import type { PassedTime } from "./PassedTime.ts";
import type { RecordStore } from "./RecordStore.ts";
import { makeMonthEndReports } from "./snapshots/makeMonthEndReports.ts";

const DUTIES: ((passed: PassedTime) => void)[] = [sendReminders, makeMonthEndReports];

/** Of no business's scope: it is nothing that a business has set up. */
const lastCallsOf = (store: RecordStore) => store.shelf<{ at: number }>("lastCalls");

/** What fails is tried again at the next call, and keeps nobody from working. */
export function catchUp(store: RecordStore, businessId: string, now: number): void {
  const calls = lastCallsOf(store);
  try {
    store.together(() => {
      const since = calls.get("", businessId)?.at ?? now;
      if (since < now) for (const doDuty of DUTIES) doDuty({ store, businessId, since, now });
      calls.put("", businessId, { at: Math.max(since, now) });
    });
  } catch (failure) {
    console.error(`[platform] what fell due for ${businessId}`, failure);
  }
}
