/*
 * Shows a note whose text and pictures all belong to the owner: each edit is handed out through a
 * callback and is seen only once the owner passes it back. A closed note shows just the text area
 * and a photo button; an open one has the toolbar, which holds the photo button instead. Both
 * buttons open the same dialog, and what it adds goes behind the files already picked. Removing a
 * picture hands out a shortened copy of the list.
 */
import { type CSSProperties, useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { ImageFilePreviewList } from "../files/ImageFilePreviewList.tsx";
import { ImageUploadDialog } from "../files/ImageUploadDialog.tsx";
import { ImageUrlPreviewList } from "../files/ImageUrlPreviewList.tsx";
import { CommentEditorToolbar } from "./CommentEditorToolbar.tsx";
import { EditorArea } from "./EditorArea.tsx";
import { EditorContainer } from "./EditorContainer.tsx";
import looks from "./editor.module.css";
import type { RichText } from "./RichText.ts";
import { useRichText } from "./useRichText.ts";

export type CommentEditorProps = {
  /** Null until somebody begins to write, and again to close the box. */
  value: RichText | null | undefined;
  onChange?: ((value: RichText) => void) | undefined;
  readonly?: boolean | undefined;
  placeholder?: string | undefined;
  /** Pictures that were picked and are not stored yet. */
  files?: readonly File[] | undefined;
  onFilesChanged?: ((files: File[]) => void) | undefined;
  /** Addresses of the pictures that are stored with the note. */
  existingFiles?: readonly string[] | undefined;
  onExistingFilesChanged?: ((addresses: string[]) => void) | undefined;
  /** Of the frame. */
  styles?: CSSProperties | undefined;
};

/**
 * One shared list, so that the default is the same object at each drawing.
 */
const NONE: readonly never[] = [];

/** A note with pictures. */
export function CommentEditor(props: CommentEditorProps) {
  const { value, onChange, readonly = false, placeholder = "", files = NONE, existingFiles = NONE } = props;
  const { t } = useTranslation();
  const [isPicking, setPicking] = useState(false);
  // An empty string is an open note without text, so this must not become a plain check for falsy
  // values.
  const isClosed = value === null || value === undefined;
  const writing = useRichText({
    value,
    onChange,
    reportsBlanks: true,
    // Going into a closed note reports "", and once the owner passes that back, `isClosed` turns
    // false and the toolbar appears. A note that is open already reports nothing here.
    onFocus: () => isClosed && onChange?.(""),
    readonly,
    placeholder,
  });
  return (
    <EditorContainer style={props.styles}>
      <div className={looks.line}>
        <EditorArea {...writing} />
        {isClosed && (
          <IconButton
            iconName="photo"
            $size="small"
            aria-label={t("AddPhotos")}
            isDisabled={readonly}
            onPress={() => setPicking(true)}
          />
        )}
      </div>
      {!isClosed && (
        <CommentEditorToolbar
          editor={writing.editor}
          isDisabled={readonly}
          onAddImageClicked={() => setPicking(true)}
        />
      )}
      {files.length > 0 && (
        <ImageFilePreviewList
          images={files}
          isDisabled={readonly}
          handleRemoveImage={(position) => props.onFilesChanged?.(files.toSpliced(position, 1))}
        />
      )}
      {existingFiles.length > 0 && (
        <ImageUrlPreviewList
          images={existingFiles}
          isDisabled={readonly}
          handleRemoveImage={(position) =>
            props.onExistingFilesChanged?.(existingFiles.toSpliced(position, 1))
          }
        />
      )}
      <ImageUploadDialog
        isOpen={isPicking}
        setOpen={setPicking}
        onFilesAdded={(added) => props.onFilesChanged?.([...files, ...added])}
      />
    </EditorContainer>
  );
}
