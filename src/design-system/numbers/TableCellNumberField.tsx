/*
 * Hands its props on to NumberCell and adds nothing.
 */
import { NumberCell, type NumberCellProps } from "./NumberCell.tsx";

export const TableCellNumberField = (props: NumberCellProps) => <NumberCell {...props} />;
