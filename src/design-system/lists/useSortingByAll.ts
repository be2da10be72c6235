import {
  type Announcements,
  KeyboardSensor,
  MouseSensor,
  TouchSensor,
  type UniqueIdentifier,
  useSensor,
  useSensors,
} from "@dnd-kit/core";
import { sortableKeyboardCoordinates } from "@dnd-kit/sortable";
import { useTranslation } from "react-i18next";

/** Lets entries change places by mouse, touch and keyboard, and tells a screen reader how and what happened. */
export function useSortingByAll(findIndex: (id: UniqueIdentifier) => number) {
  const { t } = useTranslation();
  const sensors = useSensors(
    useSensor(MouseSensor),
    useSensor(TouchSensor),
    useSensor(KeyboardSensor, { coordinateGetter: sortableKeyboardCoordinates }),
  );
  const placeOf = ({ id }: { id: UniqueIdentifier }) => findIndex(id) + 1;
  const announcements: Announcements = {
    onDragStart: ({ active }) => t("EntryLifted", { place: placeOf(active) }),
    onDragOver: ({ active, over }) =>
      over && over.id !== active.id ? t("EntryOverOther", { place: placeOf(over) }) : undefined,
    onDragEnd: ({ active, over }) =>
      over && over.id !== active.id
        ? t("EntriesSwapped", { place: placeOf(active), other: placeOf(over) })
        : t("EntryNotMoved"),
    onDragCancel: () => t("EntryNotMoved"),
  };
  return {
    sensors,
    accessibility: { screenReaderInstructions: { draggable: t("SortingKeys") }, announcements },
  };
}
