import type { CustomerNote } from "../../../../contracts/records/Customer.ts";

/** Looks into everything about a note that is a text, its markup included. */
export function filterNotesByText(notes: readonly CustomerNote[], text: string): readonly CustomerNote[] {
  const wanted = text.trim().toLowerCase();
  const holds = (value: unknown) => typeof value === "string" && value.toLowerCase().includes(wanted);
  return wanted === "" ? notes : notes.filter((note) => Object.values(note).some(holds));
}
