import { useUnsavedEdits } from "./useUnsavedEdits.ts";

interface FormWithState {
  formState: { dirtyFields: object; disabled: boolean; isSubmitted: boolean; isValid: boolean };
}

/** When the Cancel and Save buttons of a form can be pressed. */
export function useFormExtended({ formState }: FormWithState) {
  // All four are read on every drawing: the form tells only of changes to what was read.
  const { dirtyFields, disabled, isSubmitted, isValid } = formState;
  const isReallyDirty = Object.keys(dirtyFields).length > 0;
  useUnsavedEdits(isReallyDirty);
  return {
    isReallyDirty,
    isCancelDisabled: !isReallyDirty,
    /** Before the first try a form can always be sent: that is how people learn what is missing. */
    isSubmitDisabled: disabled || (isSubmitted && (!isReallyDirty || !isValid)),
  };
}
