/*
 * Hands its props on to NumberInput, with the size "large" unless $size says otherwise.
 */
import type { NumberFieldProps } from "./NumberFieldProps.ts";
import { NumberInput } from "./NumberInput.tsx";

/** The number field of forms. */
export function NumberField({ $size = "large", ...props }: NumberFieldProps) {
  return <NumberInput {...props} size={$size} />;
}
