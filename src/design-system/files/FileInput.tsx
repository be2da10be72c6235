/*
 * Renders one file as a field: its name or a placeholder, with buttons to remove, edit, replace or
 * choose it. The file belongs to the caller: a choice or a removal goes out through `onChange`,
 * and the name changes when new props come back. The buttons depend on whether there is a name,
 * not on whether there is a `File`, so a stored file known just by its `fileName` can be removed
 * and replaced as well.
 */
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { Field, type FieldLooks } from "../fields/Field.tsx";
import { InputContainer } from "../fields/InputContainer.tsx";
import { PlaceholderText } from "../fields/PlaceholderText.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { ValueText } from "../fields/ValueText.tsx";
import { Stack } from "../layout/Stack.tsx";
import { useFileChooser } from "./useFileChooser.tsx";

export type FileInputProps = Omit<FieldLooks, "labelEmoji" | "hotspot"> & {
  value?: File | null | undefined;
  onChange?: ((file: File | null) => void) | undefined;
  /** Called after `onChange` when the file was removed. */
  onRemove?: (() => void) | undefined;
  /** Edits the file instead of choosing another one. */
  onEdit?: (() => void) | undefined;
  /**
   * Marks the box without a message; an `errorMessage` marks it by itself.
   */
  isInvalid?: boolean | undefined;
  accept?: string | undefined;
  /** Shown instead of the file's own name, and for a file that is stored already. */
  fileName?: string | undefined;
  placeholder?: string | undefined;
};

/** One file in a field. The form that holds it stores it. */
export function FileInput(props: FileInputProps) {
  const { value, onChange, onRemove, onEdit, accept = ".csv", $size = "large" } = props;
  const { t } = useTranslation();
  const labelId = useId();
  const { chooser, openChooser } = useFileChooser({ accept, onFiles: ([file]) => file && onChange?.(file) });
  // An empty `fileName` falls back to the name of `value`. As `fileName` wins, a caller that
  // passes it for a stored file has to change or clear it before the name of a newly chosen file
  // can show.
  const name = props.fileName || value?.name;

  // For a file known by `fileName` alone, `value` holds nothing to clear, so `onRemove` is the
  // caller's cue to drop the name.
  function remove() {
    onChange?.(null);
    onRemove?.();
  }

  return (
    <Field {...props} $size={$size} labelProps={{ id: labelId }}>
      <InputContainer
        role="group"
        aria-labelledby={props.label ? labelId : undefined}
        $size={$size}
        $invalid={Boolean(props.isInvalid || props.errorMessage)}
      >
        <ValueContainer>
          <ValueText title={name}>
            {name || <PlaceholderText>{props.placeholder ?? t("NoFileSelected")}</PlaceholderText>}
          </ValueText>
          {chooser}
          <Stack $direction="horizontal" $size="S_200" style={{ padding: "0 8px" }}>
            {name && (
              <IconButton
                iconName="delete"
                $size="small"
                $color="danger"
                buttonName={t("Remove")}
                onPress={remove}
              />
            )}
            {name && onEdit ? (
              <IconButton iconName="edit" $size="small" buttonName={t("Edit")} onPress={onEdit} />
            ) : (
              <IconButton
                iconName={name ? "edit" : "upload"}
                $size="small"
                buttonName={t(name ? "Replace" : "Browse")}
                onPress={openChooser}
              />
            )}
          </Stack>
        </ValueContainer>
      </InputContainer>
    </Field>
  );
}
