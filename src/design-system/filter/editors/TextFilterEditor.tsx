/*
 * Holds the typed text as a draft and hands it over on submit, which covers both Enter and the
 * button. Number types get a decimal keyboard, and their text is converted only at that point, so
 * the field shows what was typed until then.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getCurrencyDecimals } from "../../../../rules/currencies.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { TextField } from "../../fields/TextField.tsx";
import { toPlainNumberText } from "../../numbers/numberTexts.ts";
import { type FilterValueEditorProps, isNumberInput } from "../FilteringProperty.ts";
import styles from "../filter.module.css";
import { ApplyFilterButton } from "./ApplyFilterButton.tsx";

/** Takes a typed text, with Enter too. */
export function TextFilterEditor({ tokenState, filteringProperty, onValueChange }: FilterValueEditorProps) {
  const { t } = useTranslation();
  // The number 0 starts as "0"; only a missing value starts as empty text. Read on mount only.
  const [text, setText] = useState(String(tokenState.value ?? ""));
  const { inputType } = filteringProperty;
  const isNumber = isNumberInput(inputType);
  const currency = useAppContext().business?.currency;
  // Only money passes a digit count, taken from the currency of the business. Other numbers pass
  // undefined.
  const digits = inputType === "money" ? getCurrencyDecimals(currency) : undefined;
  return (
    <form
      className={styles.value}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        // A form around the filter is not meant.
        event.stopPropagation();
        onValueChange(isNumber ? toPlainNumberText(text, digits) : text);
      }}
    >
      <TextField
        $size="medium"
        autoFocus
        aria-label={t(filteringProperty.propertyLabel)}
        placeholder={t("TypeHere")}
        inputMode={isNumber ? "decimal" : undefined}
        value={text}
        onChange={setText}
      />
      <ApplyFilterButton type="submit" />
    </form>
  );
}
