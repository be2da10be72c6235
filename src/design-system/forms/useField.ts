import {
  type FieldPath,
  type FieldPathValue,
  type FieldValues,
  useController,
  useWatch,
} from "react-hook-form";
import { translateFieldError } from "../../core/values/translateFieldError.ts";

/** One field of the form around, as the kit's inputs take it. `i18nName` is how its errors call it. */
export function useField<Values extends FieldValues, Name extends FieldPath<Values> = FieldPath<Values>>(
  name: Name,
  i18nName: string = name,
) {
  const { field, fieldState } = useController<Values, Name>({ name });
  // The controller would show an emptied field with the value that it had at first.
  const value: FieldPathValue<Values, Name> = useWatch<Values, Name>({ name, exact: true });
  const { disabled = false, ...bound } = field;
  return {
    ...bound,
    value,
    isDisabled: disabled,
    errorMessage: translateFieldError(i18nName, fieldState.error?.message),
  };
}
