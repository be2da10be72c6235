/*
 * Adds, edits or deletes one note of a customer and puts the whole customer record back, since the
 * notes live inside it. A note is recognised by its createdAt: adding goes through findFreeTime to
 * keep that second unique, while editing and deleting look the stored note up by it.
 */
import type { Customer, CustomerNote } from "../../contracts/records/Customer.ts";
import type { CustomerNoteWrite } from "../../contracts/services/CatalogueService.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";

/** Answers the note as it now stands; nothing once it is deleted. */
export function changeNotes(
  desk: CustomerDesk,
  customerId: string,
  { options: { action }, note }: CustomerNoteWrite,
): CustomerNote | undefined {
  const { store, businessId, userId, now } = desk;
  const customers = shelfOf(store, "customers");
  const customer = found(customers.get(businessId, customerId));
  const { notes = [] } = customer;
  const save = (changed: CustomerNote[]) =>
    customers.put(businessId, customerId, { ...customer, notes: changed, lastUpdated: now });
  const written = { ...note, updatedAt: now, updatedBy: userId };

  if (action === "add") {
    const added = { ...written, createdAt: findFreeTime(customer, now) };
    save([added, ...notes]);
    return added;
  }
  const stored = found(notes.find(({ createdAt }) => createdAt === note.createdAt));
  if (action === "edit") {
    // The sent note replaces the stored one as a whole, so a field left out of it is lost.
    save(notes.map((other) => (other === stored ? written : other)));
    return written;
  }
  if (action !== "delete") throw new Refusal(400, "No such action");
  save(notes.filter((other) => other !== stored));
  return undefined;
}

/** Notes are told apart by the second of their making. */
export function findFreeTime({ notes = [] }: Pick<Customer, "notes">, wanted: number): number {
  let time = wanted;
  // With notes made at 100 and 101, a wanted 100 becomes 102.
  while (notes.some(({ createdAt }) => createdAt === time)) time += 1;
  return time;
}
