/*
 * Gives a column's header if it is text, otherwise its id.
 */
import type { ColumnDefinition } from "./ColumnDefinition.ts";

export const nameColumn = ({ header, id }: ColumnDefinition): string =>
  typeof header === "string" ? header : id;
