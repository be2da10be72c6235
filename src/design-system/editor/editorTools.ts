// What the buttons over a formatted text do.
import type { ChainedCommands } from "@tiptap/react";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import type { EditorControl } from "./DEFAULT_EDITOR_CONTROLS.ts";

export interface EditorTool {
  i18nLabel: string;
  face: { iconName: IconName } | { children: string };
  change: (commands: ChainedCommands) => ChainedCommands;
  /** Out of use where the change cannot be made. Without this, it can be made anywhere. */
  isSelective?: true;
  /** The mark or block that makes the button stand out while the cursor is in it. */
  shows?: [name: string, attributes?: { level: number }];
}

export const EDITOR_TOOLS: Partial<Record<EditorControl, EditorTool>> = {
  bold: {
    i18nLabel: "Bold",
    face: { iconName: "bold" },
    change: (commands) => commands.toggleBold(),
    isSelective: true,
    shows: ["bold"],
  },
  italic: {
    i18nLabel: "Italic",
    face: { iconName: "italic" },
    change: (commands) => commands.toggleItalic(),
    isSelective: true,
    shows: ["italic"],
  },
  strike: {
    i18nLabel: "Strikethrough",
    face: { iconName: "strikethrough" },
    change: (commands) => commands.toggleStrike(),
    isSelective: true,
    shows: ["strike"],
  },
  code: {
    i18nLabel: "CodeText",
    face: { iconName: "code" },
    change: (commands) => commands.toggleCode(),
    isSelective: true,
    shows: ["code"],
  },
  paragraph: {
    i18nLabel: "PlainParagraph",
    face: { children: "P" },
    change: (commands) => commands.setParagraph(),
    shows: ["paragraph"],
  },
  heading: {
    i18nLabel: "Heading",
    face: { iconName: "h1" },
    change: (commands) => commands.toggleHeading({ level: 1 }),
    shows: ["heading", { level: 1 }],
  },
  // A list of the other kind becomes one of this kind as a whole.
  bulletList: {
    i18nLabel: "BulletList",
    face: { iconName: "bulletList" },
    change: (commands) => commands.toggleBulletList(),
    shows: ["bulletList"],
  },
  orderedList: {
    i18nLabel: "NumberedList",
    face: { iconName: "numberedList" },
    change: (commands) => commands.toggleOrderedList(),
    shows: ["orderedList"],
  },
  horizontalRule: {
    i18nLabel: "HorizontalLine",
    face: { iconName: "hrule" },
    change: (commands) => commands.setHorizontalRule(),
  },
  hardBreak: {
    i18nLabel: "LineBreak",
    face: { iconName: "lineBreak" },
    change: (commands) => commands.setHardBreak(),
  },
  undo: {
    i18nLabel: "Undo",
    face: { iconName: "undo" },
    change: (commands) => commands.undo(),
    isSelective: true,
  },
  redo: {
    i18nLabel: "Redo",
    face: { iconName: "redo" },
    change: (commands) => commands.redo(),
    isSelective: true,
  },
};
