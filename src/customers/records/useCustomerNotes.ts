/*
 * Reads a customer's notes out of the cached customer record and adds, edits and deletes them. A
 * write first stores its new pictures, then sends the note, and on success changes the cached
 * record before it calls back. Whatever the outcome, the record is then read again, so the cache
 * ends with the service's state. One busy flag is shared by all three writes, so they never
 * overlap within one use of the hook.
 */
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import type { CustomerNote } from "../../../contracts/records/Customer.ts";
import { uploadAssetForUrl } from "../../core/assets/callAddAsset.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { describeCustomerQuery } from "./customerQuery.ts";
import { createNoteAdder, deleteNote, editNote, type NoteEdit } from "./noteWriter.ts";

interface NotesReader {
  businessId: string | undefined;
  customerId: string | undefined;
  /** `failedImages` could not be stored. The note is saved without them: add them with `updateNote`. */
  onSuccessAdd?: (saved: CustomerNote, failedImages: File[]) => void;
  onSuccessUpdate?: (saved: CustomerNote, failedImages: File[]) => void;
  onSuccessDelete?: () => void;
  onError?: (failure: Error) => void;
}

interface EditedNote {
  note: CustomerNote;
  /** New pictures, which are stored first. */
  images?: File[];
}

const NONE: CustomerNote[] = [];

/** A customer's notes. The writes answer through the callbacks alone. */
export function useCustomerNotes({
  businessId,
  customerId,
  onSuccessAdd,
  onSuccessUpdate,
  onSuccessDelete,
  onError,
}: NotesReader) {
  const queryClient = useQueryClient();
  const query = describeCustomerQuery(businessId, customerId);
  const { data: customer, isLoading } = useQuery(query);
  const notes = customer?.notes ?? NONE;
  // useState calls createNoteAdder for the first render and keeps that adder over later ones. A
  // new adder on each render would begin afresh every time; only discardNewNote is meant to do
  // that.
  const [addNote, setNoteAdder] = useState(createNoteAdder);

  // Called inside the mutations, so a missing id rejects the write and reaches onError like any
  // other failure. "adding" gives "Missing required parameters for adding note".
  function requirePlace(doing: string) {
    if (!businessId || !customerId) throw new Error(`Missing required parameters for ${doing} note`);
    return { businessId, customerId };
  }
  /** The screen changes with the answer, and not only once the record has been read again. */
  const changeNotes = (change: (notes: CustomerNote[]) => CustomerNote[]) =>
    queryClient.setQueryData(
      query.queryKey,
      (cached) => cached && { ...cached, notes: change(cached.notes ?? []) },
    );
  // createdAt serves as the note's identity: an edit must keep it, or putNote would add a second
  // note instead of replacing the first.
  const isSame = (one: CustomerNote) => (other: CustomerNote) => one.createdAt === other.createdAt;
  // A known note is replaced where it stands, a new one goes to the front: with [b, a], saving c
  // gives [c, b, a], and saving a again leaves the order alone.
  const putNote = (saved: CustomerNote) =>
    changeNotes((known) =>
      known.some(isSame(saved))
        ? known.map((note) => (isSame(saved)(note) ? saved : note))
        : [saved, ...known],
    );
  const dropNote = (dropped: CustomerNote) =>
    changeNotes((known) => known.filter((note) => !isSame(dropped)(note)));
  // Two presses can fall between two drawings.
  const isBusy = useRef(false);
  // The ref changes at once, while isPending changes only with the next render. A call that comes
  // while any write is running is dropped without a callback, also when it is of another kind,
  // such as a delete during an addition. `write` has to start a mutation that ends in onSettled,
  // or the flag would stay set.
  const writeOnce =
    <Written>(write: (written: Written) => void) =>
    (written: Written) => {
      if (isBusy.current) return;
      isBusy.current = true;
      write(written);
    };
  const shared = {
    onError,
    // Runs after success and failure alike, so a failed write does not block the next one.
    onSettled() {
      isBusy.current = false;
      void queryClient.invalidateQueries({ queryKey: query.queryKey });
    },
  };

  const addition = useMutation({
    ...shared,
    async mutationFn(edited: EditedNote) {
      // Checked before the upload, so that no picture is stored for a note that cannot be saved.
      const place = requirePlace("adding");
      const { note, failedImages } = await storeImages(place.businessId, edited);
      const { images: files = [] } = edited;
      return { saved: await addNote({ ...place, note, files, known: notes }), failedImages };
    },
    onSuccess({ saved, failedImages }) {
      putNote(saved);
      onSuccessAdd?.(saved, failedImages);
    },
  });
  const update = useMutation({
    ...shared,
    async mutationFn(edited: EditedNote & NoteEdit) {
      const place = requirePlace("updating");
      const { note, failedImages } = await storeImages(place.businessId, edited);
      // `before` goes along without the new addresses, so the added pictures count as part of the
      // edit.
      return { saved: await editNote(place, { before: edited.before, note }), failedImages };
    },
    onSuccess({ saved, failedImages }) {
      putNote(saved);
      onSuccessUpdate?.(saved, failedImages);
    },
    // This replaces the onError from `shared`, so it has to pass the failure on itself. onSettled
    // from there still applies.
    onError(failure, { note }) {
      // Somebody has deleted it meanwhile.
      if (isNotFound(failure)) dropNote(note);
      onError?.(failure);
    },
  });
  const deletion = useMutation({
    ...shared,
    mutationFn: async (note: CustomerNote) => deleteNote(requirePlace("deleting"), note),
    onSuccess(_answer, deleted) {
      dropNote(deleted);
      onSuccessDelete?.();
    },
  });

  return {
    notes,
    isLoading,
    addNote: writeOnce((edited: EditedNote) => addition.mutate(edited)),
    /** The next new note is no further try of the last one. */
    discardNewNote: () => setNoteAdder(() => createNoteAdder()),
    isAddingNote: addition.isPending,
    updateNote: writeOnce((edited: EditedNote & NoteEdit) => update.mutate(edited)),
    isUpdatingNote: update.isPending,
    deleteNote: writeOnce((note: CustomerNote) => deletion.mutate(note)),
    isDeletingNote: deletion.isPending,
  };
}

/**
 * Uploads all pictures side by side. A null address marks one that failed, and the index leads
 * back to its file: for [a, b, c] with null for b, the addresses of a and c are added behind the
 * note's own pictures and [b] is returned as failed. An upload that rejects instead fails the
 * whole write.
 */
async function storeImages(businessId: string, { note, images = [] }: EditedNote) {
  const addresses = await Promise.all(
    images.map((file) => uploadAssetForUrl({ businessId, purpose: "NoteImage", file })),
  );
  const stored = addresses.filter((address) => address !== null);
  return {
    note: { ...note, image: [...(note.image ?? []), ...stored] },
    failedImages: images.filter((_, index) => addresses[index] === null),
  };
}
