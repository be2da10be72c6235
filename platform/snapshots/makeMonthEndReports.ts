import { fromAbsolute, startOfMonth, toCalendarDate } from "@internationalized/date";
import type { SnapshotDataset } from "../../contracts/records/Snapshot.ts";
import { MANUAL_SNAPSHOT, SNAPSHOT_PURPOSE } from "../../contracts/snapshots.ts";
import type { PassedTime } from "../PassedTime.ts";
import type { RecordStore } from "../RecordStore.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { describeCustomerFinances } from "./describeCustomerFinances.ts";
import { describeHeldPackages } from "./describeHeldPackages.ts";
import { describeProductStock } from "./describeProductStock.ts";
import { keepSnapshot, snapshotsOf } from "./snapshotShelves.ts";

type Describe = (store: RecordStore, businessId: string, at: number) => SnapshotDataset;

const DESCRIBE: Record<SNAPSHOT_PURPOSE, Describe> = {
  [SNAPSHOT_PURPOSE.CUSTOMERS]: describeCustomerFinances,
  [SNAPSHOT_PURPOSE.CUSTOMER_PACKAGES]: (...request) => [describeHeldPackages(...request)],
  [SNAPSHOT_PURPOSE.PRODUCT_STOCK]: describeProductStock,
};

const DAY = 24 * 60 * 60;

/** Nobody has called since the month's last second, so the records still are as they were then. */
export function makeMonthEndReports({ store, businessId, since, now }: PassedTime): void {
  const timeZone = timeZoneOf(store, businessId);
  const firstDay = startOfMonth(toCalendarDate(fromAbsolute(now * 1000, timeZone)));
  const monthEnd = firstDay.toDate(timeZone).getTime() / 1000 - 1;
  if (since > monthEnd) return;
  // In the time zone that the business had before, the month may have ended some hours earlier.
  const made = snapshotsOf(store)
    .list(businessId, { from: monthEnd - DAY })
    .filter(({ requestType }) => requestType !== MANUAL_SNAPSHOT);
  for (const snapshotPurposeId of Object.values(SNAPSHOT_PURPOSE)) {
    if (made.some((snapshot) => snapshot.snapshotPurposeId === snapshotPurposeId)) continue;
    const s3Data = DESCRIBE[snapshotPurposeId](store, businessId, monthEnd);
    const known = { businessId, snapshotPurposeId, requestType: "scheduled", createdAt: monthEnd };
    keepSnapshot(store, { ...known, s3Data }, monthEnd);
  }
}
