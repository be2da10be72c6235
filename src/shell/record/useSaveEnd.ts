import { useIsShown } from "../../design-system/behaviour/useIsShown.ts";
import type { SaveOutcome } from "../../design-system/forms/useRecordForm.ts";
import { useLateFailureToast } from "./useLateFailureToast.ts";
import { useSavedToast } from "./useSavedToast.tsx";

interface SaveEndDescription<Saved> {
  /** What the record is called: "Discount saved". */
  formName: string;
  /** The toast leads on to the next new record. */
  createAnotherHref?: string | undefined;
  /** Success shows in another way. */
  hasOwnToast?: boolean | undefined;
  /** Leads on to what was saved. */
  goOn?: ((saved: Saved, outcome: SaveOutcome) => void) | undefined;
}

/** How the save of a form ends, however long it took: whoever went on meanwhile stays where they are, and is told. */
export function useSaveEnd<Saved>(description: SaveEndDescription<Saved>) {
  const { formName, createAnotherHref, hasOwnToast, goOn } = description;
  const tellSaved = useSavedToast();
  const isShown = useIsShown();
  return {
    onFailed: useLateFailureToast(formName),
    onSaved(saved: Saved, outcome: SaveOutcome = { lacksPicture: false, hasNewEdits: false }): void {
      if (!hasOwnToast) tellSaved(formName, createAnotherHref, outcome.lacksPicture);
      if (isShown.current) goOn?.(saved, outcome);
    },
  };
}
