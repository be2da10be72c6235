import { Field } from "../../fields/Field.tsx";
import { TagBox } from "./TagBox.tsx";
import type { TagOption, TagSelectProps } from "./TagSelectProps.ts";
import { useTagSelect } from "./useTagSelect.ts";

export function DefaultTagSelect<Option extends TagOption>(props: TagSelectProps<Option>) {
  const select = useTagSelect(props);
  const { labelProps, descriptionProps, errorMessageProps } = select;
  return (
    <Field
      $size="large"
      {...props}
      labelProps={labelProps}
      descriptionProps={descriptionProps}
      errorMessageProps={errorMessageProps}
    >
      <TagBox {...props} select={select} />
    </Field>
  );
}
