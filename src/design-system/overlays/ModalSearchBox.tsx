/*
 * Wraps `SearchBox` for the search overlays, focusing it on mount and passing the text and its
 * changes through to the owner.
 */
import { SearchBox } from "../search/SearchBox.tsx";
import type { ModalSearchProps } from "./ModalSearchProps.ts";

/**
 * All are optional because the overlays spread `modalSearchProps`, which may be undefined.
 */
export type ModalSearchBoxProps = Partial<
  Pick<ModalSearchProps, "placeholder" | "actions" | "filteringText" | "onFilteringTextChange">
>;

/** The box of a search overlay, ready to be typed into. */
export function ModalSearchBox(props: ModalSearchBoxProps) {
  return (
    <SearchBox
      autoFocus
      aria-label="search"
      $maxWidth="none"
      placeholder={props.placeholder}
      actions={props.actions}
      value={props.filteringText}
      onChange={props.onFilteringTextChange}
    />
  );
}
