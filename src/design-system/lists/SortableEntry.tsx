import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../buttons/Button.tsx";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./sortableFieldArray.module.css";

export type SortableEntryProps = {
  id: string;
  /** Counted from 1. */
  place: number;
  header: ReactNode;
  /** In place of "Remove". */
  action?: ReactNode;
  onRemove: () => void;
  children: ReactNode;
};

/** A card that is drawn by its handle alone. */
export function SortableEntry({ id, place, header, action, onRemove, children }: SortableEntryProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const sortable = useSortable({ id });
  const { attributes, listeners, transform, transition, isDragging } = sortable;
  return (
    <div
      ref={sortable.setNodeRef}
      className={clsx(styles.entry, isDragging && styles.dragged)}
      style={{ transform: CSS.Translate.toString(transform), transition }}
    >
      <div className={styles.header}>
        <button
          type="button"
          ref={sortable.setActivatorNodeRef}
          className={styles.handle}
          {...attributes}
          {...listeners}
          aria-label={t("EntryToMove", { place })}
        >
          <Icon iconName="drag" />
        </button>
        <Text $preset="h3" $clampTextRow={1} className={styles.title}>
          {header}
        </Text>
        {action || (
          <Button
            $color="danger"
            $size="small"
            iconName="delete"
            aria-label={isSmallScreen ? t("Remove") : undefined}
            onPress={onRemove}
          >
            {!isSmallScreen && t("Remove")}
          </Button>
        )}
      </div>
      {children}
    </div>
  );
}
