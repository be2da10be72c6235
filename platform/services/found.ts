import { Refusal } from "../Refusal.ts";

/** Refuses where there is no such record. */
export function found<Stored>(record: Stored | undefined): Stored {
  if (record === undefined) throw new Refusal(404, "Not found");
  return record;
}
