/** The forms that a collection can take, in the order in which its switch goes through them. */
export const VIEW_MODE = { TABLE: "table", CARD: "card", LIST: "list" } as const;
export type VIEW_MODE = (typeof VIEW_MODE)[keyof typeof VIEW_MODE];
