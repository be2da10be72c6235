/*
 * Draws the divider of a split panel and turns its movement from px into a share of the
 * container's width. During a move, the share goes to the `--ratio` property and to
 * `onRatioChange`, while the `ratio` prop stays as it was. `keepRatio` gets the last share at the
 * end.
 */
import clsx from "clsx";
import { type PointerEvent, type RefObject, useRef } from "react";
import { useTranslation } from "react-i18next";
import styles from "./SplitPanel.module.css";
import { useDividerMove } from "./useDividerMove.ts";

export type SplitDividerProps = {
  containerRef: RefObject<HTMLElement | null>;
  ratio: number;
  keepRatio: (ratio: number) => void;
  isResizable: boolean;
  minLeftWidth: number;
  minRightWidth: number;
  onRatioChange: ((ratio: number) => void) | undefined;
};

/** Writes the ratio to the container while it moves, and keeps it when it is let go. */
export function SplitDivider(props: SplitDividerProps) {
  const { containerRef, ratio, keepRatio, isResizable, minLeftWidth, minRightWidth, onRatioChange } = props;
  const { t } = useTranslation();
  const move = useRef({ start: ratio, current: ratio, width: 1 });
  const { dividerRef, moveProps } = useDividerMove({
    onStart() {
      // The width is measured once for each move. The 1 stands in for a missing container or one
      // without width, so that nothing is divided by zero.
      move.current = { start: ratio, current: ratio, width: containerRef.current?.offsetWidth || 1 };
    },
    onMove(distance) {
      const { start, width } = move.current;
      // In 1000 px with a least right width of 200, the left share ends at 0.8. Where both least
      // widths do not fit, the left one wins: in 300 px with 200 each, `most` is 0.33, but the
      // outer `Math.max` gives 0.67.
      const most = 1 - minRightWidth / width;
      const current = Math.max(minLeftWidth / width, Math.min(start + distance / width, most));
      move.current.current = current;
      containerRef.current?.style.setProperty("--ratio", String(current));
      onRatioChange?.(current);
    },
    onEnd: () => keepRatio(move.current.current),
  });
  return (
    <div className={styles.divider}>
      <hr
        ref={dividerRef}
        aria-orientation="vertical"
        aria-label={t("PanelWidth")}
        aria-valuenow={Math.round(ratio * 100)}
        className={clsx(styles.grip, isResizable && styles.resizable)}
        onPointerMove={showGripAtPointer}
        {...(isResizable && { ...moveProps, tabIndex: 0 })}
      />
    </div>
  );
}

/**
 * Tells the styles how far below the top of the grip the pointer is: at 340 in the window, with
 * the grip's top at 100, it is 240px.
 */
function showGripAtPointer({ currentTarget: grip, clientY }: PointerEvent<HTMLElement>): void {
  grip.style.setProperty("--pointer-y", `${clientY - grip.getBoundingClientRect().top}px`);
}
