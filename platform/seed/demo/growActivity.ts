// Lets the demo business live on: everything that was planned up to the present second happens.
import type { RecordStore } from "../../RecordStore.ts";
import { dayOf } from "../localTime.ts";
import { DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";
import { listAppointmentEvents } from "./listAppointmentEvents.ts";
import { openLedger } from "./openLedger.ts";
import { BOOKED_AHEAD, planDay } from "./planDay.ts";
import { sellAtCounter } from "./sellAtCounter.ts";

/** In days: a little more than three months. */
const HISTORY = 92;

/** Without a time until which the business has already lived, it gets the past three months at once. */
export function growActivity(store: RecordStore, now: number, livedUntil?: number): void {
  const ledger = openLedger(store, DEMO_BUSINESS_ID);
  // Yesterday's last customers may have paid after midnight.
  const firstDay = livedUntil === undefined ? dayOf(now) - HISTORY : dayOf(livedUntil) - 1;
  const lastDay = dayOf(now) + BOOKED_AHEAD;
  const days = Array.from({ length: lastDay - firstDay + 1 }, (_, index) => planDay(firstDay + index));
  const events = days.flatMap(({ appointments, counterSales }) => [
    ...appointments.flatMap((appointment) => listAppointmentEvents(appointment, ledger)),
    ...counterSales.map((sale) => ({ at: sale.at, happen: () => sellAtCounter(sale, ledger) })),
  ]);
  const due = events.filter(({ at }) => at <= now && (livedUntil === undefined || at > livedUntil));
  for (const event of due.sort((one, other) => one.at - other.at)) event.happen();
  ledger.write();
}
