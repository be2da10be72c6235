import { type KeyboardEvent, useState } from "react";
import type { Key } from "react-aria-components/ListBox";
import { takeFirstOption } from "../takeFirstOption.ts";
import type { useTagSelect } from "./useTagSelect.ts";

/** Lets an empty input reach the tags by key, and the Enter key take the first option that fits a text. */
export function useTagKeys(tags: readonly Key[], select: ReturnType<typeof useTagSelect>) {
  const { state, query, setQuery, add, remove, inputProps } = select;
  const [marked, setMarked] = useState<Key>();
  const place = marked === undefined ? -1 : tags.indexOf(marked);
  const last = tags.length - 1;
  const isMarking = query === "" && state.isFocused && place >= 0;

  function reachTag(key: string) {
    if (key === "ArrowLeft") setMarked(tags[isMarking ? Math.max(place - 1, 0) : last]);
    else if (key === "ArrowRight" && isMarking) setMarked(tags[Math.min(place + 1, last)]);
    else if (key === "Backspace" && marked !== undefined && isMarking) remove(marked);
    else setMarked(key === "Backspace" ? tags[last] : undefined);
  }

  function onKeyDown(event: KeyboardEvent<HTMLInputElement>) {
    const isWithoutFocus = state.isOpen && state.selectionManager.focusedKey === null;
    if (isWithoutFocus && takeFirstOption(event, query, state, add)) return;
    if (query === "") reachTag(event.key);
    if (event.key === "Escape" && query !== "") {
      setQuery("");
      // What lies around, such as a dialog, stays open as well.
      if (!state.isOpen) return event.stopPropagation();
    }
    // The toolkit would choose the option in focus or take it out again, and that is mostly the one just chosen.
    if (event.key === "Tab") state.selectionManager.setFocusedKey(null);
    inputProps.onKeyDown?.(event);
  }
  return { marked: isMarking ? marked : undefined, onKeyDown };
}
