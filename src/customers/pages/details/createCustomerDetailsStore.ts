/*
 * Creates the store that holds the selected credit and voucher, the chosen tab and which dialog is
 * open. The handlers all write through one helper, which changes the immer draft and names the
 * action for the devtools. Of all this, only the tab goes to storage; the rest starts anew with
 * each store.
 */
import { createJSONStorage, devtools, persist } from "zustand/middleware";
import { immer } from "zustand/middleware/immer";
import { createStore } from "zustand/vanilla";
import type { CustomerCredit, CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import { DEVTOOLS_ENABLED } from "../../../core/configuration/buildFlags.ts";
import { logger } from "../../../core/logging/logger.ts";
import { persistStorage } from "../../../core/storage/persistStorage.ts";
import {
  createPageStoreBaseSlice,
  type PageContext,
  type PageStoreBaseSlice,
} from "../../../design-system/forms/createPageStoreBaseSlice.ts";
import { CUSTOMER_DETAILS_TAB, isCustomerDetailsTab } from "./CUSTOMER_DETAILS_TAB.ts";

export const CUSTOMER_DETAILS_MODAL = {
  CUSTOMER: "customer",
  ADDRESS: "address",
  TAGS: "tags",
  NOTE: "note",
  WHATSAPP: "whatsapp",
} as const;
export type CUSTOMER_DETAILS_MODAL = (typeof CUSTOMER_DETAILS_MODAL)[keyof typeof CUSTOMER_DETAILS_MODAL];

interface CustomerDetailsData {
  selectedCredit: CustomerCredit | null;
  selectedVoucher: CustomerVoucher | null;
  selectedTab: CUSTOMER_DETAILS_TAB;
  /**
   * One field for all edit dialogs, so that two of them cannot be open together; null means none
   * is. Deletion has its own flag below.
   */
  activeModal: CUSTOMER_DETAILS_MODAL | null;
  isConfirmDeletionModalShown: boolean;
}

interface CustomerDetailsActions {
  onCreditSelected(credit: CustomerCredit | null): void;
  onVoucherSelected(voucher: CustomerVoucher | null): void;
  onTabChange(tab: CUSTOMER_DETAILS_TAB): void;
  onActiveModalUpdated(modal: CUSTOMER_DETAILS_MODAL | null): void;
  onCustomerDeleteInitiated(): void;
  onCustomerDeleteConfirmed(): void;
  onCustomerDeleteCancelled(): void;
}

export type CustomerDetailsState = CustomerDetailsData &
  CustomerDetailsActions &
  PageContext &
  PageStoreBaseSlice;

/**
 * Derived from the factory, so that what the middlewares add to the store's type is kept.
 */
export type CustomerDetailsStore = ReturnType<typeof createCustomerDetailsStore>;

/**
 * Also the key in storage: under another name the remembered tab is not found.
 */
const NAME = "tessaro-customer-details";

/** What the pages of one customer share. Any customer's profile opens on the tab that was chosen last. */
export function createCustomerDetailsStore(context: PageContext) {
  logger.info("Initialising a new CustomerDetailsStore");
  return createStore<CustomerDetailsState>()(
    devtools(
      persist(
        immer((set) => {
          // The void makes the recipe return nothing, so immer takes the result from the changed
          // draft. The false merges instead of replacing the state, and the label is what the
          // devtools show.
          const change = (label: string, changes: Partial<CustomerDetailsData>) =>
            set((state) => void Object.assign(state, changes), false, `customerDetailsStore/${label}`);
          return {
            ...context,
            ...createPageStoreBaseSlice({ set }),
            selectedCredit: null,
            selectedVoucher: null,
            selectedTab: CUSTOMER_DETAILS_TAB.Notes,
            activeModal: null,
            isConfirmDeletionModalShown: false,
            onCreditSelected: (selectedCredit) => change("onCreditSelected", { selectedCredit }),
            onVoucherSelected: (selectedVoucher) => change("onVoucherSelected", { selectedVoucher }),
            onTabChange: (selectedTab) => change("onTabChange", { selectedTab }),
            onActiveModalUpdated: (activeModal) => change("isEditCustomerModalOpenUpdate", { activeModal }),
            onCustomerDeleteInitiated: () =>
              change("onCustomerDeleteInitiated", { isConfirmDeletionModalShown: true }),
            // Closes the modal and deletes nothing. It differs from the cancellation only in its
            // label, and is called once the deletion has succeeded.
            onCustomerDeleteConfirmed: () =>
              change("onCustomerDeleteConfirmed", { isConfirmDeletionModalShown: false }),
            onCustomerDeleteCancelled: () =>
              change("onCustomerDeleteCancelled", { isConfirmDeletionModalShown: false }),
          };
        }),
        {
          name: NAME,
          version: 1,
          storage: createJSONStorage(() => persistStorage),
          // Without this, a reload could bring back an open dialog or a selection that belongs to
          // another customer.
          partialize: ({ selectedTab }) => ({ selectedTab }),
          // What was stored may be missing or hold a tab that no longer exists. Object(undefined)
          // gives {}, so the destructuring does not throw, and an unknown tab leaves the initial
          // Notes in place.
          merge(stored, state) {
            const { selectedTab } = Object(stored);
            return isCustomerDetailsTab(selectedTab) ? { ...state, selectedTab } : state;
          },
        },
      ),
      { name: NAME, enabled: DEVTOOLS_ENABLED },
    ),
  );
}
