import { closestCenter, DndContext, type DragEndEvent } from "@dnd-kit/core";
import { rectSwappingStrategy, SortableContext } from "@dnd-kit/sortable";
import { type ReactNode, useRef } from "react";
import { useFieldArray } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { SortableEntry } from "./SortableEntry.tsx";
import styles from "./sortableFieldArray.module.css";
import { useSortingByAll } from "./useSortingByAll.ts";

export type SortableFieldArrayProps = {
  /** The list's name in the form around it. */
  fieldArrayName: string;
  renderHeader: (index: number) => ReactNode;
  renderFields: (index: number) => ReactNode;
  /** Gives a new entry. Without one nothing is added. */
  getDefaultValue: () => object | undefined;
};

/** The entries of a form list. Two of them change places when one is drawn onto the other. */
export function SortableFieldArray(props: SortableFieldArrayProps) {
  const { fieldArrayName, renderHeader, renderFields, getDefaultValue } = props;
  const { t } = useTranslation();
  const { fields, append, remove, swap } = useFieldArray({ name: fieldArrayName });
  const addButton = useRef<HTMLButtonElement>(null);
  const findPlace = (id: unknown) => fields.findIndex((field) => field.id === id);
  const sorting = useSortingByAll(findPlace);

  function exchange({ active, over }: DragEndEvent) {
    if (over && over.id !== active.id) swap(findPlace(active.id), findPlace(over.id));
  }

  function add() {
    const entry = getDefaultValue();
    if (entry) append(entry);
  }

  return (
    <div className={styles.entries}>
      <DndContext {...sorting} collisionDetection={closestCenter} onDragEnd={exchange}>
        <SortableContext items={fields} strategy={rectSwappingStrategy}>
          {fields.map(({ id }, index) => (
            <SortableEntry
              key={id}
              id={id}
              place={index + 1}
              header={renderHeader(index)}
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
