// The writing itself. It is large, so it is loaded when the first text is to be edited.
import { Image } from "@tiptap/extension-image";
import { Link } from "@tiptap/extension-link";
import { Placeholder } from "@tiptap/extension-placeholder";
import { TextAlign } from "@tiptap/extension-text-align";
import { EditorState, Selection } from "@tiptap/pm/state";
import { createDocument, Editor, Extension } from "@tiptap/react";
import { StarterKit } from "@tiptap/starter-kit";
import { cleanMarkup } from "../markup/cleanMarkup.ts";
import type { RichText } from "./RichText.ts";

interface RichTextSettings {
  text: RichText;
  /** Asked again whenever it is shown. */
  readPlaceholder: () => string;
  onWritten: (text: RichText) => void;
  onFocus?: () => void;
  /** A line of a conversation: no lists, headings or pictures, and Enter calls this in place of a new line. */
  onEnter?: () => void;
}

export interface RichTextWriting {
  editor: Editor;
  /** Takes the place of the text and of all that could be undone. It is reported to nobody. */
  replace: (text: RichText) => void;
}

export function openRichText(area: HTMLElement, settings: RichTextSettings): RichTextWriting {
  const { text: firstText, readPlaceholder, onWritten, onFocus, onEnter } = settings;
  const editor = new Editor({
    element: area,
    extensions: [
      ...(onEnter ? [MESSAGE_PARTS, createEnterKey(onEnter)] : TEXT_PARTS),
      PastedTables,
      StoredLink.configure({ HTMLAttributes: { target: null, rel: null } }),
      Placeholder.configure({
        placeholder: readPlaceholder,
        ...(onEnter && { includeChildren: true, showOnlyWhenEditable: false }),
      }),
    ],
    content: toCleanHtml(firstText),
    onUpdate: () => onWritten(editor.getHTML()),
    ...(onFocus && { onFocus }),
  });

  return {
    editor,
    replace(text) {
      const { view, state, schema } = editor;
      const doc = createDocument(toCleanHtml(text), schema);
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
const StoredImage = Image.extend({ addInputRules: () => [] }).configure({ allowBase64: true });

const TEXT_PARTS = [
  StarterKit.configure({
    bulletList: { keepMarks: true },
    orderedList: { keepMarks: true },
    link: false,
    underline: false,
    trailingNode: false,
  }),
  StoredAlignment.configure({ types: ["heading", "paragraph"] }),
  StoredImage,
];

const MESSAGE_PARTS = StarterKit.configure({
  blockquote: false,
  bulletList: false,
  codeBlock: false,
  heading: false,
  horizontalRule: false,
  link: false,
  listItem: false,
  listKeymap: false,
  orderedList: false,
  trailingNode: false,
  underline: false,
});

const createEnterKey = (onEnter: () => void) =>
  Extension.create({
    name: "enterKey",
    addKeyboardShortcuts: () => ({
      Enter({ editor }) {
        // Enter also ends a word that is being put together, in Chinese for example.
        if (!editor.view.composing) onEnter();
        return !editor.view.composing;
      },
    }),
  });

/** No text holds tables, and without this the words of neighbouring cells would run together. */
const PastedTables = Extension.create({
  name: "pastedTables",
  transformPastedHTML(html) {
    if (!/<table/i.test(html)) return html;
    const { body } = new DOMParser().parseFromString(html, "text/html");
    // The inner ones stand behind those around them.
    for (const table of [...body.querySelectorAll("table")].reverse()) {
      table.replaceWith(...(table.caption?.childNodes ?? []), ...[...table.rows].map(toLine));
    }
    return body.innerHTML;
  },
});

const BLOCKS = "p, div, br, li, ul, ol, h1, h2, h3, h4, h5, h6, blockquote, pre, hr";

/** One line, with a blank between the cells. A single cell may frame a whole text, which keeps its own lines. */
function toLine({ cells }: HTMLTableRowElement): HTMLElement {
  const isFrame = [...cells].filter(({ textContent }) => textContent.trim()).length === 1;
  const line = document.createElement(isFrame ? "div" : "p");
  for (const cell of cells) {
    const words = document.createElement("span");
    // Bold ones, for example.
    words.style.cssText = cell.style.cssText;
    words.append(...cell.childNodes);
    line.append(words, " ");
  }
  if (!isFrame)
    for (const block of line.querySelectorAll(BLOCKS)) block.replaceWith(" ", ...block.childNodes, " ");
  return line;
}

export function toCleanHtml(text: RichText): string {
  const block = document.createElement("div");
  block.append(cleanMarkup(text));
  return block.innerHTML;
}
