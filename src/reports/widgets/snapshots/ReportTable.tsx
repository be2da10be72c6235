import {
  StandaloneTable,
  type StandaloneTableProps,
} from "../../../design-system/collection/simple/StandaloneTable.tsx";
import styles from "./ReportTable.module.css";

/**
 * A report's records, below whatever else its page shows. It scrolls by itself: there may be thousands, and only those
 * in view are drawn.
 */
export const ReportTable = <Row,>(table: StandaloneTableProps<Row>) => (
  <div className={styles.table}>
    <StandaloneTable {...table} enableRowSelection={false} removePadding />
  </div>
);
