/*
 * Puts a tag select into a labelled field. The one `useTagSelect` call serves both parts: the
 * field takes its label, description and error props, and `TagBox` works on the same state.
 */
import clsx from "clsx";
import { Field } from "../../fields/Field.tsx";
import { TagBox } from "./TagBox.tsx";
import type { TagOption, TagSelectProps } from "./TagSelectProps.ts";
import styles from "./tagSelect.module.css";
import { useTagSelect } from "./useTagSelect.ts";

export function DefaultTagSelect<Option extends TagOption>(props: TagSelectProps<Option>) {
  const select = useTagSelect(props);
  // While open, the list shows the error itself, so the field's message gets the `covered` class.
  const { state, labelProps, descriptionProps, errorMessage, errorMessageProps } = select;
  return (
    <Field
      $size="large"
      {...props}
      labelProps={labelProps}
      descriptionProps={descriptionProps}
      errorMessage={errorMessage}
      errorMessageProps={{ ...errorMessageProps, className: clsx(state.isOpen && styles.covered) }}
    >
      <TagBox {...props} select={select} />
    </Field>
  );
}
