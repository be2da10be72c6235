/*
 * Takes text and pictures for a new note and saves them, if need be in several rounds. A first
 * save adds the note; if some pictures fail, the note is kept in savedNote and further saves
 * update it with the pictures still lacking. Both kinds of save end in finish, which either
 * empties the composer or prepares the next round.
 */
import clsx from "clsx";
import { useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerNote } from "../../../../contracts/records/Customer.ts";
import { isHtmlEmpty } from "../../../core/values/htmlTexts.ts";
import { usePresence } from "../../../design-system/behaviour/usePresence.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { CommentEditor } from "../../../design-system/editor/CommentEditor.tsx";
import type { RichText } from "../../../design-system/editor/RichText.ts";
import { useUnsavedEdits } from "../../../design-system/forms/useUnsavedEdits.ts";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { useCustomerNotes } from "../../records/useCustomerNotes.ts";
import { FailedImagesBanner } from "./FailedImagesBanner.tsx";
import styles from "./NoteComposer.module.css";

export interface NoteComposerProps {
  businessId: string | undefined;
  customerId: string | undefined;
  onSaved?: () => void;
}

/** Takes a new note. It is empty again once the note is saved with all that belongs to it. */
export function NoteComposer({ businessId, customerId, onSaved }: NoteComposerProps) {
  const { t } = useTranslation();
  const [text, setText] = useState<RichText | null>(null);
  const [files, setFiles] = useState<File[]>([]);
  /** Is there already, and lacks pictures. */
  const [savedNote, setSavedNote] = useState<CustomerNote>();
  const [failure, setFailure] = useState<unknown>();

  // Clears savedNote as well, or the next text would overwrite the note before it.
  function begin(nextText: RichText | null) {
    setText(nextText);
    setFiles([]);
    setSavedNote(undefined);
    setFailure(undefined);
  }
  // With three pictures of which one fails, files then holds that one alone, and the next save
  // sends just it. onSaved waits until none is left.
  function finish(saved: CustomerNote, failedImages: File[]) {
    if (failedImages.length === 0) {
      onSaved?.();
      return begin("");
    }
    setSavedNote(saved);
    // The text is taken from the saved note, so the editor shows what is stored.
    setText(saved.text ?? "");
    setFiles(failedImages);
  }
  const { addNote, discardNewNote, isAddingNote, updateNote, isUpdatingNote } = useCustomerNotes({
    businessId,
    customerId,
    onSuccessAdd: finish,
    onSuccessUpdate: finish,
    onError: setFailure,
  });

  function cancel() {
    discardNewNote();
    begin(null);
  }
  // After an error the text and files stay, so the same press can be tried again.
  function save() {
    setFailure(undefined);
    const written = text ?? "";
    // Adding a second time would make a second note, so this happens only while none is saved.
    if (!savedNote) return addNote({ note: { text: written }, images: files });
    updateNote({ before: savedNote, note: { ...savedNote, text: written }, images: files });
  }

  const isSaving = isAddingNote || isUpdatingNote;
  const bar = useRef<HTMLDivElement>(null);
  // Pictures alone count as written, so a note that lacks some keeps its bar and its guard against
  // leaving. The text is markup, and its length would not tell whether it is empty.
  const isWritten = !isHtmlEmpty(text) || files.length > 0;
  // The bar stays drawn a while after isWritten turns false so that it can leave visibly; inert
  // keeps it from being pressed meanwhile.
  const { isDrawn, isLeaving } = usePresence(isWritten, bar);
  useUnsavedEdits(isWritten);
  // Runs when the bar comes or goes, not at each keystroke. With "nearest" the page stays still if
  // the bar is already in view.
  useEffect(() => {
    if (isDrawn) bar.current?.scrollIntoView({ block: "nearest" });
  }, [isDrawn]);
  return (
    <div className={styles.composer}>
      <CommentEditor
        value={text}
        readonly={isSaving}
        onChange={setText}
        placeholder={t("AddNotesHere")}
        files={files}
        onFilesChanged={setFiles}
      />
      {savedNote && files.length > 0 && <FailedImagesBanner />}
      <FailureBanner failure={failure} />
      {isDrawn && (
        <div ref={bar} className={clsx(styles.bar, isLeaving && styles.leaving)} inert={isLeaving}>
          <Button $size="small" onPress={cancel}>
            {t("Cancel")}
          </Button>
          <SolidButton $size="small" $color="brand" $isLoading={isSaving} onPress={save}>
            {t("Save")}
          </SolidButton>
        </div>
      )}
    </div>
  );
}
