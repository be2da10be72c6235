import type { CSSProperties, ReactNode, Ref } from "react";
import type { FieldLooks } from "../fields/Field.tsx";

/** What every number field takes. */
type NumberInputProps = {
  value?: number | null | undefined;
  defaultValue?: number | undefined;
  /** Called at each key that makes a number. An emptied field is the least number, or 0. */
  onChange?: ((value: number) => void) | undefined;
  /** Called in its place for an emptied field, where no number is not the same as 0. */
  onEmptied?: (() => void) | undefined;
  minValue?: number | undefined;
  maxValue?: number | undefined;
  /** What an arrow key or a press of plus and minus changes. */
  step?: number | undefined;
  formatOptions?: Intl.NumberFormatOptions | undefined;
  /** Of an amount of money: its symbol stands in front, and the number has as many decimals as the currency. */
  currency?: string | undefined;
  label?: ReactNode;
  "aria-label"?: string | undefined;
  "aria-labelledby"?: string | undefined;
  "aria-describedby"?: string | undefined;
  id?: string | undefined;
  placeholder?: string | undefined;
  inputMode?: "decimal" | "numeric" | "text" | undefined;
  isRequired?: boolean | undefined;
  isDisabled?: boolean | undefined;
  onBlur?: (() => void) | undefined;
};

export type NumberFieldProps = NumberInputProps &
  FieldLooks & {
    isInvalid?: boolean | undefined;
    /** Before and after the number, such as its unit. */
    shadowTextFront?: ReactNode;
    shadowTextBack?: ReactNode;
    leftSlot?: ReactNode;
    rightSlot?: ReactNode;
    rightAlligned?: boolean | undefined;
    autoFocus?: boolean | undefined;
    numInputStyle?: CSSProperties | undefined;
    style?: CSSProperties | undefined;
    ref?: Ref<HTMLInputElement> | undefined;
  };
