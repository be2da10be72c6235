import { get, useFormContext, useFormState, useWatch } from "react-hook-form";
import { translateFieldError } from "../../../../core/values/translateFieldError.ts";
import { getErrorMessages } from "../../../../design-system/display/formHelpers/getErrorMessages.ts";

/** One line of the grant page's form. A choice changes several of its fields at once. */
export function useGrantLine<Line>(index: number) {
  const name = `items.${index}`;
  const { setValue, trigger } = useFormContext();
  const { errors, isSubmitted } = useFormState({ name });
  // A line that is being removed is drawn once more without its values.
  const line: Partial<Line> = useWatch({ name }) ?? {};
  return {
    line,
    change(changes: Partial<Line>) {
      for (const [field, value] of Object.entries(changes))
        setValue(`${name}.${field}`, value, { shouldDirty: true });
      if (isSubmitted) void trigger(name);
    },
    readError: (field: keyof Line & string, i18nName: string) =>
      translateFieldError(i18nName, getErrorMessages(get(errors, `${name}.${field}`))),
  };
}
