/*
 * Shows the months as buttons and hands over the pressed one at once, without a separate apply
 * step. The label is kept in the current language, yet describeToken translates a known month
 * anew, so the chip follows a change of language.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../buttons/Button.tsx";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import styles from "../filter.module.css";
import { MONTHS } from "../MONTHS.ts";

/** Takes a month of any year. */
export function MonthFilterEditor({ tokenState, onValueChange }: FilterValueEditorProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.months}>
      {MONTHS.map(({ value, i18nLabel }) => (
        <Button
          key={value}
          $size="small"
          aria-pressed={value === tokenState.value}
          className={styles.month}
          onPress={() => onValueChange(value, t(i18nLabel))}
        >
          {t(i18nLabel)}
        </Button>
      ))}
    </div>
  );
}
