/*
 * Shows one note either as written or in an editor, as the caller decides through isEditing. The
 * card holds no note data: edits and deletions go out through callbacks, and their failure comes
 * back as a prop. What it does keep is whether the question before a deletion is open.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerNote } from "../../../../contracts/records/Customer.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { TessaroConfirmProceedModal } from "../../../design-system/overlays/TessaroConfirmProceedModal.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { TextContext } from "../../../design-system/typography/TextContext.tsx";
import styles from "./CustomerNoteCard.module.css";
import { NoteAuthorRow } from "./NoteAuthorRow.tsx";
import { NoteEditor, type NoteEditorProps } from "./NoteEditor.tsx";
import { NoteImages } from "./NoteImages.tsx";

export interface CustomerNoteCardProps extends NoteEditorProps {
  isEditing: boolean;
  /**
   * Without it the edit and delete buttons are absent, while isProcessing merely disables them.
   */
  canEdit: boolean;
  /**
   * A note is told from the others by the time of its creation.
   */
  onStartEditing: (createdAt: number) => void;
  onDeleteNote: (note: CustomerNote) => void;
  /** Why the note was not saved or deleted. */
  failure?: unknown;
}

/** A dated note on a customer, signed by whoever wrote it last. */
export function CustomerNoteCard(props: CustomerNoteCardProps) {
  // The two views are different components, so leaving the editor drops whatever it held. The
  // banner stands outside the choice, so a failed save shows under the editor and a failed
  // deletion under the written note.
  return (
    <article className={styles.card}>
      {props.isEditing ? <NoteEditor {...props} /> : <WrittenNote {...props} />}
      <FailureBanner failure={props.failure} />
    </article>
  );
}

function WrittenNote(props: CustomerNoteCardProps) {
  const { note, isProcessing, canEdit, onStartEditing, onDeleteNote } = props;
  const { t } = useTranslation();
  const [isAsking, setAsking] = useState(false);
  // The translated word goes into the labels and the question as their field.
  const field = t("note");
  // May be missing, and then a press on the edit button does nothing, since there is no time to
  // name the note by.
  const { createdAt } = note;
  return (
    <>
      <NoteAuthorRow note={note}>
        {canEdit && (
          <>
            <IconButton
              iconName="edit"
              $size="small"
              extraTouchPadding
              aria-label={t("EditFieldd", { field })}
              isDisabled={isProcessing}
              onPress={() => createdAt && onStartEditing(createdAt)}
            />
            <IconButton
              iconName="delete"
              $size="small"
              extraTouchPadding
              aria-label={t("DeleteField", { field })}
              isDisabled={isProcessing}
              onPress={() => setAsking(true)}
            />
          </>
        )}
      </NoteAuthorRow>
      {note.text && <TextContext $largeText className={styles.text} markup={note.text} />}
      <NoteImages images={note.image} />
      <TessaroConfirmProceedModal
        visible={isAsking}
        header={t("DeleteFieldd", { field })}
        confirmActionButton={
          <SolidButton $color="danger" iconName="delete">
            {t("Delete")}
          </SolidButton>
        }
        onDismiss={() => setAsking(false)}
        onProceed={() => {
          // The question closes before the outcome is known. If the deletion fails, the card's
          // banner says so.
          setAsking(false);
          // Gets the whole note and not just its time, unlike the start of editing.
          onDeleteNote(note);
        }}
      >
        {t("ConfirmDeletingDesc", { field })}
      </TessaroConfirmProceedModal>
    </>
  );
}
