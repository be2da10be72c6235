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

export interface SortingWay {
  /** Two entries change places, or one moves and those between close up. */
  sorting?: "swap" | "move" | undefined;
  /** A drag begins once the mouse has moved so many px, or a finger has rested so many ms. Without them at once. */
  startAfter?: { mouseDistance: number; touchDelay: number } | undefined;
}

/** How far a resting finger may slip, in px. */
const TOUCH_TOLERANCE = 5;

/** Lets entries change places by mouse, touch and keyboard, and tells a screen reader how and what happened. */
export function useSortingByAll(
  findIndex: (id: UniqueIdentifier) => number,
  { sorting, startAfter }: SortingWay = {},
) {
  const { t } = useTranslation();
  const sensors = useSensors(
    useSensor(MouseSensor, { activationConstraint: startAfter && { distance: startAfter.mouseDistance } }),
    useSensor(TouchSensor, {
      activationConstraint: startAfter && { delay: startAfter.touchDelay, tolerance: TOUCH_TOLERANCE },
    }),
    useSensor(KeyboardSensor, { coordinateGetter: sortableKeyboardCoordinates }),
  );
  const placeOf = ({ id }: { id: UniqueIdentifier }) => findIndex(id) + 1;
  const announcements: Announcements = {
    onDragStart: ({ active }) => t("EntryLifted", { place: placeOf(active) }),
    onDragOver: ({ active, over }) =>
      over && over.id !== active.id
        ? t(sorting === "move" ? "EntryOverPlace" : "EntryOverOther", { place: placeOf(over) })
        : undefined,
    onDragEnd: ({ active, over }) =>
      over && over.id !== active.id
        ? t(sorting === "move" ? "EntryMoved" : "EntriesSwapped", {
            place: placeOf(active),
            other: placeOf(over),
          })
        : t("EntryNotMoved"),
    onDragCancel: () => t("EntryNotMoved"),
  };
  return {
    sensors,
    accessibility: { screenReaderInstructions: { draggable: t("SortingKeys") }, announcements },
  };
}
