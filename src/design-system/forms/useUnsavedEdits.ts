import { useEffect } from "react";

const unsaved = new Set<object>();

/** Whether a reload would cost somebody their work. */
export const hasUnsavedEdits = () => unsaved.size > 0;

/** For whatever holds edits that only a save keeps. Forms do it by themselves. */
export function useUnsavedEdits(isUnsaved: boolean): void {
  useEffect(() => {
    if (!isUnsaved) return;
    const edits = {};
    unsaved.add(edits);
    return () => void unsaved.delete(edits);
  }, [isUnsaved]);
}
