// A list that the cache holds whole. Its accessor is `useHeldList` with such a description; see useServices.ts.
import type { QueryClient, QueryKey } from "@tanstack/react-query";

export interface ListPlace {
  businessId: string;
  /** Empty unless the list is a branch's. */
  branchId: string;
}

export interface HeldList<Item> {
  /** What one record is called in the log: "service". */
  name: string;
  idField: keyof Item & string;
  key(businessId: string | undefined, branchId: string | undefined): QueryKey;
  /** The list is the current branch's own, and waits for one. */
  isOfBranch?: boolean;
  /** The records hold secrets, so the device keeps no copy of them. */
  isSecret?: boolean;
  list(place: ListPlace): Promise<Item[]>;
  /** Where there is no call for one record, the list is read. */
  get?(place: ListPlace, id: string): Promise<Item>;
  /** A new record carries the id "create". Answers the record as it was stored. */
  put(place: ListPlace, item: Item): Promise<Item>;
  remove(place: ListPlace, id: string): Promise<unknown>;
  /** Which saved records go to the end. Without it a new one comes first and a known one keeps its place. */
  putsLast?: "new" | "saved";
  /**
   * For lists where one screen makes record after record. After a lost answer, a new record with the same value
   * in this field is another try. Without it, every new record of that screen is.
   */
  knownBy?: keyof Item & string;
  /** Fields that the service writes as it sees fit, beside the id, `businessId` and `updatedAt`. */
  servicesFields?: readonly (keyof Item & string)[];
  /** For further copies of a record. */
  onSaved?(queryClient: QueryClient, place: ListPlace, saved: Item): void;
  onDeleted?(queryClient: QueryClient, place: ListPlace, id: string): void;
}

export const NEW_ID = "create";
