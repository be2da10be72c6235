import { useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { CommentEditor } from "../../../design-system/editor/CommentEditor.tsx";
import type { RichText } from "../../../design-system/editor/RichText.ts";
import type { CustomerNoteCardProps } from "./CustomerNoteCard.tsx";
import { FailedImagesBanner } from "./FailedImagesBanner.tsx";
import { NoteAuthorRow } from "./NoteAuthorRow.tsx";

const NONE: File[] = [];

/** Keeps what is edited apart from the note, which somebody else may change meanwhile. */
export function NoteEditor(props: CustomerNoteCardProps) {
  const { note, isProcessing, onCancelEditing, onUpdateNote, failedImages = NONE } = props;
  const { t } = useTranslation();
  const [text, setText] = useState<RichText>();
  const [removed, setRemoved] = useState<readonly string[]>([]);
  const [files, setFiles] = useState(failedImages);

  const [seenFailures, setSeenFailures] = useState(failedImages);
  if (seenFailures !== failedImages) {
    setSeenFailures(failedImages);
    setFiles(failedImages);
  }

  const image = note.image?.filter((address) => !removed.includes(address)) ?? [];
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
