/** Columns that the table adds to those of its page. */
export const BUILT_IN_COLUMN = { SELECT: "__select", ACTION: "__action" } as const;

export const isBuiltInColumn = (id: string): boolean => id.startsWith("__");
