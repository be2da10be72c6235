// What falls due while nobody calls is done at the business's next call, before that one is carried out.
import { sendReminders } from "./bookings/tellCustomers.ts";
import { finishCombining } from "./customers/combineCustomers.ts";
import type { PassedTime } from "./PassedTime.ts";
import type { RecordStore } from "./RecordStore.ts";
import { makeMonthEndReports } from "./snapshots/makeMonthEndReports.ts";

const DUTIES: ((passed: PassedTime) => void)[] = [sendReminders, makeMonthEndReports];

/** Of no business's scope: it is nothing that a business has set up. */
const lastCallsOf = (store: RecordStore) => store.shelf<{ at: number }>("lastCalls");

export function catchUp(store: RecordStore, businessId: string, now: number): void {
  const calls = lastCallsOf(store);
  attempt(() =>
    store.together(() => {
      const since = calls.get("", businessId)?.at ?? now;
      if (since < now) for (const doDuty of DUTIES) attempt(() => doDuty({ store, businessId, since, now }));
      calls.put("", businessId, { at: Math.max(since, now) });
    }),
  );
  // Apart from the others: half of it would be worse than none, and it stays due until it is done.
  attempt(() => finishCombining(store, businessId, now));
}

/** What fails keeps nobody from working. It is not tried again: a record that it stumbles over stays as it is. */
function attempt(work: () => void): void {
  try {
    work();
  } catch (failure) {
    console.error("[platform] what fell due", failure);
  }
}
