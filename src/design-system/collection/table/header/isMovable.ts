/*
 * Counts a column as movable unless its `customisableHeader` is exactly false; unset means
 * movable.
 */
import type { ShownColumn } from "../layOutColumns.ts";

export const isMovable = ({ definition }: ShownColumn) => definition.meta?.customisableHeader !== false;
