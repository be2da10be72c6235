/*
 * Shows options in a virtualized list, with an optional search box, caption and footer, and hands
 * over the chosen one at once. Typed text either filters the given options here or goes to
 * onSearch, whose owner then passes new options in. The search box and the list share one
 * selection state and one ref to the list element. The selection itself is controlled by the
 * token.
 */
import { type ReactNode, type UIEvent, useRef, useState } from "react";
import { useFilter } from "react-aria/useFilter";
import { useSingleSelectListState } from "react-stately/useSingleSelectListState";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { VirtualizedListBox } from "../../lists/VirtualizedListBox.tsx";
import { Loader } from "../../loader/Loader.tsx";
import type { SelectItem } from "../../selects/SelectItem.ts";
import { SelectSearchField } from "../../selects/SelectSearchField.tsx";
import { useOptions } from "../../selects/useOptions.tsx";
import { Text } from "../../typography/Text.tsx";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import styles from "../filter.module.css";

export interface FilterOptionListProps<Option>
  extends Pick<FilterValueEditorProps, "tokenState" | "onValueChange"> {
  "aria-label": string;
  options: readonly Option[];
  /** Puts a search box of that name above them. It looks at labels and descriptions. */
  searchLabel?: string | undefined;
  /** For options that a service searches for. */
  onSearch?: (text: string) => void;
  /**
   * Called for each scroll event near the end, so it can come several times before new options
   * arrive.
   */
  onEndReached?: () => void;
  /**
   * Gets the whole option, before onValueChange gets its value and label.
   */
  onChosen?: (option: Option) => void;
  isLoading?: boolean;
  caption?: string | undefined;
  noResultsMessage?: string | undefined;
  /** Below the options. */
  children?: ReactNode;
}

/** In px. */
const NEAR_THE_END = 50;

/** Takes one of several options as the value of a filter. */
export function FilterOptionList<Option extends SelectItem & { label: string }>(
  props: FilterOptionListProps<Option>,
) {
  const { options, tokenState, searchLabel, onSearch, caption } = props;
  const { isTouchScreen } = useTessaroScreenBreakpoint();
  const [search, setSearch] = useState("");
  const listRef = useRef<HTMLDivElement>(null);
  // Base sensitivity ignores case and accents: "e" finds "É".
  const { contains } = useFilter({ sensitivity: "base" });
  // A missing description counts as empty text. An empty search is contained in any text, so it
  // keeps all options.
  const isFound = (text = "") => contains(text, search.trim());
  // With onSearch the options are taken as already filtered; filtering again here could drop
  // matches that the service found by other means.
  const found = onSearch
    ? options
    : options.filter(({ label, description }) => isFound(label) || isFound(description));
  // The last answer is not what the text looks for.
  const items = props.isLoading ? [] : found;
  // Looks at all options, not just the found ones, so the row layout does not change while someone
  // types.
  const hasDescription = options.some(({ description }) => description);
  const { collection } = useOptions({ items, isSmall: true, hasDescription, renderItem: undefined });
  const state = useSingleSelectListState({
    collection,
    selectedKey: tokenState.value ?? null,
    // The key is looked up among the items on show, and one without an item is ignored. The label
    // goes along with the value so that the chip can name it later without the options.
    onSelectionChange(key) {
      const option = items.find(({ value }) => value === key);
      if (!option) return;
      props.onChosen?.(option);
      props.onValueChange(option.value, option.label);
    },
  });
  // A keyboard on the screen would cover the options.
  const startsWithSearch = Boolean(searchLabel) && !isTouchScreen;

  function type(text: string) {
    setSearch(text);
    onSearch?.(text);
  }

  function followScroll({ target }: UIEvent) {
    // Scroll events do not bubble, so the handler listens in the capture phase and also hears
    // other elements inside. Only the list itself counts.
    if (target !== listRef.current || !listRef.current) return;
    const { scrollHeight, scrollTop, clientHeight } = listRef.current;
    // With a height of 1000, a view of 300 and a scroll position of 650, 50 px remain, and the end
    // counts as reached.
    if (scrollHeight - scrollTop - clientHeight <= NEAR_THE_END) props.onEndReached?.();
  }

  return (
    <div className={styles.options} onScrollCapture={followScroll}>
      {searchLabel && (
        <SelectSearchField
          autoFocus={startsWithSearch}
          placeholder={searchLabel}
          value={search}
          onChange={type}
          state={state}
          listRef={listRef}
        />
      )}
      {caption && (
        <Text $preset="subtitle" className={styles.aside}>
          {caption}
        </Text>
      )}
      {props.isLoading ? (
        <div className={styles.aside}>
          <Loader size="medium" />
        </div>
      ) : (
        <VirtualizedListBox
          aria-label={props["aria-label"]}
          state={state}
          listBoxRef={listRef}
          hasDescription={hasDescription}
          noResultsMessage={props.noResultsMessage}
          autoFocus={startsWithSearch || search ? undefined : "first"}
          disallowEmptySelection
        />
      )}
      {props.children}
    </div>
  );
}
