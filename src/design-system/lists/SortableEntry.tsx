/*
 * Draws one entry of a sortable list as a card, or as a single row with its fields beside the
 * handle. `useSortEntry` gives two sets of props: those of the box make the whole entry move, and
 * those of the handle start the drag. It therefore has to stand inside a `SortArea` whose `ids`
 * include this entry's `id`.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../buttons/Button.tsx";
import { Text } from "../typography/Text.tsx";
import { SortHandle } from "./SortHandle.tsx";
import styles from "./sortableFieldArray.module.css";
import { useSortEntry } from "./useSortEntry.ts";

export type SortableEntryProps = {
  id: string;
  /** Counted from 1. */
  place: number;
  /**
   * Not drawn when `isRow` is set.
   */
  header: ReactNode;
  /** In place of "Remove". */
  action?: ReactNode;
  /** The fields stand in the header's place, and there is no card. */
  isRow: boolean;
  /**
   * Stops dragging and the standard remove button, but does not reach the fields or a given
   * `action`.
   */
  isDisabled: boolean;
  /**
   * Not called by the entry itself when an `action` takes the button's place.
   */
  onRemove: () => void;
  children: ReactNode;
};

/** A card that is drawn by its handle alone. */
export function SortableEntry(props: SortableEntryProps) {
  const { id, place, header, action, isRow, isDisabled, onRemove, children } = props;
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { isDragging, boxProps, handleProps } = useSortEntry(id, isDisabled);
  // Where space is short the button shows its icon alone, so the word moves into `aria-label`.
  const isTight = isSmallScreen || isRow;
  return (
    <div {...boxProps} className={clsx(styles.entry, isRow && styles.row, isDragging && styles.dragged)}>
      <div className={styles.header}>
        <SortHandle {...handleProps} place={place} />
        {isRow ? (
          children
        ) : (
          <Text $preset="h3" $clampTextRow={1} className={styles.title}>
            {header}
          </Text>
        )}
        {action || (
          <Button
            $color="danger"
            $size="small"
            iconName="delete"
            isDisabled={isDisabled}
            aria-label={isTight ? t("Remove") : undefined}
            onPress={onRemove}
          >
            {!isTight && t("Remove")}
          </Button>
        )}
      </div>
      {!isRow && children}
    </div>
  );
}
