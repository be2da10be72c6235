/*
 * Remembers the chosen receipt size in the device's local storage under one key, with A4 until
 * something is chosen.
 */
import { useLocalStorageState } from "../../core/storage/useLocalStorageState.ts";
import { RECEIPT_SIZE } from "./receiptSettings.ts";

export function usePreferredReceiptSize() {
  const [receiptSize, setReceiptSize] = useLocalStorageState<RECEIPT_SIZE>(
    "orvella-preferred-receipt-size",
    RECEIPT_SIZE.S_A4,
  );
  return { receiptSize, setReceiptSize };
}
