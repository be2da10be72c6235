/*
 * Connects a colour select to the form field `colorCode`, so the caller gives no more than its
 * label and placeholder.
 */
import { useField } from "../../../design-system/forms/useField.ts";
import { ColorSelect, type ColorSelectProps } from "../../../design-system/selects/ColorSelect.tsx";

export type ColourFieldProps = Pick<ColorSelectProps, "label" | "placeholder">;

/** The colour of a record's tile at the till. */
export function ColourField(looks: ColourFieldProps) {
  const { value, onChange, onBlur, isDisabled } = useField<{ colorCode?: string }, "colorCode">("colorCode");
  // The `||` turns an empty string into null just like a missing colour, so both show as no
  // selection.
  return (
    <ColorSelect
      {...looks}
      optional
      fullWidth
      selectedKey={value || null}
      isDisabled={isDisabled}
      onSelectionChange={onChange}
      onBlur={onBlur}
    />
  );
}
