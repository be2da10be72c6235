import { useEffect, useRef, useState } from "react";
import { useComboBox } from "react-aria/useComboBox";
import { useFilter } from "react-aria/useFilter";
import type { Key } from "react-aria-components/ListBox";
import { useComboBoxState } from "react-stately/useComboBoxState";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { useOptions } from "../useOptions.tsx";
import { chooseTags } from "./chooseTags.ts";
import type { TagOption, TagSelectProps } from "./TagSelectProps.ts";

/** A search whose list chooses tags. The focus stays in its input all the while. */
export function useTagSelect<Option extends TagOption>(props: TagSelectProps<Option>) {
  const { options, selectedItems, selectionMode = "multiple", allValue, hasDescription } = props;
  const { isOpen, setIsOpen, disabled: isDisabled, errorMessage } = props;
  const inputRef = useRef<HTMLInputElement>(null);
  const popoverRef = useRef<HTMLElement>(null);
  const listBoxRef = useRef<HTMLDivElement>(null);
  const [query, setQuery] = useState("");
  const { contains } = useFilter({ sensitivity: "base" });

  function report(keys: readonly Key[]) {
    setQuery("");
    // The toolkit also tells of the choice when the list closes.
    const isSame = keys.length === selectedItems.length && keys.every((key) => selectedItems.includes(key));
    if (!isSame) props.onChange?.(options.filter(({ value }) => keys.includes(value)));
  }

  const comboBox = {
    ...useOptions({ items: options, isSmall: false, hasDescription, renderItem: undefined }),
    selectionMode: "multiple" as const,
    value: selectedItems,
    onChange: (keys: Key[]) => report(chooseTags(keys, { previous: selectedItems, selectionMode, allValue })),
    inputValue: query,
    onInputChange: setQuery,
    defaultFilter: contains,
    menuTrigger: "focus" as const,
    allowsEmptyCollection: true,
    onOpenChange(isNowOpen: boolean) {
      if (!isNowOpen) setQuery("");
      setIsOpen?.(isNowOpen);
    },
    onBlur: props.onBlur,
    isDisabled,
    isInvalid: props.isInvalid || Boolean(errorMessage),
    label: props.label,
    description: props.description,
    errorMessage,
    "aria-label": props["aria-label"] ?? (props.label ? undefined : "chooseone"),
  };
  const state = useComboBoxState<Option, "multiple">(comboBox);

  const follow = useStableCallback((isWanted: boolean) => {
    if (isWanted && !state.isOpen) state.open(null, "manual");
    if (!isWanted && state.isOpen) state.close();
  });
  useEffect(() => {
    if (isOpen !== undefined) follow(isOpen);
  }, [isOpen, follow]);

  const parts = useComboBox({ ...comboBox, inputRef, popoverRef, listBoxRef }, state);
  const remove = (key: Key) => report(selectedItems.filter((selected) => selected !== key));
  return { ...parts, state, query, remove, inputRef, popoverRef, listBoxRef };
}
