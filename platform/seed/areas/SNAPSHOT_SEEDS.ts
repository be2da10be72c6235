/*
 * Keeps snapshots of customers, packages and stock as if they had been made at past month-ends. A
 * describing function turns the store's records into data, findMonthEnd supplies the time, and
 * keepSnapshot stores the result. The demo gets three month-ends for each purpose, in differing
 * forms of data and time, so that readers meet each of them. The busy business gets one month-end
 * for two purposes. The records described must be in the store before these seeds run.
 */
import type { PackageSnapshotDocument, SnapshotDataset } from "../../../contracts/records/Snapshot.ts";
import { SNAPSHOT_PURPOSE } from "../../../contracts/snapshots.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { describeCustomerFinances } from "../../snapshots/describeCustomerFinances.ts";
import { describeHeldPackages } from "../../snapshots/describeHeldPackages.ts";
import { describeProductStock } from "../../snapshots/describeProductStock.ts";
import { keepSnapshot } from "../../snapshots/snapshotShelves.ts";
import { DEMO_BUSINESS_ID } from "../demo/DEMO_BUSINESS.ts";
import { dateOf, dayOf, timeOn } from "../localTime.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

/**
 * The demo's table pairs one of these with a function that writes the time.
 */
type Describe = (store: RecordStore, businessId: string, at: number) => SnapshotDataset;

export const SNAPSHOT_SEEDS: AreaSeeds = {
  demo: { snapshots: seedDemoSnapshots },
  busy: { snapshots: seedBusySnapshots },
};

/** The ways in which the service has written its times over the years. */
const inSeconds = (time: number) => time;
/**
 * A time of 5 is written as 5000.
 */
const inMilliseconds = (time: number) => time * 1000;
/**
 * Leaves createdAt undefined; the true time still reaches keepSnapshot as its last argument.
 */
const notAtAll = () => undefined;

/** What the oldest edition wrote: one document, without people's names. */
const describeInOldForm: Describe = (...request) => withoutNames(describeHeldPackages(...request));
/**
 * The same document as the old form is made from, but with names and inside a list of one.
 */
const describeAsList: Describe = (...request) => [describeHeldPackages(...request)];

/** Each purpose with its month-ends, the latest one first. */
const DEMO_SNAPSHOTS = [
  [
    SNAPSHOT_PURPOSE.CUSTOMERS,
    [
      [describeCustomerFinances, inSeconds],
      [describeCustomerFinances, inMilliseconds],
      [describeCustomerFinances, inSeconds],
    ],
  ],
  [
    SNAPSHOT_PURPOSE.CUSTOMER_PACKAGES,
    [
      [describeAsList, inMilliseconds],
      [describeAsList, inSeconds],
      [describeInOldForm, notAtAll],
    ],
  ],
  [
    SNAPSHOT_PURPOSE.PRODUCT_STOCK,
    [
      [describeProductStock, inSeconds],
      [describeProductStock, inMilliseconds],
      [describeProductStock, inSeconds],
    ],
  ],
] as const;

/**
 * The place in the list is the age in months: 0 for the latest month-end, then 1 and 2.
 */
function seedDemoSnapshots(store: RecordStore, now: number): void {
  const businessId = DEMO_BUSINESS_ID;
  for (const [snapshotPurposeId, monthEnds] of DEMO_SNAPSHOTS) {
    for (const [age, [describe, writeTime]] of monthEnds.entries()) {
      const at = findMonthEnd(now, age);
      // The demo's past is made in one go, so its latest month-end has the records as they are now.
      const s3Data = describe(store, businessId, age === 0 ? now : at);
      // The date in the id keeps the month-ends of one purpose apart.
      const snapshotId = `${snapshotPurposeId}-${dateOf(dayOf(at))}`;
      const known = { businessId, snapshotId, snapshotPurposeId, requestType: "scheduled" };
      // Only the createdAt inside the document changes its form; the last argument is in seconds
      // for all of them.
      keepSnapshot(store, { ...known, createdAt: writeTime(at), s3Data }, at);
    }
  }
}

/**
 * Describes the records as they are now but dates them to the last month-end. One snapshot for
 * each purpose is made, so a fixed "-1" is enough for the id.
 */
function seedBusySnapshots(store: RecordStore, now: number): void {
  const businessId = "busy";
  const createdAt = findMonthEnd(now, 0);
  for (const [snapshotPurposeId, describe] of [
    [SNAPSHOT_PURPOSE.CUSTOMERS, describeCustomerFinances],
    [SNAPSHOT_PURPOSE.PRODUCT_STOCK, describeProductStock],
  ] as const) {
    const s3Data = describe(store, businessId, now);
    const known = { businessId, snapshotId: `${snapshotPurposeId}-1`, snapshotPurposeId };
    keepSnapshot(store, { ...known, requestType: "scheduled", createdAt, s3Data }, createdAt);
  }
}

/** The last second of a month: of the one before the present, or of an earlier one. */
function findMonthEnd(now: number, age: number): number {
  const day = dayOf(now);
  // On the 17th, day - 17 + 1 is the day number of the 1st.
  const firstDay = day - Number(dateOf(day).slice(8)) + 1;
  // Each step back starts from the month-end just found, so months of any length work: from 17
  // June, age 0 gives the end of 31 May and age 1 the end of 30 April. The age must be a whole
  // number from 0 up, or the recursion does not end.
  return age === 0 ? timeOn(firstDay) - 1 : findMonthEnd(timeOn(firstDay) - 1, age - 1);
}

/**
 * Builds new packages and items without the three personal fields and leaves the given document as
 * it was. Other fields of a holding stay, and a missing list becomes an empty one.
 */
const withoutNames = ({ packages = [], ...document }: PackageSnapshotDocument): PackageSnapshotDocument => ({
  ...document,
  packages: packages.map(({ items = [], ...entry }) => ({
    ...entry,
    items: items.map(({ customerName, customerPhoneNo, customerEmail, ...holding }) => holding),
  })),
});
