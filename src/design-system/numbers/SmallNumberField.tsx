import type { NumberFieldProps } from "./NumberFieldProps.ts";
import { NumberInput } from "./NumberInput.tsx";

/** A number among others, in a line. */
export function SmallNumberField(props: NumberFieldProps) {
  return <NumberInput {...props} size="medium" />;
}
