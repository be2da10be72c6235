import { useEffect, useMemo, useRef, useState } from "react";
import { useCollator } from "react-aria/useCollator";
import { useComboBox } from "react-aria/useComboBox";
import { useFilter } from "react-aria/useFilter";
import type { Key } from "react-aria-components/ListBox";
import { useTranslation } from "react-i18next";
import { useComboBoxState } from "react-stately/useComboBoxState";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { readLabel } from "../SelectItem.ts";
import { useOptions } from "../useOptions.tsx";
import { chooseTags } from "./chooseTags.ts";
import type { TagOption, TagSelectProps } from "./TagSelectProps.ts";

/**
 * A search whose list chooses tags. The focus stays in its input all the while. What was typed outlives the list, for
 * whoever typed it thinks that it is entered.
 */
export function useTagSelect<Option extends TagOption>(props: TagSelectProps<Option>) {
  const { options, selectedItems, selectionMode = "multiple", allValue, hasDescription } = props;
  const { isOpen, setIsOpen, isFilter, disabled: isDisabled } = props;
  const { t } = useTranslation();
  const inputRef = useRef<HTMLInputElement>(null);
  const popoverRef = useRef<HTMLElement>(null);
  const listBoxRef = useRef<HTMLDivElement>(null);
  const [query, setQuery] = useState("");
  const [isLeft, setLeft] = useState(false);
  // Phones put a blank behind a word that they suggest.
  const text = query.trim();
  const isUnfinished = !isFilter && text !== "";
  if (isLeft && !isUnfinished) setLeft(false);
  const errorMessage = isLeft && isUnfinished ? t("TagNotChosen") : props.errorMessage;

  const { contains } = useFilter({ sensitivity: "base" });
  const found = useMemo(
    () => options.filter((option) => contains(readLabel(t, option), text)),
    [options, contains, t, text],
  );

  function report(keys: readonly Key[]) {
    // The toolkit also tells of the choice when the list closes.
    const isSame = keys.length === selectedItems.length && keys.every((key) => selectedItems.includes(key));
    if (!isSame) props.onChange?.(options.filter(({ value }) => keys.includes(value)));
  }
  function choose(keys: readonly Key[]) {
    setQuery("");
    report(chooseTags(keys, { previous: selectedItems, selectionMode, allValue }));
  }
  /** For a text: it never takes out what is chosen. */
  const add = useStableCallback((key: Key) =>
    choose(selectedItems.includes(key) ? selectedItems : [...selectedItems, key]),
  );

  const comboBox = {
    ...useOptions({ items: found, isSmall: false, hasDescription, renderItem: undefined }),
    selectionMode: "multiple" as const,
    value: selectedItems,
    onChange: choose,
    inputValue: query,
    onInputChange(typed: string) {
      setQuery(typed);
      state.open(null, "manual");
    },
    // The toolkit would also open the list when a text is taken away.
    menuTrigger: "manual" as const,
    // It would take the text away when the list closes.
    allowsCustomValue: true,
    allowsEmptyCollection: true,
    onOpenChange(isNowOpen: boolean) {
      if (!isNowOpen && isFilter) setQuery("");
      setIsOpen?.(isNowOpen);
    },
    onFocus() {
      // Where a save leads back to the text, the page scrolls to it first, and that closes a list.
      if (isUnfinished) requestAnimationFrame(openIfFocused);
      else state.open(null, "manual");
    },
    onBlur() {
      setLeft(true);
      props.onBlur?.();
    },
    isDisabled,
    isInvalid: props.isInvalid || Boolean(errorMessage),
    label: props.label,
    description: props.description,
    errorMessage,
    "aria-label": props["aria-label"] ?? (props.label ? undefined : "chooseone"),
  };
  const state = useComboBoxState<Option, "multiple">(comboBox);

  const openIfFocused = () => document.activeElement === inputRef.current && state.open(null, "manual");
  const follow = useStableCallback((isWanted: boolean) => {
    if (isWanted && !state.isOpen) state.open(null, "manual");
    if (!isWanted && state.isOpen) state.close();
  });
  useEffect(() => {
    if (isOpen !== undefined) follow(isOpen);
  }, [isOpen, follow]);

  const { compare } = useCollator({ usage: "search", sensitivity: "base" });
  const named = found.filter(
    (option) => !option.isDisabled && compare(readLabel(t, option).trim(), text) === 0,
  );
  const typedKey = isUnfinished && !state.isFocused && named.length === 1 ? named[0]?.value : undefined;
  // The options may arrive after the field has been left.
  useEffect(() => {
    if (typedKey !== undefined) add(typedKey);
  }, [typedKey, add]);

  const parts = useComboBox({ ...comboBox, inputRef, popoverRef, listBoxRef }, state);
  const remove = (key: Key) => report(selectedItems.filter((selected) => selected !== key));
  return {
    ...parts,
    errorMessage,
    state,
    query,
    setQuery,
    isUnfinished,
    add,
    remove,
    inputRef,
    popoverRef,
    listBoxRef,
  };
}
