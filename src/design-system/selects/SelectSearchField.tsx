import { type KeyboardEvent, type Ref, useEffect, useRef } from "react";
import { mergeRefs } from "react-aria/mergeRefs";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { InputContainer } from "../fields/InputContainer.tsx";
import { InputValue } from "../fields/InputValue.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { Icon } from "../icons/Icon.tsx";
import styles from "./select.module.css";

export type SelectSearchFieldProps = {
  value: string;
  onChange: (value: string) => void;
  onClear: () => void;
  placeholder?: string | undefined;
  autoFocus?: boolean | undefined;
  /** Not called for an Escape that clears the text. */
  onKeyDown?: ((event: KeyboardEvent<HTMLInputElement>) => void) | undefined;
  ref?: Ref<HTMLInputElement>;
};

/** Stands above the options that it filters. */
export function SelectSearchField(props: SelectSearchFieldProps) {
  const { value, onChange, onClear, placeholder, autoFocus, onKeyDown, ref } = props;
  const { t } = useTranslation();
  const input = useRef<HTMLInputElement>(null);
  useEffect(() => {
    // The text of the last time is there to be typed over.
    if (autoFocus) input.current?.select();
  }, [autoFocus]);

  function clearOrPassOn(event: KeyboardEvent<HTMLInputElement>) {
    if (event.key === "Escape" && value !== "") {
      event.stopPropagation();
      onClear();
    } else onKeyDown?.(event);
  }

  return (
    <div className={styles.search}>
      <InputContainer $size="medium" onClick={(event) => event.stopPropagation()}>
        <ValueContainer>
          <Icon iconName="search" size="small" />
          <InputValue
            ref={mergeRefs(input, ref)}
            value={value}
            placeholder={placeholder ?? t("Search...")}
            aria-label={placeholder ?? t("Search...")}
            onChange={(event) => onChange(event.target.value)}
            onKeyDown={clearOrPassOn}
          />
          {value && (
            <IconButton
              iconName="close"
              $size="small"
              aria-label={t("Clear")}
              // Typing goes on where it was.
              preventFocusOnPress
              onPress={onClear}
            />
          )}
        </ValueContainer>
      </InputContainer>
    </div>
  );
}
