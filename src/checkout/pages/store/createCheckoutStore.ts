import { createJSONStorage, devtools, persist, type StateStorage } from "zustand/middleware";
import { createStore } from "zustand/vanilla";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { DEVTOOLS_ENABLED } from "../../../core/configuration/buildFlags.ts";
import { logger } from "../../../core/logging/logger.ts";
import { firstPictureStorage } from "../../../core/storage/persistStorage.ts";
import { createBillActions } from "./billActions.ts";
import { type CheckoutData, type CheckoutInitProps, createCheckoutData } from "./CheckoutData.ts";
import { createCartActions } from "./cartActions.ts";
import { type CheckoutTools, createCheckoutTools } from "./createCheckoutTools.ts";
import { createLineActions } from "./lineActions.ts";
import { createPaymentActions } from "./paymentActions.ts";
import { findSentSale } from "./sentSales.ts";
import { createViewActions } from "./viewActions.ts";

const createActions = (tools: CheckoutTools) => ({
  ...createViewActions(tools),
  ...createBillActions(tools),
  ...createLineActions(tools),
  ...createCartActions(tools),
  ...createPaymentActions(tools),
});

export type CheckoutActions = ReturnType<typeof createActions>;
export type CheckoutState = CheckoutData & CheckoutActions;
export type TessaroCheckoutStore = ReturnType<typeof createCheckoutStore>;

const VERSION = 1;

/** The till of one branch. The cart goes with the store; four view preferences stay on the device. */
export function createCheckoutStore(
  initProps: CheckoutInitProps,
  storage: StateStorage = firstPictureStorage,
) {
  logger.info("Initialising a new TessaroCheckoutStore", initProps);
  return createStore<CheckoutState>()(
    devtools(
      persist(
        (set, get) => ({
          ...createCheckoutData(initProps),
          ...recallSentSale(initProps),
          ...createActions(createCheckoutTools(get, set)),
        }),
        {
          name: "tessaro-checkout-persistent-store",
          version: VERSION,
          storage: createJSONStorage(() => storage),
          partialize: (state): object => ({
            selectedMenuTab: state.selectedMenuTab,
            selectedMenuTabVariant: state.selectedMenuTabVariant,
            redeemablePackageItemsPreferences: state.redeemablePackageItemsPreferences,
            isEvaluatedBalanceCardExpanded: state.isBillChargesCardExpanded,
          }),
          migrate: () => ({}),
          merge: (stored, state) => ({ ...state, ...readPreferences(Object(stored)) }),
        },
      ),
      { name: "Orvella-Tessaro-checkout-store", enabled: DEVTOOLS_ENABLED },
    ),
  );
}

/** The page was reloaded while a sale was under way: the till begins with the question of what became of it. */
function recallSentSale({ business, branch }: CheckoutInitProps): Partial<CheckoutData> {
  const sent = findSentSale(business.businessId, branch.branchId);
  return sent ? { currentCart: sent.cart, unsettledPayment: sent.record } : {};
}

const readPreferences = (stored: Record<string, unknown>): Partial<CheckoutData> => ({
  selectedMenuTab:
    Object.values(CATALOGUE_TYPE).find((tab) => tab === stored.selectedMenuTab) ?? CATALOGUE_TYPE.SERVICE,
  selectedMenuTabVariant: stored.selectedMenuTabVariant === "custom" ? "custom" : "category",
  redeemablePackageItemsPreferences:
    stored.redeemablePackageItemsPreferences === "byPackage" ? "byPackage" : "byItem",
  isBillChargesCardExpanded: stored.isEvaluatedBalanceCardExpanded === true,
});
