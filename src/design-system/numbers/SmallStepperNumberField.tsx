import type { NumberFieldProps } from "./NumberFieldProps.ts";
import { NumberInput } from "./NumberInput.tsx";

/** A stepper for the lines of a list. */
export function SmallStepperNumberField(props: NumberFieldProps) {
  return <NumberInput {...props} size="medium" hasSteppers />;
}
