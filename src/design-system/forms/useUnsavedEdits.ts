import { useEffect } from "react";
import { noteUnsavedEdits } from "../../core/services/unsavedWork.ts";

/** For whatever holds edits that only a save keeps. Forms do it by themselves. */
export function useUnsavedEdits(isUnsaved: boolean): void {
  useEffect(() => (isUnsaved ? noteUnsavedEdits() : undefined), [isUnsaved]);
}
