import { type FieldValues, useFormState } from "react-hook-form";
import { mayHaveArrived } from "../../core/services/lostAnswers.ts";
import { useFormExtended } from "./useFormExtended.ts";
import type { RecordForm } from "./useRecordForm.ts";

/** When Cancel and Save of a record's form can be pressed, and whether there is something to save. */
export function useFormButtons<Values extends FieldValues>(form: RecordForm<Values>) {
  const { formMethods, isSaving, failure, startsUnsaved } = form;
  const formState = useFormState({ control: formMethods.control });
  const { isReallyDirty, isCancelDisabled, isSubmitDisabled } = useFormExtended({ formState });
  // What was sent as it stood, such as a copy, can be sent again.
  const mayRepeat =
    (isSaving || failure !== undefined || startsUnsaved) && formState.isValid && !formState.disabled;
  // The old value, typed again, may have to take the place of one that was stored after all.
  const mayBeStored = mayHaveArrived(failure);
  return {
    isUnsaved: isReallyDirty || startsUnsaved || mayBeStored,
    mayBeStored,
    isCancelDisabled: isCancelDisabled || isSaving,
    isSubmitDisabled: isSubmitDisabled && !mayRepeat,
  };
}
