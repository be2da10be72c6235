import type { Caller } from "../Caller.ts";
import type { RecordStore } from "../RecordStore.ts";

/** What it takes to make records out of the rows of a file. */
export interface ImportDesk {
  store: RecordStore;
  businessId: string;
  /** Where appointments go. */
  branchId: string;
  caller: Caller;
  now(): number;
  /** When the rows before these began to be stored, if there were any. */
  begunAt?: number;
  /** The records that rows are compared with, read once for all rows. */
  known: Map<string, unknown>;
}

/** A row's values by what they are. What the file leaves out is an empty text. */
export type ReadValue<Field extends string> = (field: Field) => string;

export function remember<Known>({ known }: ImportDesk, name: string, read: () => Known): Known {
  const value = known.has(name) ? (known.get(name) as Known) : read();
  known.set(name, value);
  return value;
}
