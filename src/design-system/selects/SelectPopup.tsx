/*
 * Draws the popover with the options, and a search field above them if the select is searchable.
 * `Options` is mounted when the list opens and unmounted when it closes, so its refs and effects
 * live for one opening. The search text lives in `select`, outside of it, and is therefore still
 * there the next time. Text and select state together give the filtered state that both the field
 * and the list work on.
 */
import clsx from "clsx";
import { type CSSProperties, useLayoutEffect, useRef } from "react";
import { useKeyboard } from "react-aria/useKeyboard";
import { HiddenSelect } from "react-aria/useSelect";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import type { ListBoxSize } from "../lists/ListBoxSize.ts";
import { VirtualizedListBox } from "../lists/VirtualizedListBox.tsx";
import { SelectPopover } from "../popovers/SelectPopover.tsx";
import { SelectSearchField } from "./SelectSearchField.tsx";
import styles from "./select.module.css";
import { useSearchableSelectState } from "./useSearchableSelectState.ts";
import type { SelectParts } from "./useSelectParts.tsx";

export type SelectPopupProps = {
  select: SelectParts;
  size: ListBoxSize;
  name?: string | undefined;
  searchable?: boolean | undefined;
  hasDescription?: boolean | undefined;
  noResultsMessage?: string | undefined;
  popoverWidth?: number | undefined;
  popoverMinWidth?: number | undefined;
  popoverPlacement?: "bottom start" | "top" | undefined;
};

/** The options, while the select is open, and the choice for the form around it. */
export function SelectPopup(props: SelectPopupProps) {
  const { select, name, popoverWidth, popoverPlacement = "bottom start" } = props;
  const { state, triggerRef, hiddenSelectProps } = select;
  // The hidden select doesn't depend on the list being open, so a form gets the choice at any
  // time. It needs a `name`.
  return (
    <>
      {name && <HiddenSelect {...hiddenSelectProps} />}
      {state.isOpen && (
        <SelectPopover
          state={state}
          triggerRef={triggerRef}
          placement={popoverPlacement}
          width={popoverWidth}
        >
          <Options {...props} />
        </SelectPopover>
      )}
    </>
  );
}

function Options(props: SelectPopupProps) {
  const { select, size, searchable, hasDescription, noResultsMessage } = props;
  const { popoverWidth, popoverMinWidth } = props;
  const { filterValue, setFilterValue, menuProps } = select;
  const { t } = useTranslation();
  const { isTouchScreen } = useTessaroScreenBreakpoint();
  // From here on this state is used instead of `select.state`, so that focus, keys and the first
  // match go by the options the text has found.
  const state = useSearchableSelectState({ state: select.state, filterValue, searchable });
  const list = useRef<HTMLDivElement>(null);
  const search = useRef<HTMLInputElement>(null);

  // A keyboard on the screen would cover the options.
  const startsWithSearch = Boolean(searchable) && !isTouchScreen;
  // Otherwise the option that was chosen would take the focus back when the list opens again.
  const forgetFocus = useStableCallback(() => state.selectionManager.setFocused(false));
  // The effect does nothing but hand over `forgetFocus` as its cleanup. As long as that stays the
  // same function, it runs only when the list goes away, not between renders.
  useLayoutEffect(() => forgetFocus, [forgetFocus]);

  // Without a search field the ref is empty and the key does nothing.
  const returnToSearch = () => search.current?.focus();
  // The list takes this key itself for as long as there is an option above.
  const { keyboardProps } = useKeyboard({ shortcuts: { ArrowUp: returnToSearch } });

  // Each new text starts the list afresh. The option that had the focus may no longer be among
  // those found, and the first match stands at the top, where an earlier scroll would hide it.
  function filter(text: string) {
    setFilterValue(text);
    state.selectionManager.setFocusedKey(null);
    list.current?.scrollTo({ top: 0 });
  }

  return (
    <div
      {...keyboardProps}
      className={clsx(styles.popup, popoverWidth === undefined && styles.likeTrigger)}
      style={popoverMinWidth ? ({ "--least-width": `${popoverMinWidth}px` } as CSSProperties) : undefined}
    >
      {searchable && (
        <SelectSearchField
          ref={search}
          value={filterValue}
          onChange={filter}
          state={state}
          listRef={list}
          autoFocus={startsWithSearch}
        />
      )}
      <VirtualizedListBox
        {...menuProps}
        state={state}
        listBoxRef={list}
        size={size}
        hasDescription={hasDescription}
        noResultsMessage={noResultsMessage ?? t("NoResults")}
        autoFocus={!startsWithSearch && menuProps.autoFocus}
        // The pointer that rests on the options must not take the focus from the search.
        shouldFocusOnHover={!searchable}
      />
    </div>
  );
}
