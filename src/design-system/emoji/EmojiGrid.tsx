import { useVirtualizer } from "@tanstack/react-virtual";
import clsx from "clsx";
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import styles from "./emoji.module.css";
import { type EmojiRow, findRow } from "./layOutEmojis.ts";

export type EmojiGridProps = {
  id: string;
  rows: readonly EmojiRow[];
  /** The position of the emoji under the pointer or the keyboard. */
  active: number | undefined;
  onActive: (position: number) => void;
  onChosen: (emoji: string) => void;
};

/** In px, as the style sheet has them; the padding is that of both sides. */
export const CELL_SIZE = 35;
export const GRID_PADDING = 16;

/** The id of a cell, by which the search field names the active one. */
export const nameCell = (gridId: string, position: number | undefined) => `${gridId}-${position}`;

/** Draws only the lines that are in view. */
export function EmojiGrid({ id, rows, active, onActive, onChosen }: EmojiGridProps) {
  const { t } = useTranslation();
  const grid = useRef<HTMLDivElement>(null);
  const isPointed = useRef(false);
  const lines = useVirtualizer({
    count: rows.length,
    getScrollElement: () => grid.current,
    estimateSize: () => CELL_SIZE,
    overscan: 4,
  });

  useEffect(() => {
    // What lies under the pointer is in view, and scrolling would take it away.
    if (active !== undefined && !isPointed.current) lines.scrollToIndex(findRow(rows, active));
    isPointed.current = false;
  }, [active, rows, lines]);

  return (
    <div ref={grid} id={id} role="listbox" aria-label={t("Emojis")} className={styles.grid}>
      <div role="presentation" className={styles.lines} style={{ height: lines.getTotalSize() }}>
        {lines.getVirtualItems().map(({ index, start }) => {
          const row = rows[index];
          if (!row) return null;
          const place = { className: styles.line, style: { translate: `0 ${start}px` } };
          if ("title" in row) {
            return (
              <div key={index} role="presentation" {...place}>
                <span className={styles.title}>{row.title}</span>
              </div>
            );
          }
          return (
            <div key={index} role="presentation" {...place}>
              {row.emojis.map(({ emoji, name }, column) => {
                const position = row.first + column;
                return (
                  <button
                    key={emoji}
                    type="button"
                    role="option"
                    tabIndex={-1}
                    id={nameCell(id, position)}
                    aria-label={name}
                    aria-selected={position === active}
                    className={clsx(styles.cell, position === active && styles.active)}
                    onPointerMove={() => {
                      if (position === active) return;
                      isPointed.current = true;
                      onActive(position);
                    }}
                    onClick={() => onChosen(emoji)}
                  >
                    {emoji}
                  </button>
                );
              })}
            </div>
          );
        })}
      </div>
    </div>
  );
}
