// Writes notes, each of them once.
import { replaceEqualDeep } from "@tanstack/react-query";
import type { CustomerNote } from "../../../contracts/records/Customer.ts";
import { callGetCustomer } from "./customerCalls.ts";
import { createSingleWrite, settleWrite } from "./lostAnswers.ts";
import { callCustomerNote } from "./noteCalls.ts";

interface NotePlace {
  businessId: string;
  customerId: string;
}

interface NewNote extends NotePlace {
  note: CustomerNote;
  /** The customer's notes before this one. */
  known: readonly CustomerNote[];
}

export const createNoteAdder = () =>
  createSingleWrite<NewNote, CustomerNote>({
    getOwner: ({ customerId }) => customerId,
    async send({ note, known: _known, ...place }, made) {
      if (made) return editNote(place, { ...made, ...note });
      const { note: saved } = await callCustomerNote({ ...place, action: "add", note });
      if (!saved) throw new Error("Failed to add note");
      return saved;
    },
    findDone: ({ note, known, ...place }) =>
      findNote(
        place,
        (stored) =>
          hasContent(stored, note) && !known.some((earlier) => earlier.createdAt === stored.createdAt),
      ),
  });

export const editNote = (place: NotePlace, note: CustomerNote): Promise<CustomerNote> =>
  settleWrite(
    async () => {
      const { note: saved } = await callCustomerNote({ ...place, action: "edit", note });
      if (!saved) throw new Error("Failed to update note");
      return saved;
    },
    () => findNote(place, (stored) => stored.createdAt === note.createdAt && hasContent(stored, note)),
  );

export async function deleteNote(place: NotePlace, note: CustomerNote): Promise<void> {
  await settleWrite<unknown>(
    () => callCustomerNote({ ...place, action: "delete", note }),
    async () => {
      const isThere = await findNote(place, ({ createdAt }) => createdAt === note.createdAt);
      return isThere ? undefined : {};
    },
  );
}

async function findNote(place: NotePlace, fits: (stored: CustomerNote) => boolean) {
  const { notes = [] } = await callGetCustomer(place);
  return notes.find(fits);
}

const hasContent = (stored: CustomerNote, { text = "", image = [] }: CustomerNote) =>
  (stored.text ?? "") === text && replaceEqualDeep(stored.image ?? [], image) === (stored.image ?? []);
