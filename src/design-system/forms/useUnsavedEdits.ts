import { useEffect } from "react";
import { noteUnsavedWork } from "../../core/services/unsavedWork.ts";

/** For whatever holds edits that only a save keeps. Forms do it by themselves. */
export function useUnsavedEdits(isUnsaved: boolean): void {
  useEffect(() => (isUnsaved ? noteUnsavedWork() : undefined), [isUnsaved]);
}
