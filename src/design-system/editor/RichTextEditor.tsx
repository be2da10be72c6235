/*
 * Puts a label, the toolbar and the text area into one frame around a single `useRichText`. The
 * toolbar and the label use its `editor`, which may not be there yet; the area takes the whole
 * result, as it also shows the waiting and the failure.
 */
import clsx from "clsx";
import { type CSSProperties, type ReactNode, useId } from "react";
import { useTranslation } from "react-i18next";
import { InputLabel } from "../fields/InputLabel.tsx";
import { EditorArea } from "./EditorArea.tsx";
import { EditorContainer } from "./EditorContainer.tsx";
import looks from "./editor.module.css";
import type { RichText } from "./RichText.ts";
import { RichTextToolbar } from "./RichTextToolbar.tsx";
import { useRichText } from "./useRichText.ts";

export type RichTextEditorProps = {
  value?: RichText | null | undefined;
  onChange?: ((value: RichText) => void) | undefined;
  readonly?: boolean | undefined;
  placeholder?: string | undefined;
  label?: ReactNode;
  /** Stands after the label. */
  hotspot?: ReactNode;
  /** Says so after the label. */
  optional?: boolean | undefined;
  /** Of the frame. With a height, the text scrolls inside it. */
  styles?: CSSProperties | undefined;
};

export function RichTextEditor(props: RichTextEditorProps) {
  const { value, onChange, readonly = false, placeholder = "", label, hotspot, optional } = props;
  const { t } = useTranslation();
  // Ties the label to the text, and differs for each editor on a page.
  const labelId = useId();
  // The id is passed on only with a label, since it would otherwise point to an element that does
  // not exist. A click on the label has to focus the text by a command, because the label is
  // linked by id alone.
  const writing = useRichText({
    value,
    onChange,
    readonly,
    placeholder,
    labelId: label ? labelId : undefined,
  });
  const { editor } = writing;
  return (
    <EditorContainer
      className={clsx(looks.full, label && looks.labelled, props.styles?.height && looks.fitted)}
      style={props.styles}
    >
      {label && (
        <InputLabel
          className={looks.label}
          id={labelId}
          hotspot={hotspot}
          onClick={() => editor?.commands.focus()}
        >
          {label}
          {optional && ` (${t("Optional")})`}
        </InputLabel>
      )}
      <RichTextToolbar editor={editor} isDisabled={readonly} />
      <EditorArea {...writing} />
    </EditorContainer>
  );
}
