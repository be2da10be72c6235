// The writing itself. It is large, so it is loaded when the first text is to be edited.
import { Image } from "@tiptap/extension-image";
import { Link } from "@tiptap/extension-link";
import { Placeholder } from "@tiptap/extension-placeholder";
import { TextAlign } from "@tiptap/extension-text-align";
import { EditorState, Selection } from "@tiptap/pm/state";
import { createDocument, Editor } from "@tiptap/react";
import { StarterKit } from "@tiptap/starter-kit";
import { cleanMarkup } from "../markup/cleanMarkup.ts";
import type { RichText } from "./RichText.ts";

export interface RichTextSettings {
  text: RichText;
  /** Asked again whenever it is shown. */
  readPlaceholder: () => string;
  onWritten: (text: RichText) => void;
  onFocus: () => void;
}

export interface RichTextWriting {
  editor: Editor;
  /** Takes the place of the text and of all that could be undone. It is reported to nobody. */
  replace: (text: RichText) => void;
}

export function openRichText(area: HTMLElement, settings: RichTextSettings): RichTextWriting {
  const { text: firstText, readPlaceholder, onWritten, onFocus } = settings;
  const editor = new Editor({
    element: area,
    extensions: [
      StarterKit.configure({
        bulletList: { keepMarks: true },
        orderedList: { keepMarks: true },
        link: false,
        underline: false,
        trailingNode: false,
      }),
      StoredAlignment.configure({ types: ["heading", "paragraph"] }),
      StoredLink.configure({ HTMLAttributes: { target: null, rel: null } }),
      StoredImage,
      Placeholder.configure({ placeholder: readPlaceholder }),
    ],
    content: clean(firstText),
    onUpdate: () => onWritten(editor.getHTML()),
    onFocus,
  });

  return {
    editor,
    replace(text) {
      const { view, state, schema } = editor;
      const doc = createDocument(clean(text), schema);
      const selection = Selection.near(doc.resolve(Math.min(state.selection.head, doc.content.size)));
      view.updateState(EditorState.create({ doc, selection, plugins: state.plugins }));
      // The toolbar hears of changes only.
      view.dispatch(view.state.tr);
    },
  };
}

// What stored texts may hold although no button makes it: without these, the next change would drop it.
const StoredAlignment = TextAlign.extend({ addKeyboardShortcuts: () => ({}) });
const StoredLink = Link.extend({
  inclusive: false,
  addPasteRules: () => [],
  addProseMirrorPlugins: () => [],
});
const StoredImage = Image.extend({ addInputRules: () => [] });

function clean(text: RichText): string {
  const block = document.createElement("div");
  block.append(cleanMarkup(text));
  return block.innerHTML;
}
