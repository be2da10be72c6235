/*
 * Puts a search box above a scrolling list of buttons and moves the focus between them with the
 * arrow keys. The text belongs to the parent, which also filters or supplies the rows; the only
 * state kept here is whether the list is scrolled, which raises the box. Keys are heard on the
 * outer element, so they work from the box and the rows alike.
 */
import clsx from "clsx";
import { type ReactNode, type Ref, useState } from "react";
import { useKeyboard } from "react-aria/useKeyboard";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import styles from "./PickList.module.css";
import { SearchBox } from "./SearchBox.tsx";

export interface PickListProps {
  label: string;
  placeholder: string;
  text: string;
  onTextChange: (text: string) => void;
  /** The element that scrolls. */
  listRef?: Ref<HTMLDivElement>;
  /** Stand at the end of the search box. */
  actions?: ReactNode;
  /** Each row is a button. */
  children: ReactNode;
}

/** A search box above rows, between which the arrow keys move. Fills its parent. */
export function PickList({
  label,
  placeholder,
  text,
  onTextChange,
  listRef,
  actions,
  children,
}: PickListProps) {
  const { isTouchScreen } = useTessaroScreenBreakpoint();
  const [isScrolled, setScrolled] = useState(false);
  const { keyboardProps } = useKeyboard({
    onKeyDown(event) {
      // Any other key gives undefined and is handed on, since useKeyboard stops propagation by
      // default.
      const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
      if (!step) return event.continuePropagation();
      event.preventDefault();
      const picker: HTMLElement = event.currentTarget;
      const rows = Array.from(picker.querySelectorAll<HTMLElement>("[data-rows] button"));
      // With the focus in the box, findIndex gives -1: down picks row 0, up picks -2, which is no
      // row. Past either end the focus stays put.
      rows[rows.findIndex((row) => row.matches(":focus")) + step]?.focus();
    },
  });
  return (
    <div {...keyboardProps} className={styles.picker}>
      <SearchBox
        autoFocus={!isTouchScreen}
        aria-label={label}
        placeholder={placeholder}
        value={text}
        onChange={onTextChange}
        actions={actions}
        className={clsx(styles.box, isScrolled && styles.raised)}
      />
      <div
        ref={listRef}
        data-rows
        className={styles.list}
        onScroll={({ currentTarget }) => setScrolled(currentTarget.scrollTop > 0)}
      >
        {children}
      </div>
    </div>
  );
}
