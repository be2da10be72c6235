import clsx from "clsx";
import { type CSSProperties, type ReactNode, useLayoutEffect, useRef } from "react";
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
    const pressed = row.current?.querySelector('[aria-pressed="true"]') ?? null;
    if (row.current === null || pressed === null || pressed === shown.current) return;
    shown.current = pressed;
    // Not by scrollIntoView, which would move the page as well.
    const [room, place] = [row.current.getBoundingClientRect(), pressed.getBoundingClientRect()];
    row.current.scrollLeft += Math.max(0, place.right - room.right) + Math.min(0, place.left - room.left);
  });

  return (
    <div {...toolbarProps} ref={row} className={clsx(styles.row, className)} style={style}>
      {children}
    </div>
  );
}
