import { useState } from "react";
import { useTranslation } from "react-i18next";
import { TextField } from "../../fields/TextField.tsx";
import { toPlainNumberText } from "../../numbers/numberTexts.ts";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import styles from "../filter.module.css";
import { ApplyFilterButton } from "./ApplyFilterButton.tsx";

/** Takes a typed text, with Enter too. */
export function TextFilterEditor({ tokenState, filteringProperty, onValueChange }: FilterValueEditorProps) {
  const { t } = useTranslation();
  const [text, setText] = useState(String(tokenState.value ?? ""));
  const isNumber = filteringProperty.inputType === "number";
  return (
    <form
      className={styles.value}
      onSubmit={(event) => {
        event.preventDefault();
        // A form around the filter is not meant.
        event.stopPropagation();
        onValueChange(isNumber ? toPlainNumberText(text) : text);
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
