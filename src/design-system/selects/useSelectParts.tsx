import { useState } from "react";
import { useObjectRef } from "react-aria/useObjectRef";
import { useSelect } from "react-aria/useSelect";
import type { Key } from "react-aria-components/ListBox";
import { useSelectState } from "react-stately/useSelectState";
import type { SelectItem } from "./SelectItem.ts";
import type { SelectProps } from "./SelectProps.ts";
import { useOptions } from "./useOptions.tsx";

export type SelectParts = Omit<ReturnType<typeof useSelectParts>, "triggerProps">;

/** What every look of a select is made of: `triggerProps` for what opens the list, the rest for `SelectPopup`. */
export function useSelectParts<Item extends SelectItem>(props: SelectProps<Item>, isSmall: boolean) {
  const { items, hasDescription, renderItem, onSelectionChange, label, errorMessage } = props;
  const triggerRef = useObjectRef(props.inputRef);
  const [filterValue, setFilterValue] = useState("");
  const isInvalid = props.isInvalid || Boolean(errorMessage);
  const isNamed = label || props["aria-label"] || props["aria-labelledby"];
  const options = {
    ...props,
    ...useOptions({ items, isSmall, hasDescription, renderItem }),
    items: undefined,
    // Without this, a form that is emptied would go on showing its last choice.
    selectedKey: "selectedKey" in props ? (props.selectedKey ?? null) : undefined,
    onSelectionChange(key: Key | null) {
      // A browser that fills in the form knows the values as texts alone.
      const item = items.find(({ value }) => String(value) === String(key));
      if (item) onSelectionChange?.(item.value);
    },
    isInvalid,
    "aria-label": isNamed ? props["aria-label"] : "chooseone",
    allowsEmptyCollection: true,
  };
  const state = useSelectState<Item>(options);
  const select = useSelect(options, state, triggerRef);
  return {
    state,
    triggerRef,
    filterValue,
    setFilterValue(text: string) {
      setFilterValue(text);
      props.onSearchChange?.(text);
    },
    menuProps: select.menuProps,
    hiddenSelectProps: select.hiddenSelectProps,
    triggerProps: {
      ...select.triggerProps,
      buttonRef: triggerRef,
      labelProps: select.labelProps,
      valueProps: select.valueProps,
      descriptionProps: select.descriptionProps,
      errorMessageProps: select.errorMessageProps,
      isOpen: state.isOpen,
      isInvalid,
      selectedOptionLabel: state.selectedItem?.rendered,
      placeHolder: props.placeholder,
    },
  };
}
