// What the person looks at: the menu's tab, filter and search, and the dialogs. None of it changes what is sold.
import type { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { CHECKOUT_MODAL } from "./CHECKOUT_MODAL.ts";
import type {
  ActiveBillCharge,
  CHECKOUT_SEARCH_CONTEXT,
  CheckoutData,
  CustomerDetailsView,
  MenuTag,
} from "./CheckoutData.ts";
import type { CheckoutTools } from "./createCheckoutTools.ts";

/**
 * Text and open state of the search in one context.
 */
type SearchState = CheckoutData["searchStates"][CHECKOUT_SEARCH_CONTEXT];

/**
 * Each action writes through `change` under a label, and `get` serves where the new value depends
 * on the present one. Of these actions only the ones that open the customer's details also start a
 * read, through `renewCustomer`.
 */
export function createViewActions({ get, change, renewCustomer }: CheckoutTools) {
  // Builds an action that replaces one field with the value it is given. The field's name fixes
  // the value's type, so a setter for `activeModal` takes no other field's values.
  const setter =
    <Field extends keyof CheckoutData>(label: string, field: Field) =>
    (value: CheckoutData[Field]) =>
      change(label, { [field]: value });

  // Merges on two levels: the searches of the other contexts stay as they are, and so does what
  // `changes` leaves out of this one. Typing a text therefore does not close the box.
  const changeSearch = (label: string, context: CHECKOUT_SEARCH_CONTEXT, changes: Partial<SearchState>) =>
    change(label, ({ searchStates }) => ({
      searchStates: { ...searchStates, [context]: { ...searchStates[context], ...changes } },
    }));

  /** The picker shows the variants of one item only. */
  const showVariants = (label: string, serviceId: string | null, productId: string | null) =>
    change(label, {
      variantModalServiceId: serviceId,
      variantModalProductId: productId,
      activeModal: (serviceId ?? productId) ? CHECKOUT_MODAL.SELECT_VARIANT : null,
    });

  /** Another branch may have sold to her since she was chosen, or the owner have given her something. */
  const showCustomer = (label: string, customerDetailsModalView: CustomerDetailsView) => () => {
    // After a failure her card offers to try again, and that button stays where it is.
    if (!get().customerReadFailure) void renewCustomer();
    // Not held up by the renewal: the dialog opens at once with the customer as the store has her.
    change(label, { activeModal: CHECKOUT_MODAL.CUSTOMER_DETAILS, customerDetailsModalView });
  };

  return {
    onActiveModalUpdated: setter("onActiveModalUpdated", "activeModal"),
    /** A message whose id is listed already changes nothing. */
    onAddNotifications: (toast: ToastItem) =>
      change("onAddNotifications", ({ notifications }) =>
        notifications.some(({ toastId }) => toastId === toast.toastId)
          ? {}
          : { notifications: [...notifications, toast] },
      ),
    // An id that is not listed removes nothing.
    onNotificationsDismissed: (toastId: string) =>
      change("onNotificationsDismissed", ({ notifications }) => ({
        notifications: notifications.filter((toast) => toast.toastId !== toastId),
      })),

    // Choosing the selected tag again clears the filter. Tags are compared by `tagId`, so a fresh
    // copy of the same tag counts as the same; null clears it in any case.
    onSelectedMenuTagChanged: (tag: MenuTag | null) =>
      change("onSelectedMenuTagChanged", ({ selectedMenuTag }) => ({
        selectedMenuTag: selectedMenuTag?.tagId === tag?.tagId ? null : tag,
      })),
    // Without `expanded` the box flips. An explicit false closes it, since `??` falls back only on
    // null and undefined.
    onSearchBoxExpanded: (context: CHECKOUT_SEARCH_CONTEXT, expanded?: boolean) =>
      changeSearch("onSearchBoxExpanded", context, {
        isSearchBoxExpanded: expanded ?? !get().searchStates[context].isSearchBoxExpanded,
      }),
    // Leaves the box open or closed as it was.
    onSearchTextChanged: (context: CHECKOUT_SEARCH_CONTEXT, searchText: string) =>
      changeSearch("onSearchTextChanged", context, { searchText }),
    // Empties the text only; the box keeps its open state.
    onSearchBoxReset: (context: CHECKOUT_SEARCH_CONTEXT) =>
      changeSearch("onSearchBoxReset", context, { searchText: "" }),
    // Passes null for the product, so that an earlier product's id cannot stay beside the
    // service's.
    onVariantModalOpen: (serviceId: string) => showVariants("onVariantModalOpen", serviceId, null),
    // With both ids null `showVariants` also sets `activeModal` to null, which closes whichever
    // dialog is open.
    onVariantModalClose: () => showVariants("onVariantModalClose", null, null),
    onProductVariantModalOpen: (productId: string) =>
      showVariants("onProductVariantModalOpen", null, productId),
    onProductVariantModalClose: () => showVariants("onProductVariantModalClose", null, null),
    // The tag goes with the tab, even if the same tab is chosen again, so that a filter from one
    // tab does not narrow the list of another.
    onMenuTabSelected: (selectedMenuTab: CATALOGUE_TYPE) =>
      change("onMenuTabSelected", { selectedMenuTab, selectedMenuTag: null }),
    onCustomMenuTabSelected: setter("onCustomMenuTabSelected", "selectedCustomMenuTab"),
    onMenuTabVariantSelected: setter("onMenuTabVariantSelected", "selectedMenuTabVariant"),

    onCustomerCardClicked: showCustomer("onCustomerCardClicked", "main"),
    onCustomerBalanceCardClicked: showCustomer("onCustomerBalanceCardClicked", "balance"),
    onCustomerCreditCardClicked: showCustomer("onCustomerCreditCardClicked", "credit"),
    onCustomerPastPaymentsCardClicked: showCustomer("onCustomerPastPaymentsCardClicked", "past-payments"),
    onCustomerPastBookingCardClicked: showCustomer("onCustomerPastBookingCardClicked", "past-booking"),
    onCustomerHistoryCardClicked: showCustomer("onCustomerHistoryCardClicked", "history"),
    onCustomerDetailsModalViewUpdated: setter(
      "onCustomerDetailsModalViewUpdated",
      "customerDetailsModalView",
    ),
    // Switches the view along with the credit, also when the credit is null. It does not touch
    // `activeModal`, so the customer's dialog has to be open already for this to be seen.
    onCustomerDetailsPackageFocused: (credit: CustomerCredit | null) =>
      change("onCustomerDetailsPackageFocused", {
        customerDetailsFocusedPackage: credit,
        customerDetailsModalView: "redeem-package",
      }),
    onRedeemablePackageItemsPreferencesUpdated: setter(
      "onRedeemablePackageItemsPreferencesUpdated",
      "redeemablePackageItemsPreferences",
    ),
    // Flips the present value, so two calls in a row cancel out.
    onShowInvalidRedeemableItemsToggled: () =>
      change("onShowInvalidRedeemableItemsToggled", {
        showInvalidRedeemableItems: !get().showInvalidRedeemableItems,
      }),
    onActiveCartItemMainViewTabChange: setter(
      "onActiveCartItemMainViewTabChange",
      "activeCartItemMainViewTab",
    ),
    onActiveCartItemCommissionWorkTypeChange: setter(
      "onActiveCartItemCommissionWorkTypeChange",
      "activeCartItemCommissionWorkType",
    ),

    onBillChargesCardToggled: () =>
      change("onBillChargesCardToggled", { isBillChargesCardExpanded: !get().isBillChargesCardExpanded }),
    // The charge and the dialog are set in one change, so that the dialog does not open on the
    // charge clicked before.
    onBillChargesItemClicked: (activeBillCharges: ActiveBillCharge) =>
      change("onChargesItemClicked", { activeBillCharges, activeModal: CHECKOUT_MODAL.EDIT_BILL_CHARGES }),

    onShelvedCartSelected: setter("onShelvedCartSelected", "selectedShelvedCartIds"),
    setSelectedShelvedCartIds: setter("setSelectedShelvedCartIds", "selectedShelvedCartIds"),
  };
}
