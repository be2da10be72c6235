import { useUnsavedEdits } from "./useUnsavedEdits.ts";

interface FormWithState {
  formState: {
    dirtyFields: object;
    disabled: boolean;
    errors: object;
    isSubmitted: boolean;
    isValid: boolean;
  };
}

/** When the Cancel and Save buttons of a form can be pressed. */
export function useFormExtended({ formState }: FormWithState) {
  // All five are read on every drawing: the form tells only of changes to what was read.
  const { dirtyFields, disabled, errors, isSubmitted, isValid } = formState;
  const isReallyDirty = Object.keys(dirtyFields).length > 0;
  useUnsavedEdits(isReallyDirty);
  // A choice in one field may leave another one wrong, which only the next try marks.
  const saysWhatIsWrong = !isValid && Object.keys(errors).length > 0;
  return {
    isReallyDirty,
    isCancelDisabled: !isReallyDirty,
    /** Before the first try a form can always be sent: that is how people learn what is missing. */
    isSubmitDisabled: disabled || (isSubmitted && (!isReallyDirty || saysWhatIsWrong)),
  };
}
