/*
 * Turns one option into props for its label and its hidden input. The group's state comes from
 * context, so this must be called inside a radio group.
 */
import { useRef } from "react";
import { useRadio } from "react-aria/useRadioGroup";
import { useTranslation } from "react-i18next";
import { ignoreDisabledPress } from "./ignoreDisabledPress.ts";
import { useRadioGroupContext } from "./RadioGroupStateContext.ts";
import type { RadioItem } from "./RadioItem.ts";

/** What both kinds of options have in common. */
export function useRadioItem({ value, label, i18nLabel, render, isDisabled }: RadioItem) {
  const { t } = useTranslation();
  const text = i18nLabel ? t(i18nLabel) : label;
  const ref = useRef<HTMLInputElement>(null);
  const { labelProps, inputProps, ...option } = useRadio(
    { value, isDisabled, children: text, "aria-label": render ? text : undefined },
    useRadioGroupContext(),
    ref,
  );
  // `option.isDisabled` is React Aria's answer, which is also true when the whole group is
  // disabled; the parameter knows only about this option.
  return {
    ...option,
    labelProps: ignoreDisabledPress(labelProps, option.isDisabled),
    inputProps: { ...ignoreDisabledPress(inputProps, option.isDisabled), ref },
    text,
  };
}
