/** For a box that scrolls while nothing in it takes the focus: the arrow keys scroll only what has it. */
export const REACHABLE = { tabIndex: 0 };
