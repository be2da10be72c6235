import { type ChangeEventHandler, type CompositionEventHandler, useRef } from "react";

export interface LowercaseInputProps {
  onChange: ChangeEventHandler<HTMLInputElement>;
  onCompositionStart: CompositionEventHandler<HTMLInputElement>;
  onCompositionEnd: CompositionEventHandler<HTMLInputElement>;
}

/**
 * Handlers for a text input that lower-case what is typed before `onChange` reads it. What an input method composes,
 * Chinese for one, is lower-cased once it is finished.
 */
export function useLowercaseInput(
  onChange: ChangeEventHandler<HTMLInputElement> | undefined,
): LowercaseInputProps {
  const isComposing = useRef(false);
  return {
    onChange(event) {
      if (!isComposing.current) lowerCase(event.target);
      onChange?.(event);
    },
    onCompositionStart() {
      isComposing.current = true;
    },
    onCompositionEnd({ currentTarget: input }) {
      isComposing.current = false;
      const text = input.value.toLowerCase();
      if (text === input.value) return;
      // Browsers send no change after the end of a composition, and React hears of none that comes by `value`.
      input.setRangeText(text, 0, input.value.length, "preserve");
      input.dispatchEvent(new Event("input", { bubbles: true }));
    },
  };
}

/** The cursor stays where somebody types into the middle of a word. */
function lowerCase(input: HTMLInputElement) {
  const text = input.value.toLowerCase();
  if (text === input.value) return;
  const { selectionStart, selectionEnd } = input;
  input.value = text;
  input.setSelectionRange(selectionStart, selectionEnd);
}
