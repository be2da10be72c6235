/*
 * Turns what somebody does in a number field into numbers for its owner, and returns the props of
 * the parts that NumberInput draws. While a text is typed, useTypedNumber keeps it as the draft,
 * and the number read from it is reported within the limits but not yet rounded. Leaving the field
 * or pressing Enter rounds to the allowed decimals. Arrow keys and buttons drop the draft and
 * report the next step.
 */
import { type ChangeEvent, type KeyboardEvent, type MouseEvent, useId } from "react";
import { useTranslation } from "react-i18next";
import { getCurrencyDecimals, getCurrencySymbol } from "../../../rules/currencies.ts";
import { isNullishOrNaN } from "../../core/values/numbers.ts";
import type { NumberFieldProps } from "./NumberFieldProps.ts";
import { addStep, isNumberText, readNumber, toPlainNumberText, writeNumber } from "./numberTexts.ts";
import { useTypedNumber } from "./useTypedNumber.ts";

/** Reports numbers as they are typed, and rounds them when the field is left or its form is sent. */
export function useNumberField(props: NumberFieldProps) {
  const { minValue = -Infinity, maxValue = Infinity, step = 1, isDisabled = false, label, currency } = props;
  const { t } = useTranslation();
  const ownId = useId();
  const id = props.id ?? ownId;
  const value = isNullishOrNaN(props.value) ? undefined : Number(props.value);
  const { number, draft, setDraft, report } = useTypedNumber(value, props.defaultValue, props.onChange);
  // A currency decides the decimals even if formatOptions names others. Undefined means that
  // nothing is rounded.
  const digits =
    currency === undefined ? props.formatOptions?.maximumFractionDigits : getCurrencyDecimals(currency);
  const limits = { minValue, maxValue };
  // The digits tell here whether "1.250" is 1250, but are kept from readNumber, which would round:
  // with two decimals, "12.346" is reported as it is until the field is left.
  const readTyped = (text: string) => readNumber(toPlainNumberText(text, digits), limits);
  // Steps start from the typed text. A draft without a digit, such as "-", falls back to the last
  // number, then to 0.
  const current = readTyped(draft ?? "") ?? number ?? 0;
  // Typed numbers are reported within the limits, so this is about a value that the owner gave.
  const isOutside = value !== undefined && (value < minValue || value > maxValue);
  const isInvalid = isOutside || props.isInvalid || Boolean(props.errorMessage);

  function type({ target }: ChangeEvent<HTMLInputElement>) {
    // Without a new draft React puts the former text back into the input.
    if (!isNumberText(target.value)) return;
    setDraft(target.value);
    if (target.value === "" && props.onEmptied) return props.onEmptied();
    // With a minValue of 5, typing 12 reports 5 at the "1" and 12 at the "2", while the draft
    // keeps the text as typed. A lone "-" gives no number and reports nothing.
    const typed = target.value === "" ? (props.minValue ?? 0) : readTyped(target.value);
    if (typed !== undefined) report(typed);
  }

  function leave() {
    // Without a draft nothing was typed since the last step or visit, so there is nothing to
    // round.
    if (draft !== undefined) {
      const left = readNumber(draft, { ...limits, digits }) ?? value ?? props.minValue ?? 0;
      // An emptied field was already told to onEmptied. A number here would fill it again.
      if (left !== value && !(draft === "" && props.onEmptied)) report(left);
      // From here on the input shows the written number, such as "12.50" for a typed "12.5" with
      // two decimals.
      setDraft(undefined);
    }
    // Comes last, so that the owner has the rounded number before it hears of the blur.
    props.onBlur?.();
  }

  function change(by: number) {
    setDraft(undefined);
    report(addStep(current, by, limits));
  }

  /** Enter sends the form while the field still has the focus. */
  function round() {
    const rounded = readNumber(draft ?? "", { ...limits, digits });
    // "12.50" and 12.5 are the same number, so the draft may stay. "12.346" with two decimals goes
    // on and is reported as 12.35.
    if (rounded === undefined || rounded === current) return;
    setDraft(undefined);
    report(rounded);
  }

  function answerKey(event: KeyboardEvent) {
    if (event.key === "Enter") return round();
    if (event.key !== "ArrowUp" && event.key !== "ArrowDown") return;
    // Otherwise the browser would also move the caret to the start or end of the text.
    event.preventDefault();
    change(event.key === "ArrowUp" ? step : -step);
  }

  const button = {
    // The arrow keys do the same, and typing goes on where it was.
    excludeFromTabOrder: true,
    preventFocusOnPress: true,
  };

  return {
    isInvalid,
    shadowTextFront: props.shadowTextFront ?? getCurrencySymbol(currency),
    labelProps: { htmlFor: id },
    groupProps: {
      role: "group",
      "aria-labelledby": props["aria-labelledby"],
      // A field in a row that can be pressed is not the row.
      onClick: (event: MouseEvent) => isDisabled || event.stopPropagation(),
    },
    inputProps: {
      id,
      type: "text",
      inputMode: props.inputMode ?? (digits === 0 ? ("numeric" as const) : ("decimal" as const)),
      value: draft ?? writeNumber(number, digits),
      placeholder: props.placeholder,
      disabled: isDisabled,
      required: props.isRequired,
      "aria-invalid": isInvalid || undefined,
      "aria-label": props["aria-label"] ?? (typeof label === "string" ? label : undefined),
      "aria-labelledby": props["aria-labelledby"],
      "aria-describedby": props["aria-describedby"],
      onChange: type,
      onBlur: leave,
      onKeyDown: answerKey,
      // The page scrolls then, instead of the number under the pointer.
      onWheel: (event: { currentTarget: HTMLInputElement }) => event.currentTarget.blur(),
    },
    incrementButtonProps: {
      ...button,
      "aria-label": t("Increment"),
      isDisabled: isDisabled || current >= maxValue,
      onPress: () => change(step),
    },
    decrementButtonProps: {
      ...button,
      "aria-label": t("Decrement"),
      isDisabled: isDisabled || current <= minValue,
      onPress: () => change(-step),
    },
  };
}
