// Writes notes, each of them once.
import { replaceEqualDeep } from "@tanstack/react-query";
import i18next from "i18next";
import type { CustomerNote } from "../../../contracts/records/Customer.ts";
import { joinNotes } from "../../core/services/joinNotes.ts";
import { createSingleWrite, settleWrite } from "../../core/services/lostAnswers.ts";
import { joinEdit, saveChanges } from "../../core/services/recordChanges.ts";
import { formatHtmlString } from "../../core/values/htmlTexts.ts";
import { callGetCustomer } from "./customerCalls.ts";
import { callCustomerNote } from "./noteCalls.ts";

interface NotePlace {
  businessId: string;
  customerId: string;
}

/**
 * `files` and `known` serve only to compare tries and to find the note again; neither is sent.
 */
interface NewNote extends NotePlace {
  note: CustomerNote;
  /** What its pictures were made from. Each try stores them under new addresses. */
  files: readonly File[];
  /** The customer's notes before this one. */
  known: readonly CustomerNote[];
}

export const createNoteAdder = () =>
  createSingleWrite<NewNote, CustomerNote>({
    // A later try counts as a repeat when it is for the same customer, whatever its text.
    isRetry: ({ customerId }, earlier) => customerId === earlier.customerId,
    // A note that merely goes on from the earlier try gives no conflict. One that dropped part of
    // its text or a file gets the message that the earlier one was saved after all.
    explainConflict: (input, earlier) =>
      onlyAddsTo(input, earlier) ? undefined : i18next.t("NoteSavedAfterAll"),
    // `files` and `known` are taken out so that `place` holds nothing but the ids. If an earlier
    // try has made the note, it is edited instead of added a second time, and what the new input
    // leaves out stays as it was made.
    async send({ note, files: _files, known: _known, ...place }, made) {
      if (made) return editNote(place, { before: made, note: { ...made, ...note } });
      const { note: saved } = await callCustomerNote({ ...place, action: "add", note });
      // An answer without a note counts as a failure, since callers are promised the saved one.
      if (!saved) throw new Error("Failed to add note");
      return saved;
    },
    // A stored note whose `createdAt` is among the `known` ones was there before this try, so it
    // is passed over even if it says the same.
    findDone: ({ note, files: _files, known, ...place }) =>
      findNote(
        place,
        (stored) =>
          hasContent(stored, note) && !known.some((earlier) => earlier.createdAt === stored.createdAt),
      ),
  });

export interface NoteEdit {
  /** The note as it was when its editing began. */
  before: CustomerNote;
  note: CustomerNote;
}

/**
 * Joins three states: `before`, the note as stored now, and the typed `note`. The stored one is
 * found by `createdAt`, which therefore serves as the note's id. If it is no longer there,
 * `before` takes its place and the write goes out all the same.
 */
export const editNote = (place: NotePlace, { before, note }: NoteEdit): Promise<CustomerNote> =>
  saveChanges<CustomerNote>({
    // The service says by itself that a note is gone.
    read: async () => (await findNote(place, ({ createdAt }) => createdAt === before.createdAt)) ?? before,
    async write(joined) {
      const { note: saved } = await callCustomerNote({ ...place, action: "edit", note: joined });
      if (!saved) throw new Error("Failed to update note");
      return saved;
    },
    changes: joinEdit(before, note, { text: joinParagraphs }),
  });

/**
 * `joinNotes` gets each paragraph on a line of its own, and the line breaks between paragraphs are
 * taken out of its result again. Whitespace that stood between two paragraphs is lost on the way.
 */
function joinParagraphs(...texts: [before?: string, stored?: string, typed?: string]): string {
  const [before, stored, typed] = texts.map((text) => text?.replace(/<\/p>\s*<p>/g, "</p>\n<p>"));
  return joinNotes(before, stored, typed).replaceAll("</p>\n<p>", "</p><p>");
}

export async function deleteNote(place: NotePlace, note: CustomerNote): Promise<void> {
  await settleWrite<unknown>(
    () => callCustomerNote({ ...place, action: "delete", note }),
    async () => {
      // Tells after a lost answer whether the note was deleted: undefined means it is still there,
      // and the empty object merely stands for "done".
      const isThere = await findNote(place, ({ createdAt }) => createdAt === note.createdAt);
      return isThere ? undefined : {};
    },
  );
}

/**
 * Reads the customer anew on each call. A customer without notes gives undefined, like one where
 * none fits.
 */
async function findNote(place: NotePlace, fits: (stored: CustomerNote) => boolean) {
  const { notes = [] } = await callGetCustomer(place);
  return notes.find(fits);
}

/**
 * Files are compared as objects, so a picture chosen again from the disk is a different file, even
 * with the same content.
 */
const onlyAddsTo = ({ note, files }: NewNote, earlier: NewNote) =>
  formatHtmlString(note.text).startsWith(formatHtmlString(earlier.note.text)) &&
  earlier.files.every((file) => files.includes(file));

const hasContent = (stored: CustomerNote, { text = "", image = [] }: CustomerNote) =>
  (stored.text ?? "") === text && replaceEqualDeep(stored.image ?? [], image) === (stored.image ?? []);
