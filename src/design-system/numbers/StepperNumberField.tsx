import type { NumberFieldProps } from "./NumberFieldProps.ts";
import { NumberInput } from "./NumberInput.tsx";

/** For a number that is mostly changed by a few, such as a quantity. */
export function StepperNumberField(props: NumberFieldProps) {
  return <NumberInput {...props} size="large" hasSteppers />;
}
