/*
 * Draws the options of a list state inside one scrolling element, either all of them or, for long
 * lists, just the rows near the view. The size of the collection decides between the two, and
 * `useRowsInView` then supplies both the rows to draw and the layout that keyboard movement relies
 * on. The list element's ref is shared by the virtualizer, the list box hook and the effect that
 * scrolls to the chosen option.
 */
import { type RefObject, useLayoutEffect, useRef } from "react";
import { type AriaListBoxOptions, useListBox } from "react-aria/useListBox";
import { useTranslation } from "react-i18next";
import type { ListState } from "react-stately/useListState";
import { EmptyState } from "../display/EmptyState.tsx";
import { ListBoxOption } from "./ListBoxOption.tsx";
import type { ListBoxSize } from "./ListBoxSize.ts";
import styles from "./listBox.module.css";
import { useRowsInView } from "./useRowsInView.ts";

export const LIST_BOX_VIRTUALIZATION_THRESHOLD = 30;
export const LIST_BOX_ITEM_HEIGHT = 44;
export const LIST_BOX_ITEM_HEIGHT_WITH_DESCRIPTION = 64;

export type SelectListBoxProps<Item> = AriaListBoxOptions<Item> & {
  state: ListState<Item>;
  listBoxRef?: RefObject<HTMLDivElement | null> | undefined;
  size?: ListBoxSize | undefined;
  /** Draws only what is in view once there are more options than the threshold. */
  virtualize?: boolean;
  virtualizationThreshold?: number;
  /** In px. Where only what is in view is drawn, every option is as high as this. */
  estimatedItemHeight?: number;
  hasDescription?: boolean | undefined;
  noResultsMessage?: string | undefined;
};

/** The options of a list state, to be chosen by mouse, touch, arrow keys or first letters. */
export function SelectListBox<Item>(props: SelectListBoxProps<Item>) {
  const { state, listBoxRef, size, virtualize = true, hasDescription, noResultsMessage } = props;
  const { virtualizationThreshold = LIST_BOX_VIRTUALIZATION_THRESHOLD } = props;
  const { t } = useTranslation();
  const ownRef = useRef<HTMLDivElement>(null);
  const listRef = listBoxRef ?? ownRef;
  // The threshold itself still counts as short: by default 30 options are all drawn, and 31 are
  // virtualized.
  const isVirtualized = virtualize && state.collection.size > virtualizationThreshold;
  // A height given by the caller wins; otherwise rows are 64 px with a description and 44 px
  // without.
  const { rows, layoutDelegate } = useRowsInView({
    state,
    listRef,
    isEnabled: isVirtualized,
    rowHeight:
      props.estimatedItemHeight ??
      (hasDescription ? LIST_BOX_ITEM_HEIGHT_WITH_DESCRIPTION : LIST_BOX_ITEM_HEIGHT),
  });
  // Options out of view have no element to measure, so the hook gets their places from the
  // delegate. For a short list it is left out, and the hook measures the elements themselves.
  const { listBoxProps } = useListBox(
    { ...props, isVirtualized, ...(isVirtualized && { layoutDelegate }) },
    state,
    listRef,
  );

  // Runs before the browser paints, so the list is not seen jumping. It finds direct children
  // alone, so it does nothing in a virtualized list, where options lie deeper and `useRowsInView`
  // sets the first offset.
  useLayoutEffect(() => {
    const list = listRef.current;
    const chosen = list?.querySelector<HTMLElement>(`.${styles.list} > [aria-selected="true"]`);
    // Brings the top of the chosen option to the middle: at 600 px in a list 300 px high, it
    // scrolls to 450. The browser turns a negative result into 0.
    if (list && chosen) list.scrollTop = chosen.offsetTop - list.clientHeight / 2;
  }, [listRef]);

  return (
    <div {...listBoxProps} ref={listRef} className={styles.list}>
      {state.collection.size === 0 && (
        <div role="option" tabIndex={-1} aria-selected={false} aria-disabled className={styles.empty}>
          <EmptyState variant="listbox">{noResultsMessage ?? t("NoResultsFound")}</EmptyState>
        </div>
      )}
      {isVirtualized ? (
        <div role="presentation" className={styles.rows} style={{ height: rows.getTotalSize() }}>
          {rows.getVirtualItems().map(({ key, index, start, size: height }) => {
            // Gives null if the collection has no option at this index, and the row is then left
            // blank.
            const item = state.collection.at(index);
            return (
              <div
                key={String(key)}
                role="presentation"
                className={styles.row}
                style={{ top: start, height }}
              >
                {item && <ListBoxOption item={item} state={state} size={size} />}
              </div>
            );
          })}
        </div>
      ) : (
        Array.from(state.collection, (item) => (
          <ListBoxOption key={item.key} item={item} state={state} size={size} />
        ))
      )}
    </div>
  );
}
