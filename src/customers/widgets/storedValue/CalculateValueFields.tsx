/*
 * Lets somebody change a stored value by adding or subtracting an amount, and shows the old and
 * new value before anything is saved. The entries belong to the owner: each input reports only its
 * own part through enter, and the preview is worked out anew on each render.
 */
import { Trans, useTranslation } from "react-i18next";
import { roundedNumberOr } from "../../../core/values/numbers.ts";
import { RadioGroup } from "../../../design-system/choices/RadioGroup.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { StoredValueFieldsProps } from "./EditValueField.tsx";
import { findEntryError, getNewStoredValue } from "./getNewStoredValue.ts";
import { StoredValueInput } from "./StoredValueInput.tsx";
import styles from "./storedValue.module.css";

/**
 * The cards stand in this order, and the names are keys of texts as well. The radio group's
 * handler takes anything but "subtract" for "add", so a third operation needs a change there too.
 */
const OPERATIONS = ["add", "subtract"] as const;

export function CalculateValueFields(props: StoredValueFieldsProps) {
  const { entries, enter, texts, currentValue, field, currency, front, back } = props;
  const { t } = useTranslation();
  const next = getNewStoredValue(entries, props);
  const i18nError = findEntryError(entries, props, currentValue);
  // Without a usable entry the result stays at the current value, so with 50 stored the sentence
  // reads from 50 to 50. An error blocks the preview even if there is a function to apply.
  const result = typeof next === "function" && !i18nError ? next(currentValue) : currentValue;
  return (
    <>
      <Text>{t(texts.i18nMath)}</Text>
      <RadioGroup
        variant="card"
        orientation="horizontal"
        hideRadio
        aria-label={t(texts.i18nMath)}
        value={entries.operation}
        onChange={(value) => enter({ operation: value === "subtract" ? "subtract" : "add" })}
        items={OPERATIONS.map((operation) => ({
          value: operation,
          label: t(texts[operation].i18nLabel),
          render: (
            <div>
              <Text $preset="h5">{t(texts[operation].i18nLabel)}</Text>
              <Text $colorTheme="subtle">{t(texts[operation].i18nDescription)}</Text>
            </div>
          ),
        }))}
      />
      <StoredValueInput
        aria-label={t("Amount")}
        value={entries.amount}
        onChange={(amount) => enter({ amount })}
        placeholder="0"
        field={field}
        currency={currency}
        i18nError={i18nError}
        front={front}
        back={back}
      />
      <Text>
        <Trans
          i18nKey="ValueUpdatedFromTo"
          values={{ old: roundedNumberOr(currentValue), new: roundedNumberOr(result) }}
          components={{ old: <s className={styles.old} />, new: <strong /> }}
        />
      </Text>
    </>
  );
}
