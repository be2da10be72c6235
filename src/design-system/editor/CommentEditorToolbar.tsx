/*
 * Draws the short toolbar of a note: a few text tools from `CONTROLS`, then a photo button that
 * only calls back to the owner. Nothing is drawn until there is an editor to act on.
 */
import type { Editor } from "@tiptap/react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import type { EditorControl } from "./DEFAULT_EDITOR_CONTROLS.ts";
import { EditorMenuButtons } from "./EditorMenuButtons.tsx";
import { EditorToolButtons } from "./EditorToolButtons.tsx";

export type CommentEditorToolbarProps = {
  /** None while it starts. */
  editor: Editor | null | undefined;
  onAddImageClicked: () => void;
  isDisabled?: boolean | undefined;
};

/**
 * The buttons stand in this order. Adding pictures is no editor command, so it has its own button
 * below.
 */
const CONTROLS: readonly EditorControl[] = ["bold", "italic", "strike", "bulletList", "orderedList"];

export function CommentEditorToolbar({ editor, onAddImageClicked, isDisabled }: CommentEditorToolbarProps) {
  const { t } = useTranslation();
  if (!editor) return null;
  return (
    <EditorMenuButtons>
      <EditorToolButtons editor={editor} controls={CONTROLS} isDisabled={isDisabled} />
      <IconButton
        iconName="photo"
        $size="small"
        aria-label={t("AddPhotos")}
        isDisabled={isDisabled}
        onPress={onAddImageClicked}
      />
    </EditorMenuButtons>
  );
}
