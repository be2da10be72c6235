import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";

/** One entry of a `SortArea`: the attributes of its box, and of what it is drawn by. */
export function useSortEntry(id: string, isDisabled = false) {
  const sortable = useSortable({ id, disabled: isDisabled });
  const { attributes, listeners, transform, transition, isDragging } = sortable;
  return {
    isDragging,
    boxProps: {
      ref: sortable.setNodeRef,
      style: { transform: CSS.Translate.toString(transform), transition },
    },
    handleProps: { ref: sortable.setActivatorNodeRef, ...attributes, ...listeners },
  };
}
