import { Field } from "../../fields/Field.tsx";
import { TagBox } from "./TagBox.tsx";
import type { TagOption, TagSelectProps } from "./TagSelectProps.ts";
import { useTagSelect } from "./useTagSelect.ts";

export function DefaultTagSelect<Option extends TagOption>(props: TagSelectProps<Option>) {
  const select = useTagSelect(props);
  const { state, labelProps, descriptionProps, errorMessage, errorMessageProps } = select;
  return (
    <Field
      $size="large"
      {...props}
      labelProps={labelProps}
      descriptionProps={descriptionProps}
      // The open list would cover it, and shows it itself.
      errorMessage={!state.isOpen && errorMessage}
      errorMessageProps={errorMessageProps}
    >
      <TagBox {...props} select={select} />
    </Field>
  );
}
