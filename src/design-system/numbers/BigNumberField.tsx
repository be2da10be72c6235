import type { NumberFieldProps } from "./NumberFieldProps.ts";
import { NumberInput } from "./NumberInput.tsx";

/** For the one figure that a screen is about, such as an amount to pay. */
export function BigNumberField(props: NumberFieldProps) {
  return <NumberInput {...props} size="large" isBig />;
}
