import { type ReactNode, useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Field } from "../../../design-system/fields/Field.tsx";
import { InputContainer } from "../../../design-system/fields/InputContainer.tsx";
import { InputValue } from "../../../design-system/fields/InputValue.tsx";
import { ValueContainer } from "../../../design-system/fields/ValueContainer.tsx";
import { ValueShadow } from "../../../design-system/fields/ValueShadow.tsx";
import { isNumberText } from "../../../design-system/numbers/numberTexts.ts";
import styles from "./storedValue.module.css";

interface StoredValueInputProps {
  "aria-label": string;
  /** The number as it is typed. An empty one is none: the number fields of the kit would make it 0. */
  value: string;
  onChange: (value: string) => void;
  placeholder: string;
  description?: ReactNode;
  /** Before and after the number. */
  front?: string;
  back?: string;
  /** Offers to make it 0 while something is typed. */
  canClear?: boolean;
}

const MORE_THAN_TWO_DECIMALS = /(?<=\.\d\d)\d+$/;

export function StoredValueInput(props: StoredValueInputProps) {
  const { value, onChange, placeholder, description, front, back, canClear } = props;
  const { t } = useTranslation();
  const input = useRef<HTMLInputElement>(null);
  useEffect(() => input.current?.focus(), []);
  return (
    <Field description={description}>
      <InputContainer className={styles.box}>
        <ValueContainer>
          {front && <ValueShadow>{front}</ValueShadow>}
          <InputValue
            ref={input}
            className={styles.figure}
            inputMode="decimal"
            autoComplete="off"
            aria-label={props["aria-label"]}
            placeholder={placeholder}
            value={value}
            onChange={({ target }) =>
              isNumberText(target.value) && onChange(target.value.replace(MORE_THAN_TWO_DECIMALS, ""))
            }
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
