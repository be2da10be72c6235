/*
 * Lists a customer's notes with a search box and lets one of them be edited at a time. The notes
 * and the calls that change them come from useCustomerNotes; which note is open, which pictures
 * failed and what went wrong are kept here. Notes are told apart by their createdAt throughout.
 * Each change first records its note, so that an error arriving later is shown on the right card.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerNote } from "../../../../../contracts/records/Customer.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { SearchBox } from "../../../../design-system/search/SearchBox.tsx";
import { useCustomerNotes } from "../../../records/useCustomerNotes.ts";
import { CustomerNoteCard } from "../../../widgets/notes/CustomerNoteCard.tsx";
import { filterNotesByText } from "../../../widgets/notes/filterNotesByText.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import styles from "./notes.module.css";

/** One note at a time can be edited. */
export function CustomerNotesList() {
  const { t } = useTranslation();
  const { business, customer, isLoading, onAddNotifications } = useCustomerDetails();
  const [search, setSearch] = useState("");
  /** As it was when its editing began. */
  const [edited, setEdited] = useState<CustomerNote>();
  const [failedImages, setFailedImages] = useState<File[]>();
  /** The note that was saved or deleted last, by its `createdAt`. */
  const [changedAt, setChangedAt] = useState<number>();
  const [failure, setFailure] = useState<unknown>();

  const { notes, updateNote, isUpdatingNote, deleteNote, isDeletingNote } = useCustomerNotes({
    businessId: business?.businessId,
    customerId: customer?.customerId,
    // When pictures failed, the editor stays open on the saved version, so the next save compares
    // with that and not with the older text. The pictures are set after edit(), because edit()
    // clears them.
    onSuccessUpdate(saved, failed) {
      edit(failed.length > 0 ? saved : undefined);
      if (failed.length > 0) setFailedImages(failed);
    },
    onSuccessDelete() {
      edit(undefined);
      const title = t("FieldDeleted", { field: t("note") });
      onAddNotifications({ toastId: createRandomId(), color: "success", title });
    },
    onError: setFailure,
  });

  // Opening, cancelling and finishing all pass through here, so no failure or leftover picture
  // carries over to another note.
  function edit(note: CustomerNote | undefined) {
    setEdited(note);
    setFailedImages(undefined);
    setFailure(undefined);
  }
  const isEdited = ({ createdAt }: CustomerNote) => edited !== undefined && createdAt === edited.createdAt;
  // Runs before the call is sent, since onError brings the failure without its note.
  function beginChange({ createdAt }: CustomerNote) {
    setChangedAt(createdAt);
    setFailure(undefined);
  }

  if (isLoading) return <Skeleton skeletonMinHeight={160} />;
  // What is being written stays, whatever is searched for or deleted at another desk.
  const lost = edited && !notes.some(isEdited) ? edited : undefined;
  // A lost note is put back in its place by date. Otherwise the open note is shown as it was when
  // editing began, so a fresh read of the list does not change what the save is compared with.
  const listed = lost
    ? [...notes, lost].sort(newestFirst)
    : notes.map((note) => (edited && isEdited(note) ? edited : note));
  const found = filterNotesByText(listed, search);
  // Filtering the full list again keeps its order and lets the open note through even when the
  // search does not match it.
  const shown = listed.filter((note) => found.includes(note) || isEdited(note));
  function findFailure(note: CustomerNote) {
    // For a lost note, the deletion is the message to show, whatever an earlier call answered.
    if (note === lost) return new Error(t("NoteDeletedMeanwhile"));
    return changedAt === note.createdAt ? failure : undefined;
  }
  return (
    <>
      <SearchBox
        variant="table"
        aria-label="searchnotes"
        placeholder={t("Search...")}
        value={search}
        onChange={setSearch}
      />
      {shown.length === 0 && <EmptyState variant="table" title={t("NoFieldFoundd", { field: t("notes") })} />}
      <div className={styles.list}>
        {shown.map((note) => (
          <CustomerNoteCard
            key={note.createdAt}
            note={note}
            isEditing={isEdited(note)}
            isProcessing={isUpdatingNote || isDeletingNote}
            isDeleted={note === lost}
            canEdit={edited === undefined || isEdited(note)}
            onStartEditing={() => edit(note)}
            onCancelEditing={() => edit(undefined)}
            onUpdateNote={(written, images) => {
              beginChange(written);
              updateNote({ before: note, note: written, images });
            }}
            onDeleteNote={(deleted) => {
              beginChange(deleted);
              deleteNote(deleted);
            }}
            failedImages={isEdited(note) ? failedImages : undefined}
            failure={findFailure(note)}
          />
        ))}
      </div>
    </>
  );
}

/**
 * With 200 and 100 the result is -100, so 200 comes first. A note without createdAt counts as 0
 * and goes last.
 */
const newestFirst = (one: CustomerNote, other: CustomerNote) => (other.createdAt ?? 0) - (one.createdAt ?? 0);
