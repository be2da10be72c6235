/*
 * Draws the part of the stored value dialog in which an exact number is typed. The text goes up
 * through `enter` as a change of `value` alone and comes back down in `entries`, so nothing is
 * kept here.
 */
import { useTranslation } from "react-i18next";
import { roundedNumberOr } from "../../../core/values/numbers.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { findEntryError, type StoredValueEntries, type StoredValueKind } from "./getNewStoredValue.ts";
import type { STORED_VALUE_TEXTS, StoredValueField } from "./STORED_VALUE_TEXTS.ts";
import { StoredValueInput } from "./StoredValueInput.tsx";

export interface StoredValueFieldsProps extends StoredValueKind {
  entries: StoredValueEntries;
  /**
   * Takes only what changed; the dialog merges it into the rest, so an amount typed in the other
   * mode survives.
   */
  enter: (changes: Partial<StoredValueEntries>) => void;
  texts: (typeof STORED_VALUE_TEXTS)[StoredValueField];
  /**
   * Shown as the placeholder and never filled in, so an untouched field stays empty.
   */
  currentValue: number;
  /** Before and after the number. */
  front: string;
  back: string;
}

export function EditValueField(props: StoredValueFieldsProps) {
  // `props` is also passed on whole, as the `StoredValueKind` that `findEntryError` asks for.
  const { entries, enter, texts, currentValue, field, currency, front, back } = props;
  const { t } = useTranslation();
  return (
    <>
      <Text>{t(texts.i18nEdit)}</Text>
      <StoredValueInput
        aria-label={t(texts.i18nName)}
        value={entries.value}
        onChange={(value) => enter({ value })}
        placeholder={String(currentValue)}
        description={t("CurrentValuee", { value: roundedNumberOr(currentValue) })}
        field={field}
        currency={currency}
        i18nError={findEntryError(entries, props, currentValue)}
        front={front}
        back={back}
        canClear
      />
    </>
  );
}
