/** What a full toolbar offers, in its order. Those without a button are typed: "> " begins a quote, "```" code. */
export const DEFAULT_EDITOR_CONTROLS = [
  "bold",
  "italic",
  "strike",
  "code",
  "paragraph",
  "heading",
  "bulletList",
  "orderedList",
  "codeBlock",
  "blockquote",
  "horizontalRule",
  "hardBreak",
  "undo",
  "redo",
] as const;
export type EditorControl = (typeof DEFAULT_EDITOR_CONTROLS)[number];
