/*
 * Draws one column of the settings list: a handle to move it and a checkbox to show or hide it.
 * The row holds neither the order nor the visibility; it reports moves and ticks to its parent,
 * which renders it anew. Dragging comes from the sortable context around it, the arrow keys from a
 * handler of its own.
 */
import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import clsx from "clsx";
import type { KeyboardEvent } from "react";
import { useTranslation } from "react-i18next";
import { Checkbox } from "../../choices/Checkbox.tsx";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Text } from "../../typography/Text.tsx";
import styles from "./settings.module.css";

export interface SortableColumnRowProps {
  id: string;
  label: string;
  isVisible: boolean;
  onVisibilityChange(isVisible: boolean): void;
  iconName?: IconName;
  /** Stands in the icon's place. */
  headerEmoji?: string;
  /** As "2/7". */
  place: string;
  /** Up is -1, down is 1. */
  onMove(steps: number): void;
}

/** A column that its tick shows and hides, and its handle moves: drawn, or with the arrow keys. */
export function SortableColumnRow(props: SortableColumnRowProps) {
  const { id, label, isVisible, onVisibilityChange, iconName, headerEmoji, place, onMove } = props;
  const { t } = useTranslation();
  // The id must be among the items of the surrounding SortableContext, or the row has no place to
  // be sorted by.
  const row = useSortable({ id });

  function moveByKey(event: KeyboardEvent) {
    const steps = { ArrowUp: -1, ArrowDown: 1 }[event.key];
    // Other keys, such as Tab, leave here with their usual effect.
    if (!steps) return;
    // Keeps the arrow key from scrolling the list as well.
    event.preventDefault();
    onMove(steps);
  }
  // The handle alone is the activator, so a press on the checkbox starts no drag. On it, onKeyDown
  // comes after the spread listeners and so replaces a key handler among them; in the reverse
  // order the arrow keys could be lost.
  return (
    <li
      ref={row.setNodeRef}
      className={clsx(styles.column, row.isDragging && styles.dragged)}
      style={{ transform: CSS.Translate.toString(row.transform), transition: row.transition }}
    >
      <button
        type="button"
        ref={row.setActivatorNodeRef}
        className={styles.handle}
        aria-label={t("MoveColumn", { name: label, place })}
        {...row.listeners}
        onKeyDown={moveByKey}
      >
        <Icon iconName="drag2" size="small" />
      </button>
      <Checkbox isSelected={isVisible} onChange={onVisibilityChange}>
        <span className={styles.name}>
          {headerEmoji ? (
            <span aria-hidden className={styles.emoji}>
              {headerEmoji}
            </span>
          ) : (
            <Icon iconName={iconName} size="small" />
          )}
          <Text>{label}</Text>
        </span>
      </Checkbox>
    </li>
  );
}
