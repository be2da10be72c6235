import { useState } from "react";
import { useTranslation } from "react-i18next";
import { TextField } from "../../fields/TextField.tsx";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import styles from "../filter.module.css";
import { ApplyFilterButton } from "./ApplyFilterButton.tsx";

/** Takes a typed text, with Enter too. */
export function TextFilterEditor({ tokenState, filteringProperty, onValueChange }: FilterValueEditorProps) {
  const { t } = useTranslation();
  const [text, setText] = useState(String(tokenState.value ?? ""));
  return (
    <form
      className={styles.value}
      onSubmit={(event) => {
        event.preventDefault();
        // A form around the filter is not meant.
        event.stopPropagation();
        onValueChange(text);
      }}
    >
      <TextField
        $size="medium"
        autoFocus
        aria-label={t(filteringProperty.propertyLabel)}
        placeholder={t("TypeHere")}
        inputMode={filteringProperty.inputType === "number" ? "decimal" : undefined}
        value={text}
        onChange={setText}
      />
      <ApplyFilterButton type="submit" />
    </form>
  );
}
