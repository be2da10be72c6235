// What the checkout's store holds.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Business } from "../../../../contracts/records/Business.ts";
import type {
  CartItem,
  CheckoutCart,
  DiscountProgramEntry,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import type { WorkType } from "../../../../contracts/records/ItemCommission.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { PaymentMethodEntry, PosSettings } from "../../../../contracts/records/PosSettings.ts";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import type { RewardProgram } from "../../../../contracts/records/RewardProgram.ts";
import type { NextBill } from "../../../appointments/records/nextBill.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { ACTIVE_CART_ITEM_MAIN_VIEW_TAB } from "../../records/cart/ACTIVE_CART_ITEM_MAIN_VIEW_TAB.ts";
import { createEmptyCart } from "../../records/cart/createEmptyCart.ts";
import { evaluateCart } from "../../records/cart/evaluateCart.ts";
import type { CatalogueLookups } from "../../records/cart/renewCartItem.ts";
import type { MemberLookup } from "../../records/commission/constructFinalMemberIds.ts";
import type { PAYMENT_SUBMISSION_MODE } from "../../records/payment/buildSalePayment.ts";
import type { CHECKOUT_MODAL } from "./CHECKOUT_MODAL.ts";

export interface CheckoutInitProps {
  business: Business;
  branch: Branch;
  currentUser?: Member | null;
  posSettings?: PosSettings | null;
  navigate?: (path: string, options?: { state: object }) => void;
  checkoutCallbacksRef?: { current: CheckoutCallbacks };
}

/** The layout replaces these whenever it is drawn, so the store always reaches the current ones. */
export interface CheckoutCallbacks {
  onPaymentSubmitted?(payment: Payment): void;
  onCashPaymentCompleted?(): void;
  /** False for a member who sees only her own payments, or none. */
  seesAllPayments?: boolean;
}

export const CHECKOUT_SEARCH_CONTEXT = { CATALOGUE: "catalogue" } as const;
export type CHECKOUT_SEARCH_CONTEXT = (typeof CHECKOUT_SEARCH_CONTEXT)[keyof typeof CHECKOUT_SEARCH_CONTEXT];

export type CustomerDetailsView =
  ("main" | "balance" | "credit") | ("past-payments" | "past-booking" | "history" | "redeem-package");

export interface ActiveBillCharge {
  type: "tax" | "discount" | "otherCharges";
  id: string;
  name: string;
}

export interface MenuTag {
  tagId: string;
  label?: string;
}

export interface AppointmentDeeplink {
  bookingId?: string | null;
  /** None for a booking that names none, which counts as the till's own. */
  branchId?: string | null;
  branchName?: string | undefined;
  getMemberById?: MemberLookup;
}

/** What takes the place of the cart once the cashier agrees. */
export interface AwaitedCart {
  load: () => unknown;
  /** Those that have paid for the booking already. */
  sales?: Payment[];
  /** What is still to be sold for it. None if they have paid for all. */
  nextBill?: NextBill | undefined;
}

export interface CheckoutData extends Required<CheckoutInitProps> {
  /** As it was read last. */
  catalogue: CatalogueLookups;
  /** What a fresh cart takes if it has none of its own. */
  defaultCommissionPattern: CommissionPattern | null;
  defaultRewardProgram: RewardProgram | null;

  currentCart: CheckoutCart;
  /** What the cart was continued from, as it was stored then. Other tills may change it meanwhile. */
  savedCopy: CheckoutCart | null;
  isCurrentCartLoading: boolean;
  isCartShelving: boolean;
  isCustomerDetailsLoading: boolean;
  customerReadFailure: Error | null;
  isPaymentDatePicked: boolean;
  /** When the sale got its first line, or lost its last. 0 until then, and for a cart that was saved or sold before. */
  saleBegunAt: number;
  awaitedCart: AwaitedCart | null;

  activeSelectedPaymentMethod: PaymentMethodEntry | null;
  isPaymentSubmitting: PAYMENT_SUBMISSION_MODE | null;
  /** The record that was sent, while nobody knows whether it arrived. */
  unsettledPayment: Payment | null;
  /** Why the last attempt to pay did not work. */
  paymentFailure: string | null;
  customerSignature: string | null;

  activeModal: CHECKOUT_MODAL | null;
  activeCartItem: CartItem | null;
  activeDiscountItem: DiscountProgramEntry | null;
  activeCartItemCommissionWorkType: WorkType;
  activeCartItemMainViewTab: ACTIVE_CART_ITEM_MAIN_VIEW_TAB;
  activeBillCharges: ActiveBillCharge | null;
  isBillChargesCardExpanded: boolean;
  customerDetailsModalView: CustomerDetailsView | null;
  customerDetailsFocusedPackage: CustomerCredit | null;
  redeemablePackageItemsPreferences: "byItem" | "byPackage";
  showInvalidRedeemableItems: boolean;

  selectedMenuTab: CATALOGUE_TYPE;
  selectedMenuTabVariant: "category" | "custom";
  /** The `tabId`. */
  selectedCustomMenuTab: string | null;
  selectedMenuTag: MenuTag | null;
  searchStates: Record<CHECKOUT_SEARCH_CONTEXT, { searchText: string; isSearchBoxExpanded: boolean }>;
  variantModalServiceId: string | null;
  variantModalProductId: string | null;
  selectedShelvedCartIds: string[];
  notifications: ToastItem[];
}

export const createCheckoutData = ({
  business,
  branch,
  currentUser = null,
  posSettings = null,
  navigate = () => {},
  checkoutCallbacksRef = { current: {} },
}: CheckoutInitProps): CheckoutData => ({
  business,
  branch,
  currentUser,
  posSettings,
  navigate,
  checkoutCallbacksRef,
  catalogue: { getServiceById: () => null, getProductById: () => null, getPackageById: () => null },
  defaultCommissionPattern: null,
  defaultRewardProgram: null,
  currentCart: evaluateCart(createEmptyCart({ posSettings, currentUser }), { posSettings }),
  savedCopy: null,
  isCurrentCartLoading: false,
  isCartShelving: false,
  isCustomerDetailsLoading: false,
  customerReadFailure: null,
  isPaymentDatePicked: false,
  saleBegunAt: 0,
  awaitedCart: null,
  activeSelectedPaymentMethod: null,
  isPaymentSubmitting: null,
  unsettledPayment: null,
  paymentFailure: null,
  customerSignature: null,
  activeModal: null,
  activeCartItem: null,
  activeDiscountItem: null,
  activeCartItemCommissionWorkType: "sales",
  activeCartItemMainViewTab: ACTIVE_CART_ITEM_MAIN_VIEW_TAB.REDEEMABLE_CREDITS,
  activeBillCharges: null,
  isBillChargesCardExpanded: false,
  customerDetailsModalView: null,
  customerDetailsFocusedPackage: null,
  redeemablePackageItemsPreferences: "byItem",
  showInvalidRedeemableItems: true,
  selectedMenuTab: CATALOGUE_TYPE.SERVICE,
  selectedMenuTabVariant: "category",
  selectedCustomMenuTab: null,
  selectedMenuTag: null,
  searchStates: { catalogue: { searchText: "", isSearchBoxExpanded: false } },
  variantModalServiceId: null,
  variantModalProductId: null,
  selectedShelvedCartIds: [],
  notifications: [],
});

/** The cart is on its way to the services, or may have arrived there. It must not be replaced. */
export const isCartBusy = (state: CheckoutData): boolean =>
  state.isPaymentSubmitting !== null || state.unsettledPayment !== null || state.isCartShelving;

/** What an offer adds free of charge by itself begins no sale. */
export const hasChosenItems = ({ items }: CheckoutCart): boolean =>
  items.some((item) => !item.isAutoAddedComplimentaryItem);

/** All that was rung up has been taken off again. What was typed for it must not hold for the next customer. */
export const isSaleGivenUp = ({ currentCart, savedCopy, saleBegunAt }: CheckoutData): boolean =>
  !hasChosenItems(currentCart) && (savedCopy !== null || saleBegunAt > 0);

/** In seconds. */
const BEGINNING = 10;

/** A till may have stood in view since yesterday. What is read when a sale begins holds for that sale already. */
export const isSaleBeginning = ({ currentCart, saleBegunAt }: CheckoutData): boolean =>
  !hasChosenItems(currentCart) || nowInSeconds() - saleBegunAt < BEGINNING;

/** Its lines would be lost with the cart. A recorded sale is safe. */
export const holdsOpenSale = ({ currentCart }: CheckoutData): boolean =>
  currentCart.items.length > 0 && currentCart.submittedPayment === null;

/** The cart cannot be changed, saved or paid. */
export const isCartLocked = (state: CheckoutData): boolean =>
  isCartBusy(state) || state.currentCart.submittedPayment !== null;
