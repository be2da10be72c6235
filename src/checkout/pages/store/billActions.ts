// What belongs to the sale as a whole: customer, staff, pattern, programme, notes, tax, discount and charges.
import type { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CartItem, CheckoutCart, ServingMember } from "../../../../contracts/records/CheckoutCart.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import type { RewardProgram } from "../../../../contracts/records/RewardProgram.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { applyPosSettingsToCart, createBillFields } from "../../records/cart/createEmptyCart.ts";
import { type CatalogueLookups, renewCartItem, renewDiscounts } from "../../records/cart/renewCartItem.ts";
import type { MemberLookup } from "../../records/commission/constructFinalMemberIds.ts";
import { applyRewardProgram } from "../../records/commission/rewardPoints.ts";
import { changePattern, dropFormerEarners } from "../../records/commission/splitCommission.ts";
import { dropStoredValue } from "../../records/payment/storedValueUse.ts";
import { CHECKOUT_MODAL } from "./CHECKOUT_MODAL.ts";
import {
  type ActiveBillCharge,
  type CheckoutData,
  hasChosenItems,
  isCartLocked,
  isSaleBeginning,
  isSaleGivenUp,
} from "./CheckoutData.ts";
import type { CheckoutTools } from "./createCheckoutTools.ts";

export interface BillChargeForm extends Pick<ActiveBillCharge, "type"> {
  id?: string;
  valueType: VALUE_TYPE;
  percentage?: number;
  amount?: number;
}

export function createBillActions(tools: CheckoutTools) {
  const { get, change, editCart, getCustomerDetails } = tools;
  const setFields = (label: string, fields: Partial<CheckoutCart>) =>
    editCart(label, (cart) => ({ ...cart, ...fields }));

  function setCustomer(label: string, customer: Customer | undefined): void {
    const state = get();
    if (isCartLocked(state)) return;
    const { currentCart, posSettings } = state;
    const { customer: former } = currentCart;
    const isSame = customer?.customerId === former?.customerId;
    const cart = isSame ? currentCart : dropStoredValue(currentCart);
    // What was typed, paid or saved for whoever was served before would otherwise hold for the next customer.
    const isNewSale = !isSame && (former ? !hasChosenItems(cart) : isSaleGivenUp(state));
    editCart(
      label,
      () => ({
        ...cart,
        ...(isNewSale && { ...createBillFields(posSettings), cartId: createRandomId(), payments: [] }),
        customer,
      }),
      {
        activeModal: null,
        ...(isNewSale && { savedCopy: null, isPaymentDatePicked: false, saleBegunAt: 0 }),
      },
    );
    void getCustomerDetails();
  }

  /** Also the line in the editor, which would otherwise bring the old rules and prices back. */
  function editLines(
    label: string,
    edit: (line: CartItem, cart: CheckoutCart) => CartItem,
    fields: Partial<CheckoutCart>,
  ): void {
    const { activeCartItem: edited, currentCart } = get();
    editCart(label, (cart) => ({ ...cart, ...fields, items: cart.items.map((item) => edit(item, cart)) }), {
      activeCartItem: edited && edit(edited, currentCart),
    });
  }

  const setCommissionPattern = (
    label: string,
    commissionPattern: CommissionPattern | null,
    isCommissionPatternChosen: boolean,
  ) =>
    editLines(label, (line, cart) => changePattern(line, cart.commissionPattern, commissionPattern), {
      commissionPattern,
      isCommissionPatternChosen,
    });

  const setRewardProgram = (label: string, rewardProgram: RewardProgram | null) =>
    editLines(label, (line) => applyRewardProgram(line, rewardProgram), { rewardProgram });

  /** The next carts start with the same choice. */
  function toggleOnReceipt(
    label: string,
    field: "displayNote" | "displayTermsNConditions",
    setting: "showNote" | "showTermsAndConditions",
  ): void {
    const { currentCart, posSettings } = get();
    const isShown = !currentCart[field];
    editCart(label, (cart) => ({ ...cart, [field]: isShown }), {
      posSettings: posSettings && { ...posSettings, [setting]: isShown },
    });
  }

  return {
    getCustomerDetails,
    onCustomerSelected: (customer: Customer) => setCustomer("onCustomerSelected", customer),
    onCustomerDeselected: () => setCustomer("onCustomerDeselected", undefined),
    onCommissionPatternSelected: (commissionPattern: CommissionPattern | null) =>
      setCommissionPattern("onCommissionPatternSelected", commissionPattern, true),
    /** Its rules were edited, or the default takes its place. */
    onCommissionPatternReplaced(pattern: CommissionPattern | null): void {
      const { commissionPattern: held, isCommissionPatternChosen = false } = get().currentCart;
      const isSame = held?.patternId === pattern?.patternId;
      setCommissionPattern("onCommissionPatternReplaced", pattern, isSame && isCommissionPatternChosen);
    },
    /** Who earns by a cart may have been deleted since it was saved, copied or left open. */
    onEarnersDeleted: (getMemberById: MemberLookup) =>
      editLines(
        "onEarnersDeleted",
        (line, cart) => dropFormerEarners(line, cart.commissionPattern, getMemberById),
        {},
      ),
    onRewardProgramSelected: (program: RewardProgram | null) =>
      setRewardProgram("onRewardProgramSelected", program),
    /** Takes a member in or out; null takes out everybody. */
    onServiceMemberSelected(member: ServingMember | null): void {
      const { servingMembers: serving = [] } = get().currentCart;
      const others = serving.filter(({ userId }) => member && userId !== member.userId);
      const isNew = member && others.length === serving.length;
      setFields("onServiceMemberSelected", { servingMembers: isNew ? [...others, member] : others });
    },
    onNoteUpdated: (note: string) => setFields("onNoteUpdated", { note }),
    onPrivateNoteUpdated: (privateNote: string) => setFields("onPrivateNoteUpdated", { privateNote }),
    onTermsNConditionsUpdated: (termsNConditions: string) =>
      setFields("onTermsNConditionsUpdated", { termsNConditions }),
    onDisplayNoteToggled: () => toggleOnReceipt("onDisplayNoteToggled", "displayNote", "showNote"),
    onDisplayTermsNConditionsToggled: () =>
      toggleOnReceipt(
        "onDisplayTermsNConditionsToggled",
        "displayTermsNConditions",
        "showTermsAndConditions",
      ),
    onBillChargesItemEdit: (form: BillChargeForm) =>
      editCart("handleBillChargesItemEdit", (cart) => editBillCharge(cart, form)),

    onPosSettingsUpdated(posSettings: PosSettings): void {
      change("onPosSettingsUpdated", { posSettings });
      const isBeginning = isSaleBeginning(get());
      editCart("onPosSettingsUpdated/cart", (cart) => applyPosSettingsToCart(cart, posSettings, isBeginning));
    },
    /** A pattern that was chosen stays, and so does the one of a sale that is under way. */
    onDefaultCommissionPatternUpdated(pattern: CommissionPattern | null): void {
      const { defaultCommissionPattern: former, currentCart: cart } = get();
      change("onDefaultCommissionPatternUpdated", { defaultCommissionPattern: pattern });
      const isUnread = !former && !cart.commissionPattern;
      if (cart.isCommissionPatternChosen || !(isUnread || isSaleBeginning(get()))) return;
      setCommissionPattern("onDefaultCommissionPatternUpdated/cart", pattern, false);
    },
    /** The prices on the tiles hold from the next sale on. */
    onCatalogueUpdated(catalogue: CatalogueLookups): void {
      change("onCatalogueUpdated", { catalogue });
      if (isSaleBeginning(get())) {
        editLines("onCatalogueUpdated/cart", (line, cart) => renewCartItem(line, cart, catalogue), {
          discountPrograms: renewDiscounts(get().currentCart.discountPrograms, catalogue),
        });
      }
      change("onCatalogueUpdated/discountDialog", (state) => renewDiscountDialog(state, catalogue));
    },
    /** She may have been given something in another tab, or have paid a deposit. Nobody waits for the answer. */
    onTillShownAgain(): void {
      if (isCartLocked(get())) return;
      void tools.renewCustomer();
      void tools.renewVisit(false);
    },
    /** The date that nobody picked goes with it. */
    onDayBegun: () => editCart("onDayBegun", (cart) => cart),
    onRewardProgramSettingsUpdated(program: RewardProgram | null): void {
      change("onRewardProgramSettingsUpdated", { defaultRewardProgram: program });
      setRewardProgram("onRewardProgramSettingsUpdated/cart", program);
    },
  };
}

