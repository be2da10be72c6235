import clsx from "clsx";
import { type CSSProperties, type FocusEvent, type ReactNode, useLayoutEffect, useRef } from "react";
import { mergeProps } from "react-aria/mergeProps";
import { useToolbar } from "react-aria/useToolbar";
import styles from "./tabs.module.css";

export type TabRowProps = {
  "aria-label"?: string | undefined;
  orientation?: "horizontal" | "vertical";
  className?: string | undefined;
  style?: CSSProperties | undefined;
  children: ReactNode;
};

/**
 * The tabs of a bar, one stop for the Tab key with arrow keys inside. Where there is too little room they can be moved,
 * and the pressed one is in view.
 */
export function TabRow({ className, style, children, ...toolbar }: TabRowProps) {
  const row = useRef<HTMLDivElement>(null);
  const shown = useRef<Element>(null);
  const { toolbarProps } = useToolbar(toolbar, row);

  useLayoutEffect(() => {
    const pressed = row.current && findPressed(row.current);
    if (row.current === null || pressed === null || pressed === shown.current) return;
    shown.current = pressed;
    reveal(pressed, row.current);
  });

  return (
    <div
      {...mergeProps(toolbarProps, { onFocus: showFocusedTab, onBlur: showPressedTab })}
      ref={row}
      className={clsx(styles.row, className)}
      style={style}
    >
      {children}
    </div>
  );
}

/** Browsers leave it half hidden. The toolbar may have handed the focus on to the tab that had it last. */
const showFocusedTab = ({ target, currentTarget }: FocusEvent) =>
  target === document.activeElement && reveal(target, currentTarget);

/** The Tab key leaves by way of the last tab, and the row would stay there. */
function showPressedTab({ relatedTarget, currentTarget }: FocusEvent) {
  const pressed = findPressed(currentTarget);
  if (pressed && !currentTarget.contains(relatedTarget)) reveal(pressed, currentTarget);
}

const findPressed = (row: Element) => row.querySelector('[aria-pressed="true"]');

/** What the ring of the focus takes beside a tab, in px. */
const RING = 4;

/** Not by scrollIntoView, which would move the page as well. */
function reveal(tab: Element, row: Element): void {
  const [room, place] = [row.getBoundingClientRect(), tab.getBoundingClientRect()];
  const [before, after] = [place.left - RING - room.left, place.right + RING - room.right];
  row.scrollLeft += Math.max(0, after) + Math.min(0, before);
}
