/*
 * Draws a search box whose text is lower-cased on its way into a React Aria search field. The
 * state may be controlled by the parent or kept here, and everything else reads it from there: the
 * input, the clear button and the delayed report. A change is reported at once through onChange,
 * and again through onDebouncedChange when the text has settled. The variant decides the styles
 * and also some behaviour, such as the late default of a table and the closing of an inline box.
 */
import clsx from "clsx";
import { type CSSProperties, type ReactNode, useEffect, useRef } from "react";
import { useSearchField } from "react-aria/useSearchField";
import { useSearchFieldState } from "react-stately/useSearchFieldState";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import { Icon } from "../icons/Icon.tsx";
import { Spinner } from "../loader/Spinner.tsx";
import styles from "./SearchBox.module.css";
import { SearchClearButton } from "./SearchClearButton.tsx";
import { useDebouncedEffect } from "./useDebouncedEffect.ts";
import { useLowercaseInput } from "./useLowercaseInput.ts";

export type SearchBoxProps = {
  /**
   * The names come from the keys of LOOKS, so a look added there is accepted here.
   */
  variant?: keyof typeof LOOKS;
  value?: string;
  defaultValue?: string;
  /** Hears every change, in lower case. */
  onChange?: (text: string) => void;
  /** Hears the text once it has been still for `debounceTime`, the first one included. */
  onDebouncedChange?: (text: string) => void;
  /** In ms. */
  debounceTime?: number;
  placeholder?: string;
  /** More controls inside the box. */
  actions?: ReactNode;
  /**
   * Has no effect in the table look.
   */
  $loading?: boolean;
  $maxWidth?: CSSProperties["maxWidth"];
  /** Marks the box; the message itself is shown elsewhere. */
  errorMessage?: ReactNode;
  isDisabled?: boolean;
  /**
   * Like isDisabled, this also disables the clear button.
   */
  isReadOnly?: boolean;
  autoFocus?: boolean;
  "aria-label"?: string;
  className?: string;
  style?: CSSProperties;
  /** These three belong to the inline look, which can close. */
  $showUnderline?: boolean;
  onResetSearch?: () => void;
  onCollapseSearch?: () => void;
  /** For the glass look. */
  $showShadow?: boolean;
};

/**
 * Inline has no class of its own, and clsx skips the undefined.
 */
const LOOKS = {
  default: styles.default,
  table: styles.table,
  inline: undefined,
  ai: styles.ai,
  glass: styles.glass,
};

export function SearchBox(props: SearchBoxProps) {
  const { variant = "default", defaultValue = "", onDebouncedChange, debounceTime = 300, actions } = props;
  const { isDisabled, isReadOnly, $maxWidth, className, style } = props;
  const input = useRef<HTMLInputElement>(null);
  const state = useSearchFieldState(props);
  // The value from the state overrides the one in props, so the field shows the same text whether
  // or not a parent controls it. Without a label from the caller, a fixed name keeps the input
  // from being nameless.
  const { inputProps } = useSearchField(
    {
      ...props,
      value: state.value,
      isInvalid: Boolean(props.errorMessage),
      "aria-label": props["aria-label"] ?? (variant === "glass" ? "glass-searchbox" : "default-searchbox"),
    },
    state,
    input,
  );
  // Wraps the field's own onChange and must be spread after inputProps on the input; the other way
  // round, the text would reach the state with its capitals.
  const lowercase = useLowercaseInput(inputProps.onChange);
  // Only the text and the delay restart the wait. A new onDebouncedChange on each redraw does not,
  // and the latest one is called.
  useDebouncedEffect(() => onDebouncedChange?.(state.value), [state.value], debounceTime);

  // A list remembers its search, but may do so too late for the box that is there already.
  const isDefaultTaken = useRef(defaultValue !== "");
  // Keeps one identity while reading the current state, so the effect below runs for a new default
  // and not for each key.
  const takeDefault = useStableCallback((text: string) => {
    // A default is taken late only by an empty table box, and only once. For example, "" followed
    // by "cut" fills the box; after the user clears it, "dye" is ignored. A box that started with
    // a default counts as served from the start.
    if (variant !== "table" || text === "" || state.value !== "" || isDefaultTaken.current) return;
    isDefaultTaken.current = true;
    // Goes through the state, so onChange hears of it as of typed text.
    state.setValue(text);
  });
  useEffect(() => takeDefault(defaultValue), [defaultValue, takeDefault]);

  // Inline places its actions before the clear button, the other looks after it. Only inline
  // passes on the reset and collapse handlers, and with a collapse handler the button stays even
  // when the box is empty.
  const isInline = variant === "inline";
  return (
    <div
      className={clsx(
        styles.box,
        LOOKS[variant],
        isInline && props.$showUnderline && styles.underlined,
        variant === "glass" && props.$showShadow && styles.shadow,
        Boolean(props.errorMessage) && styles.invalid,
        isDisabled && styles.disabled,
        className,
      )}
      style={{ maxWidth: $maxWidth, ...style }}
    >
      <Icon
        iconName="search"
        size="small"
        downSize={variant === "ai"}
        color={variant === "table" ? "subtle" : undefined}
      />
      <input {...inputProps} {...lowercase} ref={input} className={styles.input} />
      {isInline && actions}
      {props.$loading && variant !== "table" && <Spinner size="medium" />}
      <SearchClearButton
        state={state}
        input={input}
        isDisabled={isDisabled || isReadOnly}
        $color={variant === "glass" ? "neutral" : "subtle"}
        onReset={isInline ? props.onResetSearch : undefined}
        onCollapse={isInline ? props.onCollapseSearch : undefined}
      />
      {!isInline && actions}
    </div>
  );
}
