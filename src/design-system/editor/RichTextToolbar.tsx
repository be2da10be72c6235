/*
 * Draws the row of formatting buttons over a text, with the full set of controls unless the caller
 * gives a shorter list. Until the editor exists it draws nothing, because the buttons below need
 * one to read their states from.
 */
import type { Editor } from "@tiptap/react";
import { DEFAULT_EDITOR_CONTROLS, type EditorControl } from "./DEFAULT_EDITOR_CONTROLS.ts";
import { EditorMenuButtons } from "./EditorMenuButtons.tsx";
import { EditorToolButtons } from "./EditorToolButtons.tsx";

export type RichTextToolbarProps = {
  /** None while it starts. */
  editor: Editor | null | undefined;
  controls?: readonly EditorControl[];
  isDisabled?: boolean | undefined;
};

export function RichTextToolbar({
  editor,
  controls = DEFAULT_EDITOR_CONTROLS,
  isDisabled,
}: RichTextToolbarProps) {
  if (!editor) return null;
  return (
    <EditorMenuButtons>
      <EditorToolButtons editor={editor} controls={controls} isDisabled={isDisabled} />
    </EditorMenuButtons>
  );
}
