/*
 * Edits a number as text and reports it as a number, or as null once the field is emptied. The
 * typed text is held apart, so that a half-written number is not rewritten under the cursor.
 */
import { useState } from "react";
import { TextField, type TextFieldProps } from "../../../design-system/fields/TextField.tsx";
import { acceptNumbers } from "../../../design-system/numbers/acceptNumbers.ts";
import { isNumberText, readNumber } from "../../../design-system/numbers/numberTexts.ts";

export interface OptionalNumberFieldProps extends Omit<TextFieldProps, "onChange" | "ref"> {
  value: string;
  onChange: (value: number | null) => void;
}

/** A number that may be missing. The number fields of the kit take an emptied field for 0. */
export function OptionalNumberField({ value, onChange, onBlur, ...field }: OptionalNumberFieldProps) {
  const [typed, setTyped] = useState<string>();

  function type(text: string) {
    // Text that cannot be a number is dropped, and the field keeps what it showed.
    if (!isNumberText(text)) return;
    setTyped(text);
    onChange(readNumber(text, {}) ?? null);
  }

  return (
    <TextField
      {...field}
      ref={acceptNumbers()}
      inputMode="decimal"
      value={typed ?? value}
      onChange={type}
      onBlur={(event) => {
        // From here the value from outside shows again.
        setTyped(undefined);
        onBlur?.(event);
      }}
    />
  );
}
