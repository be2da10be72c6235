import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { createSaleFields } from "./createEmptyCart.ts";

/** The same content as a new sale: nothing of it is paid, and it belongs to no booking. */
export const cloneCart = ({ creditSelections: _, ...cart }: CheckoutCart): CheckoutCart => ({
  ...cart,
  ...createSaleFields(),
  items: cart.items.map(copyLine),
});

/** Only lines and customer: no tax, charges, notes or offers. */
export function cartFromPayment(payment: Payment): CheckoutCart {
  const { items = [], customerId, customerName, customerPhoneNo, customerEmail } = payment;
  return {
    ...createSaleFields(),
    // Records before version 5 call a line's value `total`.
    items: items.map((item) =>
      copyLine({ ...item, totalExcludingTax: item.totalExcludingTax ?? item.total }),
    ),
    ...(customerId && { customer: { customerId, customerName, customerPhoneNo, customerEmail } }),
    commissionPattern: null,
    rewardProgram: null,
    servingMembers: [],
    tax: { type: VALUE_TYPE.Amount, value: 0, percentage: 0 },
    discount: { type: VALUE_TYPE.Amount, value: 0, percentage: 0 },
    displayNote: false,
    displayTermsNConditions: false,
  };
}

const copyLine = (item: PaymentItem): CartItem => ({ ...item, cartItemId: createRandomId() });
