import { useEffect, useRef } from "react";

/** The button that changes the mode goes away with it. Returns the reference for the one that takes over the focus. */
export function useFocusOnEditMode(isEditMode: boolean) {
  const button = useRef<HTMLButtonElement>(null);
  const wasEditMode = useRef(isEditMode);
  useEffect(() => {
    if (wasEditMode.current !== isEditMode && document.activeElement === document.body)
      button.current?.focus();
    wasEditMode.current = isEditMode;
  }, [isEditMode]);
  return button;
}
