import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerNote } from "../../../../contracts/records/Customer.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { CommentEditor } from "../../../design-system/editor/CommentEditor.tsx";
import type { RichText } from "../../../design-system/editor/RichText.ts";
import { useUnsavedEdits } from "../../../design-system/forms/useUnsavedEdits.ts";
import { FailedImagesBanner } from "./FailedImagesBanner.tsx";
import { NoteAuthorRow } from "./NoteAuthorRow.tsx";

export interface NoteEditorProps {
  /** While it is edited, as it was when that began. */
  note: CustomerNote;
  /** Somebody else has deleted the note: what was written can be copied, but no longer saved. */
  isDeleted?: boolean;
  /** A note is being saved or deleted. */
  isProcessing: boolean;
  onCancelEditing: () => void;
  /** `files` are new pictures. */
  onUpdateNote: (note: CustomerNote, files: File[]) => void;
  /** New pictures that the last save could not store. */
  failedImages?: File[] | undefined;
}

const NONE: File[] = [];

export function NoteEditor(props: NoteEditorProps) {
  const { note, isDeleted, isProcessing, onCancelEditing, onUpdateNote, failedImages = NONE } = props;
  const { t } = useTranslation();
  const [text, setText] = useState<RichText>();
  const [removed, setRemoved] = useState<readonly string[]>([]);
  const [files, setFiles] = useState(failedImages);

  const [seenFailures, setSeenFailures] = useState(failedImages);
  if (seenFailures !== failedImages) {
    setSeenFailures(failedImages);
    setFiles(failedImages);
    // All else is saved, and may have been joined with what a colleague has written.
    setText(undefined);
  }

  const image = note.image?.filter((address) => !removed.includes(address)) ?? [];
  useUnsavedEdits(text !== undefined);
  const written = text ?? note.text ?? "";
  return (
    <>
      <NoteAuthorRow note={note}>
        <IconButton
          iconName="close"
          $size="small"
          extraTouchPadding
          aria-label={t("Cancel")}
          onPress={onCancelEditing}
        />
        {!isDeleted && (
          <IconButton
            iconName="tick"
            $size="small"
            $color="brand"
            extraTouchPadding
            aria-label={t("Save")}
            $isLoading={isProcessing}
            isDisabled={isProcessing}
            onPress={() => onUpdateNote({ ...note, text: written, image }, files)}
          />
        )}
      </NoteAuthorRow>
      <CommentEditor
        value={written}
        readonly={isProcessing}
        onChange={setText}
        placeholder={t("AddNotesHere")}
        files={files}
        onFilesChanged={setFiles}
        existingFiles={image}
        onExistingFilesChanged={(kept) =>
          setRemoved([...removed, ...image.filter((address) => !kept.includes(address))])
        }
      />
      {failedImages.length > 0 && <FailedImagesBanner />}
    </>
  );
}
