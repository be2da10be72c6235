import { useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useSingleSelectListState } from "react-stately/useSingleSelectListState";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { findFirstOption } from "../../lists/findFirstOption.ts";
import { OptionCollection } from "../../lists/OptionCollection.ts";
import { VirtualizedListBox } from "../../lists/VirtualizedListBox.tsx";
import { SelectSearchField } from "../../selects/SelectSearchField.tsx";
import { useSearchableSelectState } from "../../selects/useSearchableSelectState.ts";
import { useTessaroFilter } from "../FilterContext.ts";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import styles from "../filter.module.css";

/** Longer lists can be searched. */
const FEW = 10;

/** Takes one of the options that the page has for the property. */
export function OptionFilterEditor(props: FilterValueEditorProps) {
  const { tokenState, filteringProperty, onValueChange } = props;
  const { t } = useTranslation();
  const { filteringOptions } = useTessaroFilter().props;
  const { isTouchScreen } = useTessaroScreenBreakpoint();
  const [search, setSearch] = useState("");
  const listRef = useRef<HTMLDivElement>(null);
  const collection = useMemo(() => {
    const options =
      filteringOptions?.filter(({ propertyKey }) => propertyKey === filteringProperty.key) ?? [];
    return OptionCollection.of(
      options.map((item) => ({ key: item.value, item, text: item.label, content: item.label })),
    );
  }, [filteringOptions, filteringProperty.key]);
  const all = useSingleSelectListState({
    collection,
    selectedKey: tokenState.value ?? null,
    onSelectionChange(key) {
      const option = key === null ? undefined : collection.getItem(key)?.value;
      if (option?.value) onValueChange(option.value, option.label);
    },
  });
  const state = useSearchableSelectState({ state: all, filterValue: search });
  const isSearchable = collection.size > FEW;
  return (
    <div className={styles.options}>
      {isSearchable && (
        <SelectSearchField
          // A keyboard on the screen would cover the options.
          autoFocus={!isTouchScreen}
          value={search}
          onChange={setSearch}
          onClear={() => setSearch("")}
          onKeyDown={(event) => {
            const first = findFirstOption(state);
            if (event.key === "ArrowDown") listRef.current?.focus();
            else if (event.key === "Enter" && search && first !== undefined) all.setSelectedKey(first);
            else return;
            event.preventDefault();
          }}
        />
      )}
      <VirtualizedListBox
        aria-label={t(filteringProperty.propertyLabel)}
        state={state}
        listBoxRef={listRef}
        autoFocus={isSearchable && !isTouchScreen ? undefined : "first"}
      />
    </div>
  );
}
