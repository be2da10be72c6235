import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type {
  CheckoutCart,
  EvaluatedCart,
  SaleDefaults,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import type { RewardProgram } from "../../../../contracts/records/RewardProgram.ts";
import { joinAsOneValue, joinEdit } from "../../../core/services/recordChanges.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";

/** Shared by all carts that are not evaluated yet: nothing changes a cart in place. */
export const ZERO_EVALUATED_CART: EvaluatedCart = {
  totalNetAmount: 0,
  totalDiscountAmount: 0,
  totalTaxAmount: 0,
  totalChargeAmount: 0,
  totalExcludingTax: 0,
  totalIncludingTax: 0,
  totalPayableAmount: 0,
  billWideDiscounts: [],
};

interface NewCart {
  posSettings?: PosSettings | null;
  currentUser?: Member | null;
  /** With it, the current user serves if she is on this branch's service team. */
  branch?: Pick<Branch, "branchId"> | null;
  rewardProgram?: RewardProgram | null;
  commissionPattern?: CommissionPattern | null;
}

export function createEmptyCart(given: NewCart): CheckoutCart {
  const { posSettings, currentUser, branch } = given;
  const isServing = currentUser?.branches?.some(
    ({ branchId, serviceTeam }) => serviceTeam && branchId === branch?.branchId,
  );
  return {
    ...createSaleFields(),
    ...createBillFields(posSettings),
    items: [],
    rewardProgram: given.rewardProgram ?? null,
    commissionPattern: given.commissionPattern ?? null,
    ...(currentUser && isServing && { servingMembers: [currentUser] }),
  };
}

/** What every new sale starts with, also one that is a copy of another. */
export const createSaleFields = () => ({
  cartId: createRandomId(),
  checkoutDate: nowInSeconds(),
  payments: [],
  evaluatedCart: ZERO_EVALUATED_CART,
  linkedBooking: null,
  paymentsFromLinkedBooking: null,
  selectedOffsettingBookingPayments: null,
  submittedPayment: null,
});

/** What can be typed or chosen for the bill as a whole, as a new sale has it. */
export function createBillFields(settings: PosSettings | null | undefined) {
  const defaults = readSaleDefaults(settings);
  return {
    ...defaults,
    settingsApplied: defaults,
    discount: { type: VALUE_TYPE.Percentage, percentage: 0 },
    discountPrograms: undefined,
    privateNote: "",
  };
}

/** Until the settings have been read, a sale has no charges, not even none. */
const readSaleDefaults = (settings: PosSettings | null | undefined): SaleDefaults => ({
  tax: { type: VALUE_TYPE.Percentage, percentage: settings?.defaultTaxRate },
  otherCharges: settings ? (buildPosChargeLines(settings) ?? {}) : undefined,
  note: settings?.defaultNotes,
  termsNConditions: settings?.defaultTermsAndConditions,
  displayNote: settings?.showNote ?? false,
  displayTermsNConditions: settings?.showTermsAndConditions ?? false,
});

/** Settings fill a sale once: when it begins, or when they are first read. What was changed by hand stays. */
export function applyPosSettingsToCart(
  cart: CheckoutCart,
  settings: PosSettings,
  isBeginning = cart.items.length === 0,
): CheckoutCart {
  if (!isBeginning && cart.otherCharges) return cart;
  const defaults = readSaleDefaults(settings);
  // Older saved carts do not say what was changed by hand. Theirs holds until their last line goes.
  const before = cart.settingsApplied ?? (isBeginning ? cart : readSaleDefaults(null));
  const keepEdits = joinEdit<SaleDefaults>(before, cart, { otherCharges: joinAsOneValue });
  return { ...cart, ...defaults, ...keepEdits(defaults), settingsApplied: defaults };
}

export function buildPosChargeLines(settings: PosSettings | null | undefined): CheckoutCart["otherCharges"] {
  if (!settings?.additionalCharges) return undefined;
  return Object.fromEntries(
    settings.additionalCharges.map((charge) => {
      const id = charge.id || createRandomId();
      const {
        valueType: chargeType,
        name: chargeName,
        percentage: chargeRate,
        amount: chargeAmount,
      } = charge;
      return [id, { id, chargeProgramId: id, chargeType, chargeName, chargeRate, chargeAmount, quantity: 1 }];
    }),
  );
}
