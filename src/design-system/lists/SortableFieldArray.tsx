import { closestCenter, DndContext, type DragEndEvent } from "@dnd-kit/core";
import { rectSwappingStrategy, SortableContext, verticalListSortingStrategy } from "@dnd-kit/sortable";
import { type ReactNode, useRef } from "react";
import { useFieldArray } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { SortableEntry } from "./SortableEntry.tsx";
import styles from "./sortableFieldArray.module.css";
import { type SortingWay, useSortingByAll } from "./useSortingByAll.ts";

export type SortableFieldArrayProps = SortingWay & {
  /** The list's name in the form around it. */
  fieldArrayName: string;
  renderHeader: (index: number) => ReactNode;
  renderFields: (index: number) => ReactNode;
  /** Stands in place of "Remove", for the entries for which it gives something. */
  renderAction?: ((index: number) => ReactNode) | undefined;
  /** Gives a new entry. Without one nothing is added. */
  getDefaultValue: () => object | undefined;
};

/** The entries of a form list. They are put in order by drawing one onto another. */
export function SortableFieldArray(props: SortableFieldArrayProps) {
  const { fieldArrayName, renderHeader, renderFields, renderAction, getDefaultValue } = props;
  const isMoving = props.sorting === "move";
  const { t } = useTranslation();
  const { fields, append, remove, swap, move } = useFieldArray({ name: fieldArrayName });
  const addButton = useRef<HTMLButtonElement>(null);
  const findPlace = (id: unknown) => fields.findIndex((field) => field.id === id);
  const sorting = useSortingByAll(findPlace, props);

  function drop({ active, over }: DragEndEvent) {
    if (over && over.id !== active.id) (isMoving ? move : swap)(findPlace(active.id), findPlace(over.id));
  }

  function add() {
    const entry = getDefaultValue();
    if (entry) append(entry);
  }

  return (
    <div className={styles.entries}>
      <DndContext {...sorting} collisionDetection={closestCenter} onDragEnd={drop}>
        <SortableContext
          items={fields}
          strategy={isMoving ? verticalListSortingStrategy : rectSwappingStrategy}
        >
          {fields.map(({ id }, index) => (
            <SortableEntry
              key={id}
              id={id}
              place={index + 1}
              header={renderHeader(index)}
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
        </SortableContext>
      </DndContext>
      <Button buttonRef={addButton} iconName="plus" onPress={add}>
        {t("Add")}
      </Button>
    </div>
  );
}
