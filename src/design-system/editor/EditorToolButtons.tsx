/*
 * Draws toggle buttons for an editor and keeps them in step with its text and selection. Each
 * control is looked up in `EDITOR_TOOLS`; the state of each tool is read again at every
 * transaction, and a press runs the tool's `change` on the editor.
 */
import type { Editor } from "@tiptap/react";
import clsx from "clsx";
import { useCallback, useSyncExternalStore } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import type { EditorControl } from "./DEFAULT_EDITOR_CONTROLS.ts";
import styles from "./editor.module.css";
import { EDITOR_TOOLS, type EditorTool } from "./editorTools.ts";

export type EditorToolButtonsProps = {
  editor: Editor;
  controls: readonly EditorControl[];
  isDisabled?: boolean | undefined;
};

/** One button for each control that has one. */
export function EditorToolButtons({ editor, controls, isDisabled }: EditorToolButtonsProps) {
  const { t } = useTranslation();
  // Controls without a tool drop out here, before the states are read, so that `states[index]`
  // belongs to `tools[index]`.
  const tools = controls.flatMap((control) => EDITOR_TOOLS[control] ?? []);
  const states = useToolStates(editor, tools);
  return tools.map(({ i18nLabel, face, change }, index) => {
    const isActive = states[index] === "active";
    return (
      <IconButton
        key={i18nLabel}
        {...face}
        $size="small"
        className={clsx("children" in face && styles.letter)}
        aria-label={t(i18nLabel)}
        aria-pressed={isActive}
        isActive={isActive}
        $color={isActive ? "brand" : "neutral"}
        isDisabled={isDisabled || states[index] === "impossible"}
        // The keyboard of a phone stays up, and the selection as it is.
        preventFocusOnPress
        onPress={() => change(editor.chain().focus()).run()}
      />
    );
  });
}

/** Drawn again only when a button changes, not at every letter. */
function useToolStates(editor: Editor, tools: EditorTool[]): string[] {
  // Has to stay the same function between drawings, or React would unsubscribe and subscribe each
  // time.
  const subscribe = useCallback(
    (onChange: () => void) => {
      editor.on("transaction", onChange);
      return () => {
        editor.off("transaction", onChange);
      };
    },
    [editor],
  );
  // Joined to one string, such as "active possible impossible", because React compares snapshots
  // by identity: a new array each time would look like an endless change. No state may contain a
  // space.
  return useSyncExternalStore(subscribe, () => tools.map((tool) => readState(editor, tool)).join(" ")).split(
    " ",
  );
}

function readState(editor: Editor, { shows, isSelective, change }: EditorTool) {
  if (shows && editor.isActive(...shows)) return "active";
  // `can()` only tries the change and leaves the text alone. Tools that are not selective skip the
  // trial.
  return isSelective && !change(editor.can().chain()).run() ? "impossible" : "possible";
}
