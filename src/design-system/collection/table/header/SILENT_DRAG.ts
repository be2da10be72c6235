const sayNothing = () => undefined;

/** Only a mouse or a finger draws columns; what is drawn tells the keys that move it by itself. */
export const SILENT_DRAG = {
  screenReaderInstructions: { draggable: "" },
  announcements: {
    onDragStart: sayNothing,
    onDragOver: sayNothing,
    onDragEnd: sayNothing,
    onDragCancel: sayNothing,
  },
};
