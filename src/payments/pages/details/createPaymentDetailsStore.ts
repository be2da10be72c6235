/*
 * Creates the Zustand store for what is open over a payment: the dialog, the item in focus and the
 * pending removal. Every call returns a separate store, and its setters go through one helper that
 * names each action for the devtools. The persist layer stays in place but neither writes out nor
 * restores any of this state.
 */
import { createStore } from "zustand";
import { createJSONStorage, devtools, persist } from "zustand/middleware";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import { DEVTOOLS_ENABLED } from "../../../core/configuration/buildFlags.ts";
import { logger } from "../../../core/logging/logger.ts";
import { persistStorage } from "../../../core/storage/persistStorage.ts";
import type { PaymentRemoval } from "../../records/usePaymentWrites.ts";

/** An item with its place among the payment's items, whatever the order of the table. */
export type PaymentItemRow = PaymentItem & { index: number };

interface PaymentDetailsData {
  deletionModal: PaymentRemoval | null;
  currentOpenDialogId: "itemDetails" | "commsBreakdown" | null;
  /**
   * Set this before opening "itemDetails", as that dialog finds its item by the index in this row.
   */
  focusedPaymentItem: PaymentItemRow | null;
}

export interface PaymentDetailsState extends PaymentDetailsData {
  setDeletionModal(value: PaymentDetailsData["deletionModal"]): void;
  setCurrentOpenDialogId(value: PaymentDetailsData["currentOpenDialogId"]): void;
  setFocusedPaymentItem(row: PaymentItemRow | null): void;
}

/**
 * Derived from the factory, so the type keeps the devtools and persist additions without being
 * written out by hand.
 */
export type PaymentDetailsStore = ReturnType<typeof createPaymentDetailsStore>;

const NAME = "tessaro-payment-details";

/** What is open over one payment. */
export function createPaymentDetailsStore() {
  logger.info("Initialising a new PaymentDetailsStore");
  return createStore<PaymentDetailsState>()(
    devtools(
      persist(
        (set) => {
          // The false makes set merge the changes into the state; replacing it would lose the
          // other fields and the setters.
          const change = (label: string, changes: Partial<PaymentDetailsData>) =>
            set(changes, false, `paymentDetailsStore/${label}`);
          return {
            deletionModal: null,
            currentOpenDialogId: null,
            focusedPaymentItem: null,
            setDeletionModal: (deletionModal) => change("setDeletionModal", { deletionModal }),
            setCurrentOpenDialogId: (currentOpenDialogId) =>
              change("setCurrentOpenDialogId", { currentOpenDialogId }),
            setFocusedPaymentItem: (focusedPaymentItem) =>
              change("setFocusedPaymentItem", { focusedPaymentItem }),
          };
        },
        // Earlier versions kept everything, and one payment's item opened over the next. That record is emptied.
        {
          name: NAME,
          version: 1,
          storage: createJSONStorage(() => persistStorage),
          // Every write stores an empty object, which also overwrites whatever an earlier record
          // held.
          partialize: () => ({}),
          // Whatever is read back from storage is ignored, so a new store starts with all three
          // fields null.
          merge: (_stored, state) => state,
        },
      ),
      { name: NAME, enabled: DEVTOOLS_ENABLED },
    ),
  );
}
