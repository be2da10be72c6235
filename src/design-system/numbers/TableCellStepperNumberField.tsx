/*
 * Hands its props to NumberCell with hasSteppers set, whatever they hold.
 */
import { NumberCell, type NumberCellProps } from "./NumberCell.tsx";

export const TableCellStepperNumberField = (props: NumberCellProps) => <NumberCell {...props} hasSteppers />;
