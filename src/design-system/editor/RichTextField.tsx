import { CommentEditor, type CommentEditorProps } from "./CommentEditor.tsx";
import { RichTextEditor, type RichTextEditorProps } from "./RichTextEditor.tsx";

export type RichTextFieldProps =
  ({ variant: "comment" } & CommentEditorProps) | ({ variant?: "full" | undefined } & RichTextEditorProps);

/** A formatted text with a full toolbar, or as "comment" a note with pictures. */
export function RichTextField(props: RichTextFieldProps) {
  return props.variant === "comment" ? <CommentEditor {...props} /> : <RichTextEditor {...props} />;
}
