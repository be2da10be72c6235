/** So that a click on a handle, or a finger that scrolls over it, moves nothing. */
export const DRAG_START = { mouseDistance: 5, touchDelay: 150 };
