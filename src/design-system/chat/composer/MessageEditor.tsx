/*
 * Wraps a Tiptap editor whose code is loaded only when this component is used. The editor opens in
 * the area's div once its module has arrived, and is destroyed on unmount. The text lives in the
 * editor and not in React state, so the owner reads and changes it through the handle on ref.
 * Before the editor is open, the handle answers with empty texts and its commands do nothing.
 */
import type { Editor } from "@tiptap/react";
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLateModule } from "../../behaviour/useLateModule.ts";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { EditorArea } from "../../editor/EditorArea.tsx";
import { EditorContainer } from "../../editor/EditorContainer.tsx";
import type { RichText } from "../../editor/RichText.ts";
import styles from "./composer.module.css";

export interface MessageEditorHandle {
  getHTML: () => RichText;
  getText: () => string;
  setContent: (content: RichText) => void;
  clear: () => void;
  focus: () => void;
  insertAtCursor: (content: RichText) => void;
  insertLinkAtCursor: (href: string, text: string) => void;
}

export interface MessageEditorProps {
  ref?: Ref<MessageEditorHandle>;
  initialValue?: RichText | undefined;
  placeholder?: string | undefined;
  /** Nothing can be written meanwhile. */
  isSending?: boolean | undefined;
  onContentChange?: (() => void) | undefined;
  /** On Enter without Shift. */
  onEnterSend?: (() => void) | undefined;
  /** For a toolbar outside of it. */
  onEditorChange?: ((editor: Editor | undefined) => void) | undefined;
}

/**
 * Kept outside the component, so that the loader is the same function on every render.
 */
const loadWriting = () => import("../../editor/openRichText.ts");

/** The text of a message, held by the editor itself: its owner asks for it. */
export function MessageEditor(props: MessageEditorProps) {
  const { ref, initialValue = "", placeholder = "", isSending = false } = props;
  const { t } = useTranslation();
  const areaRef = useRef<HTMLDivElement>(null);
  const [editor, setEditor] = useState<Editor>();
  const { module, hasFailed, retry } = useLateModule(loadWriting);
  const onWritten = useStableCallback(props.onContentChange);
  const onEnter = useStableCallback(props.onEnterSend);
  const onEditorChange = useStableCallback(props.onEditorChange);
  const readPlaceholder = useStableCallback(() => placeholder);

  // Reads initialValue only at the moment of opening; a later change to it does not reach the
  // editor.
  const open = useStableCallback((writing: NonNullable<typeof module>) => {
    if (areaRef.current === null) return;
    return writing.openRichText(areaRef.current, {
      text: initialValue,
      // Handed over as a function rather than a text, so the placeholder can be read anew without
      // opening the editor again.
      readPlaceholder: () => readPlaceholder() ?? "",
      onWritten,
      onEnter,
    }).editor;
  });
  // Each run opens a new editor and throws the old one away with its text. Its dependencies
  // therefore have to stay the same between renders once the module is there.
  useEffect(() => {
    const opened = module && open(module);
    setEditor(opened);
    onEditorChange(opened);
    return () => {
      // The owner is told first, so that an outside toolbar does not hold on to an editor that is
      // already destroyed.
      onEditorChange(undefined);
      opened?.destroy();
    };
  }, [module, open, onEditorChange]);

  // Apart from the opening, so that sending or a new placeholder only changes options and the
  // written text survives. An empty placeholder leaves "Message" as the accessible name.
  useEffect(() => {
    const attributes = { "aria-multiline": "true", "aria-label": placeholder || t("Message") };
    editor?.setOptions({ editable: !isSending, editorProps: { attributes } });
  }, [editor, isSending, placeholder, t]);

  useImperativeHandle(ref, () => {
    // HTML coming in by setContent or insertAtCursor passes through here first; without the module
    // it becomes an empty text.
    const clean = (content: RichText) => module?.toCleanHtml(content) ?? "";
    return {
      getHTML: () => editor?.getHTML() ?? "",
      getText: () => editor?.getText() ?? "",
      setContent: (content) => void editor?.commands.setContent(clean(content)),
      // The argument asks Tiptap to emit an update, so clearing counts as a change of the text.
      clear: () => void editor?.commands.clearContent(true),
      focus: () => void editor?.commands.focus("end"),
      insertAtCursor: (content) => void editor?.chain().focus().insertContent(clean(content)).run(),
      insertLinkAtCursor(href, text) {
        // Built as a text node with a link mark and not as HTML, so characters such as "<" in the
        // text stay literal. The blank inserted after it carries no mark, which keeps it outside
        // the link.
        const link = { type: "text", text, marks: [{ type: "link", attrs: { href } }] };
        editor
          ?.chain()
          .focus()
          .insertContent([link, { type: "text", text: " " }])
          .run();
      },
    };
  }, [editor, module]);

  // data-sending is left out when false, because React would otherwise write it as "false" and a
  // selector for the bare attribute would still match.
  return (
    <EditorContainer className={styles.editor} data-sending={isSending || undefined}>
      <EditorArea areaRef={areaRef} editor={editor} hasFailed={hasFailed} retry={retry} />
    </EditorContainer>
  );
}
MessageEditor.displayName = "MessageEditor";
