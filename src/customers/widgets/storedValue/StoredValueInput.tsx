import { type ReactNode, useEffect, useRef, useState } from "react";
import { mergeRefs } from "react-aria/mergeRefs";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Field } from "../../../design-system/fields/Field.tsx";
import { InputContainer } from "../../../design-system/fields/InputContainer.tsx";
import { InputValue } from "../../../design-system/fields/InputValue.tsx";
import { ValueContainer } from "../../../design-system/fields/ValueContainer.tsx";
import { ValueShadow } from "../../../design-system/fields/ValueShadow.tsx";
import { acceptNumbers } from "../../../design-system/numbers/acceptNumbers.ts";
import { isNumberText } from "../../../design-system/numbers/numberTexts.ts";
import { type StoredValueKind, tidyEntry } from "./getNewStoredValue.ts";
import styles from "./storedValue.module.css";

interface StoredValueInputProps extends StoredValueKind {
  "aria-label": string;
  /** The number as it is typed. An empty one is none: the number fields of the kit would make it 0. */
  value: string;
  onChange: (value: string) => void;
  placeholder: string;
  description?: ReactNode;
  /** The text key of what is wrong with the number. */
  i18nError: string | undefined;
  /** Before and after the number. */
  front?: string;
  back?: string;
  /** Offers to make it 0 while something is typed. */
  canClear?: boolean;
}

export function StoredValueInput(props: StoredValueInputProps) {
  const { value, onChange, placeholder, description, i18nError, front, back, canClear } = props;
  const { t } = useTranslation();
  const input = useRef<HTMLInputElement>(null);
  const [isTyping, setTyping] = useState(false);
  useEffect(() => input.current?.focus(), []);
  return (
    <Field description={description} errorMessage={i18nError && t(i18nError)}>
      <InputContainer className={styles.box} $invalid={Boolean(i18nError)}>
        <ValueContainer>
          {front && <ValueShadow>{front}</ValueShadow>}
          <InputValue
            ref={mergeRefs(input, acceptNumbers(props.currency))}
            className={styles.figure}
            inputMode="decimal"
            autoComplete="off"
            aria-label={props["aria-label"]}
            aria-invalid={Boolean(i18nError)}
            placeholder={placeholder}
            // As it is typed, a mark may still turn out to stand between thousands.
            value={isTyping ? value : tidyEntry(value, props)}
            onChange={({ target }) => {
              if (!isNumberText(target.value)) return;
              setTyping(true);
              onChange(target.value);
            }}
            onBlur={() => setTyping(false)}
          />
          {back && <ValueShadow>{back}</ValueShadow>}
          {canClear && value !== "" && (
            <IconButton iconName="close" aria-label={t("SetToZero")} onPress={() => onChange("0")} />
          )}
        </ValueContainer>
      </InputContainer>
    </Field>
  );
}