/** It shows a discount as it would be added now, or as the cart holds it, and closes when there is none any more. */
function renewDiscountDialog(state: CheckoutData, catalogue: CatalogueLookups): Partial<CheckoutData> {
  const { activeModal, activeDiscountItem: shown, currentCart } = state;
  const isNew = activeModal === CHECKOUT_MODAL.ADD_DISCOUNT_ITEM;
  if (!shown || !(isNew || activeModal === CHECKOUT_MODAL.EDIT_DISCOUNT_ITEM)) return {};
  const entries = isNew ? renewDiscounts([shown], catalogue) : currentCart.discountPrograms;
  const entry = entries?.find(({ cartItemId }) => cartItemId === shown.cartItemId);
  return entry ? { activeDiscountItem: entry } : { activeDiscountItem: null, activeModal: null };
}

/** A figure that the form leaves empty keeps its value. */
function editBillCharge(cart: CheckoutCart, form: BillChargeForm): CheckoutCart {
  const { type, id = "", valueType, percentage, amount } = form;
  const typedOr = (typed: number | undefined, old = 0) =>
    typed !== undefined && Number.isFinite(typed) ? typed : old;
  if (type !== "otherCharges") {
    const old = cart[type];
    const figures = { percentage: typedOr(percentage, old.percentage), value: typedOr(amount, old.value) };
    return { ...cart, [type]: { type: valueType, ...figures } };
  }
  const old = cart.otherCharges?.[id];
  if (!old) return cart;
  const figures = {
    chargeRate: typedOr(percentage, old.chargeRate),
    chargeAmount: typedOr(amount, old.chargeAmount),
  };
  return {
    ...cart,
    otherCharges: { ...cart.otherCharges, [id]: { ...old, chargeType: valueType, ...figures } },
  };
}
