import type { Payment } from "../../../../contracts/records/Payment.ts";

/** A dialog of the list's menu. It is open for as long as it is drawn. */
export interface SelectionDialogProps {
  payments: readonly Payment[];
  onClose(): void;
}
