/*
 * Focuses an input when it opens, and tracks a flag that the caller can also set.
 */
import { type RefObject, useCallback, useEffect, useState } from "react";

interface FocusInputOptions {
  /** The input is focused as soon as this becomes true. */
  open: boolean;
  inputRef: RefObject<HTMLInputElement | null>;
}

export function useFocusInput({ open, inputRef }: FocusInputOptions) {
  const [focusInput, setFocused] = useState(open);
  const setFocusInput = useCallback(
    (isFocused: boolean) => {
      // False only lowers the flag; it does not blur the input.
      if (isFocused) inputRef.current?.focus();
      setFocused(isFocused);
    },
    [inputRef],
  );
  // Also runs on mount.
  useEffect(() => setFocusInput(open), [open, setFocusInput]);
  return { focusInput, setFocusInput };
}
