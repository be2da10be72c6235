import { MouseSensor, TouchSensor, useSensor, useSensors } from "@dnd-kit/core";

const MOUSE = { activationConstraint: { distance: 5 } };
/** A finger that moves at once scrolls the table. */
const TOUCH = { activationConstraint: { delay: 150, tolerance: 5 } };

/** Tells drawing a header from pressing it. */
export const useColumnDragSensors = () => ({
  sensors: useSensors(useSensor(MouseSensor, MOUSE), useSensor(TouchSensor, TOUCH)),
});
