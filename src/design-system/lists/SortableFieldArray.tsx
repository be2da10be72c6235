import { verticalListSortingStrategy } from "@dnd-kit/sortable";
import { type ReactNode, useRef } from "react";
import { useFieldArray } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { SortArea } from "./SortArea.tsx";
import { SortableEntry } from "./SortableEntry.tsx";
import styles from "./sortableFieldArray.module.css";
import type { SortingWay } from "./useSortingByAll.ts";

export type SortableFieldArrayProps = SortingWay & {
  /** The list's name in the form around it. */
  fieldArrayName: string;
  /** Without one each entry is a single row, with its fields between the handle and "Remove". */
  renderHeader?: ((index: number) => ReactNode) | undefined;
  renderFields: (index: number) => ReactNode;
  /** Stands in place of "Remove", for the entries for which it gives something. */
  renderAction?: ((index: number) => ReactNode) | undefined;
  /** Gives a new entry. Without one nothing is added. */
  getDefaultValue: () => object | undefined;
  /** Stands before "Add", and chooses what that adds. */
  addSlot?: ReactNode;
  /** With so many "Add" is disabled. */
  maxEntries?: number | undefined;
  isDisabled?: boolean | undefined;
};

/** The entries of a form list. They are put in order by drawing one onto another. */
export function SortableFieldArray(props: SortableFieldArrayProps) {
  const { fieldArrayName, renderHeader, renderFields, renderAction, getDefaultValue } = props;
  const { maxEntries = Number.POSITIVE_INFINITY, isDisabled = false } = props;
  const isMoving = props.sorting === "move";
  const { t } = useTranslation();
  const { fields, append, remove, swap, move } = useFieldArray({ name: fieldArrayName });
  const addButton = useRef<HTMLButtonElement>(null);

  function add() {
    const entry = getDefaultValue();
    if (entry) append(entry);
  }

  return (
    <div className={styles.entries}>
      <SortArea
        ids={fields.map(({ id }) => id)}
        sorting={props.sorting}
        startAfter={props.startAfter}
        strategy={isMoving ? verticalListSortingStrategy : undefined}
        onDrop={isMoving ? move : swap}
      >
        {fields.map(({ id }, index) => (
          <SortableEntry
            key={id}
            id={id}
            place={index + 1}
            header={renderHeader?.(index)}
            isRow={!renderHeader}
            isDisabled={isDisabled}
            action={renderAction?.(index)}
            onRemove={() => {
              remove(index);
              // The button that was pressed is gone.
              addButton.current?.focus({ preventScroll: true });
            }}
          >
            {renderFields(index)}
          </SortableEntry>
        ))}
      </SortArea>
      <div className={styles.add}>
        {props.addSlot}
        <Button
          buttonRef={addButton}
          iconName="plus"
          isDisabled={isDisabled || fields.length >= maxEntries}
          onPress={add}
        >
          {t("Add")}
        </Button>
      </div>
    </div>
  );
}
