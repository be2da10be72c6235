/*
 * Draws the search field over a list and decides what its keys do. It keeps no text itself: typing
 * goes out through `onChange`, and the owner gives back the new `value` together with the options
 * found. Escape and the down key are answered here, and any other key goes to `takeFirstOption`
 * with the same text and state.
 */
import { type KeyboardEvent, type Ref, type RefObject, useEffect, useRef } from "react";
import { mergeRefs } from "react-aria/mergeRefs";
import { useTranslation } from "react-i18next";
import type { ListState } from "react-stately/useListState";
import { IconButton } from "../buttons/IconButton.tsx";
import { InputContainer } from "../fields/InputContainer.tsx";
import { InputValue } from "../fields/InputValue.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { Icon } from "../icons/Icon.tsx";
import styles from "./select.module.css";
import { takeFirstOption } from "./takeFirstOption.ts";

export type SelectSearchFieldProps<Item> = {
  value: string;
  onChange: (value: string) => void;
  /** The options that the text has found, and where they are listed. */
  state: ListState<Item>;
  /**
   * Null as long as the list isn't mounted; the down key then moves no focus.
   */
  listRef: RefObject<HTMLElement | null>;
  placeholder?: string | undefined;
  autoFocus?: boolean | undefined;
  ref?: Ref<HTMLInputElement>;
};

/** Stands above the options that it filters. The down key leads to them, and Enter takes the first. */
export function SelectSearchField<Item>(props: SelectSearchFieldProps<Item>) {
  const { value, onChange, state, listRef, placeholder, autoFocus, ref } = props;
  const { t } = useTranslation();
  // The field needs the element to select its text, and the owner may want it too, so both refs
  // are merged below.
  const input = useRef<HTMLInputElement>(null);
  useEffect(() => {
    // The text of the last time is there to be typed over.
    if (autoFocus) input.current?.select();
  }, [autoFocus]);

  function answerKey(event: KeyboardEvent<HTMLInputElement>) {
    // With text in the field Escape must go no further, or the list around it would close as well.
    // An empty field doesn't hold the key back, so pressing Escape twice empties the field and
    // then closes the list.
    if (event.key === "Escape" && value !== "") {
      event.stopPropagation();
      onChange("");
    } else if (event.key === "ArrowDown") {
      // Keeps the browser from moving the caret or scrolling for a key that only changes the
      // focus.
      event.preventDefault();
      listRef.current?.focus();
    } else takeFirstOption(event, value, state);
  }

  return (
    <div className={styles.search}>
      <InputContainer $size="medium" onClick={(event) => event.stopPropagation()}>
        <ValueContainer>
          <Icon iconName="search" size="small" />
          <InputValue
            ref={mergeRefs(input, ref)}
            inputMode="search"
            value={value}
            placeholder={placeholder ?? t("Search...")}
            aria-label={placeholder ?? t("Search...")}
            onChange={(event) => onChange(event.target.value)}
            onKeyDown={answerKey}
          />
          {value && (
            <IconButton
              iconName="close"
              $size="small"
              aria-label={t("Clear")}
              // Typing goes on where it was.
              preventFocusOnPress
              onPress={() => onChange("")}
            />
          )}
        </ValueContainer>
      </InputContainer>
    </div>
  );
}
