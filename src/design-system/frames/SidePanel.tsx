/*
 * Shows a side panel whose separator changes its width. During a move, the width goes from
 * `useDividerMove` into a ref and from there straight to the element's style, past React. Only the
 * end of a move reaches the owner, through `onSidePanelResize`.
 */
import { type ReactNode, useRef } from "react";
import { useTranslation } from "react-i18next";
import styles from "./FrameRow.module.css";
import { useDividerMove } from "./useDividerMove.ts";

export type SidePanelProps = {
  /** In px, like all of them. */
  sidePanelWidth: number | undefined;
  /** Hears the new width once, when the panel is let go. */
  onSidePanelResize: ((width: number) => void) | undefined;
  minSidePanelWidth?: number | undefined;
  maxSidePanelWidth?: number | undefined;
  children: ReactNode;
};

export function SidePanel(props: SidePanelProps) {
  const { sidePanelWidth, onSidePanelResize, minSidePanelWidth = 320, maxSidePanelWidth = 720 } = props;
  const { t } = useTranslation();
  const panelRef = useRef<HTMLDivElement>(null);
  // `start` is the width when the move began, `current` the latest one within the limits, and
  // `frame` the id of the animation frame that is waiting, or 0 for none.
  const width = useRef({ start: 0, current: 0, frame: 0 });

  /** At most once a frame, and without drawing the page beside the panel anew. */
  function showWidth() {
    // Back to 0, or no later move would ask for a frame again.
    width.current.frame = 0;
    if (panelRef.current) panelRef.current.style.width = `${width.current.current}px`;
  }

  const { dividerRef, moveProps } = useDividerMove({
    onStart() {
      // Measured, not taken from the prop, because `maxWidth` can hold the panel narrower than
      // `sidePanelWidth`.
      const start = panelRef.current?.offsetWidth ?? 0;
      width.current = { start, current: start, frame: 0 };
    },
    onMove(distance) {
      // The distance counts to the right, which narrows the panel: from 400, a move of 100 to the
      // right wishes for 300, and the default minimum makes it 320.
      const wished = width.current.start - distance;
      width.current.current = Math.max(minSidePanelWidth, Math.min(wished, maxSidePanelWidth));
      width.current.frame ||= requestAnimationFrame(showWidth);
    },
    onEnd() {
      // The waiting frame is dropped and the last width written at once, so that the element
      // already has it when the owner is told.
      cancelAnimationFrame(width.current.frame);
      showWidth();
      // A move that ends at the width it began with, such as one against a limit, is not reported.
      if (width.current.current !== width.current.start) onSidePanelResize?.(width.current.current);
    },
  });

  // Narrow windows keep room for the page.
  const maxWidth = `max(${minSidePanelWidth}px, 100% - 450px)`;
  // Without both a width and a listener, the separator is only a line: it takes no focus, no moves
  // and no values.
  const canResize = onSidePanelResize !== undefined && sidePanelWidth !== undefined;
  return (
    <div ref={panelRef} className={styles.panel} style={{ width: sidePanelWidth, maxWidth }}>
      <hr
        ref={dividerRef}
        aria-orientation="vertical"
        aria-label={t("PanelWidth")}
        className={styles.separator}
        {...(canResize && {
          ...moveProps,
          tabIndex: 0,
          "aria-valuenow": sidePanelWidth,
          "aria-valuemin": minSidePanelWidth,
          "aria-valuemax": maxSidePanelWidth,
        })}
      />
      <div className={styles.content}>{props.children}</div>
    </div>
  );
}
