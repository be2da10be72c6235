/*
 * Draws the state of a cell's last edit as a frame, with a spinner while it is being submitted and
 * the error text, if there is one, as an alert.
 */
import clsx from "clsx";
import { Spinner } from "../../loader/Spinner.tsx";
import { Text } from "../../typography/Text.tsx";
import type { TableCellState } from "../store/TableState.ts";
import styles from "./CellStatus.module.css";

export type CellStatusProps = Pick<TableCellState, "status" | "errorMessage">;

/**
 * A status without an entry gives undefined, which clsx drops, so "submitting" shows the plain
 * frame.
 */
const LOOKS: Partial<Record<TableCellState["status"], string>> = {
  success: styles.saved,
  invalid: styles.refused,
  error: styles.refused,
};

/** Says in a cell how its last edit went. */
export const CellStatus = ({ status, errorMessage }: CellStatusProps) => (
  <>
    <span className={clsx(styles.frame, LOOKS[status])}>{status === "submitting" && <Spinner />}</span>
    {errorMessage && (
      <Text
        role="alert"
        title={errorMessage}
        $preset="pSmall"
        $colorTheme="danger"
        className={styles.message}
      >
        {errorMessage}
      </Text>
    )}
  </>
);
