import { useCallback } from "react";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { BigNumberField } from "../../../design-system/numbers/BigNumberField.tsx";
import type { NumberFieldProps } from "../../../design-system/numbers/NumberFieldProps.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";

export type AmountFieldProps = NumberFieldProps & {
  /** Stands after a number that is not money. */
  unit?: string | undefined;
};

const LARGEST = 999_999_999_999;

/** The one figure of a dialog. With a keyboard at hand, typing replaces it at once. */
export function AmountField({ unit, ...field }: AmountFieldProps) {
  const { isTouchScreen } = useAppContext();
  const currency = useBusinessCurrency();
  const selectOnFocus = useCallback((input: HTMLInputElement) => {
    const select = () => input.select();
    input.addEventListener("focus", select);
    return () => input.removeEventListener("focus", select);
  }, []);
  return (
    <BigNumberField
      ref={selectOnFocus}
      autoFocus={!isTouchScreen}
      minValue={0}
      maxValue={LARGEST}
      {...(unit ? { shadowTextBack: unit } : { currency })}
      {...field}
    />
  );
}
