// Lines, discounts and vouchers. The editor works on a copy of its line, which reaches the cart only when saved.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type {
  CartItem,
  CheckoutCart,
  DiscountProgramEntry,
} from "../../../../contracts/records/CheckoutCart.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { buildCartItem, getBuiltPurpose } from "../../records/cart/buildCartItem.ts";
import type { MenuItemInput } from "../../records/cart/MenuItemInput.ts";
import { recomputeCartItem } from "../../records/cart/recomputeCartItem.ts";
import { getTotalBillValue } from "../../records/commission/getItemValueForCommission.ts";
import { editMemberShare } from "../../records/commission/splitCommission.ts";
import { CHECKOUT_MODAL } from "./CHECKOUT_MODAL.ts";
import type { CheckoutTools } from "./createCheckoutTools.ts";

const EDITOR_CLOSED = { activeCartItem: null, activeModal: null };

export function createLineActions({ get, change, editCart }: CheckoutTools) {
  return {
    onMenuItemClicked: (input: MenuItemInput) =>
      editCart("onMenuItemClicked", (cart) => {
        if (!isOffer(input)) return { ...cart, items: [...cart.items, buildLine(cart, input)] };
        const entry = buildEntry(input);
        return entry ? { ...cart, discountPrograms: [...(cart.discountPrograms ?? []), entry] } : cart;
      }),
    onMenuItemEditActionClicked: (input: MenuItemInput) =>
      input.classification === CATALOGUE_TYPE.DISCOUNT
        ? change("onMenuItemEditActionClicked/discountItem", {
            activeModal: CHECKOUT_MODAL.ADD_DISCOUNT_ITEM,
            activeDiscountItem: buildEntry(input),
          })
        : change("onMenuItemEditActionClicked/cartItem", ({ currentCart }) => ({
            activeModal: CHECKOUT_MODAL.ADD_CART_ITEM,
            activeCartItem: buildLine(currentCart, input),
          })),
    onCartItemClicked: (index: number) =>
      change("onCurrentCartItemClicked", ({ currentCart }) => {
        const activeCartItem = currentCart.items[index];
        return activeCartItem ? { activeModal: CHECKOUT_MODAL.EDIT_CART_ITEM, activeCartItem } : {};
      }),
    onCartItemRemoved: (index: number) =>
      editCart("onCurrentCartItemRemoved", (cart) => ({
        ...cart,
        items: cart.items.filter((_, place) => place !== index),
      })),
    onDiscountItemClicked: (entryId: string) =>
      change("onDiscountItemClicked", ({ currentCart }) => {
        const activeDiscountItem = currentCart.discountPrograms?.find(
          ({ cartItemId }) => cartItemId === entryId,
        );
        return activeDiscountItem
          ? { activeModal: CHECKOUT_MODAL.EDIT_DISCOUNT_ITEM, activeDiscountItem }
          : {};
      }),
    onDiscountItemRemoved: (entryId: string) =>
      editCart("onDiscountItemRemoved", (cart) => ({
        ...cart,
        discountPrograms: cart.discountPrograms?.filter(({ cartItemId }) => cartItemId !== entryId),
      })),

    /** A line whose `purposeId` is taken away gets back the one that it was built with. */
    onActiveCartItemUpdated: (fields: Partial<CartItem>) =>
      change("handleOnActiveCartItemUpdated", ({ activeCartItem, currentCart }) => {
        if (!activeCartItem) return {};
        const edited = { ...activeCartItem, ...fields };
        const item = { ...edited, purposeId: edited.purposeId ?? getBuiltPurpose(edited) };
        return {
          activeCartItem: recomputeCartItem(item, currentCart.commissionPattern, currentCart.rewardProgram),
        };
      }),
    onActiveCartItemSaveToCart(): void {
      const { activeCartItem: saved, activeModal } = get();
      if (!saved) return;
      const replace = (item: CartItem) => (item.cartItemId === saved.cartItemId ? saved : item);
      editCart(
        "pos/onactiveCartItemAddedToCart",
        (cart) => ({
          ...cart,
          items:
            activeModal === CHECKOUT_MODAL.EDIT_CART_ITEM ? cart.items.map(replace) : [...cart.items, saved],
        }),
        EDITOR_CLOSED,
      );
    },
    onActiveCartItemRemoved(): void {
      const removedId = get().activeCartItem?.cartItemId;
      editCart(
        "pos/onActiveCartItemRemoved",
        (cart) => ({ ...cart, items: cart.items.filter(({ cartItemId }) => cartItemId !== removedId) }),
        EDITOR_CLOSED,
      );
    },

    /** Without a typed share, the member is taken in or out. */
    onActiveCartItemMemberShareChanged: (memberId: string, typed?: number) =>
      change("onActiveCartItemMemberShareChanged", (state) => {
        const { activeCartItem, activeCartItemCommissionWorkType: workType, currentCart } = state;
        if (!activeCartItem) return {};
        const { commissionPattern, evaluatedCart, items } = currentCart;
        return {
          activeCartItem: editMemberShare({
            item: activeCartItem,
            workType,
            memberId,
            typed,
            commissionPattern,
            billWideDiscounts: evaluatedCart.billWideDiscounts,
            totalBillValue: getTotalBillValue(items, commissionPattern),
          }),
        };
      }),
  };
}

const isOffer = ({ classification, option }: MenuItemInput): boolean =>
  classification === CATALOGUE_TYPE.DISCOUNT ||
  (classification === CATALOGUE_TYPE.VOUCHER && Boolean(option?.voucherRedeem));

function buildEntry({
  discount,
  redeemableVoucherItem: voucher,
}: MenuItemInput): DiscountProgramEntry | null {
  const entry = { valid: true, cartItemId: createRandomId() };
  if (discount) return { ...entry, type: "discount", discount };
  if (!voucher?.voucher) return null;
  return { ...entry, type: "voucher", voucher, customerVoucherId: voucher.customerVoucherId };
}

const buildLine = (
  { commissionPattern, rewardProgram, servingMembers }: CheckoutCart,
  input: MenuItemInput,
) =>
  buildCartItem({
    input: { ...input, option: { ...input.option, commissionPattern, rewardProgram } },
    members: servingMembers,
  });
