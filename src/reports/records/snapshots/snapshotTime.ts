import type { Snapshot } from "../../../../contracts/records/Snapshot.ts";

/** Times below it are seconds, others milliseconds. */
const FIRST_MILLISECONDS = 1e12;

/** When the snapshot was made; some records do not say. */
export function snapshotTimeToDate({ createdAt }: Pick<Snapshot, "createdAt">): Date | undefined {
  if (!createdAt) return undefined;
  return new Date(createdAt < FIRST_MILLISECONDS ? createdAt * 1000 : createdAt);
}

/** Those without a time come last. */
export const sortByNewest = (snapshots: readonly Snapshot[]): Snapshot[] => {
  const timeOf = (snapshot: Snapshot) => snapshotTimeToDate(snapshot)?.getTime() ?? 0;
  return snapshots.toSorted((one, other) => timeOf(other) - timeOf(one));
};
