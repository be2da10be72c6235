/*
 * Holds what the demo business offers and pays out: discounts, a seasonal voucher, a points
 * program and a shared commission pattern. Discounts and the voucher start from the same defaults,
 * and small helpers add the value, the tag or the item that an offer needs. Service names and tags
 * are read from the service catalogue, so they follow it. The voucher is the one part that needs
 * the current time, which is why it is a function and the rest are constants.
 */
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import type { RewardProgram } from "../../../contracts/records/RewardProgram.ts";
import type { Discount, Offer, OfferItem, OfferTag, Voucher } from "../../../contracts/records/Voucher.ts";
import { DEMO_BUSINESS_ID, GURNEY } from "./DEMO_BUSINESS.ts";
import { DEMO_SERVICES, WORK } from "./DEMO_SERVICES.ts";

/**
 * Has to be spread first in an offer, since later fields override it: colour-week, for one,
 * replaces the type. The const assertion keeps the strings as literal types, which the unions of
 * the records require.
 */
const OFFER = {
  businessId: DEMO_BUSINESS_ID,
  status: "active",
  type: "whole-bill-discount",
  discountConditionType: "none",
  discountOfferValueType: "percentage",
} as const satisfies Partial<Offer>;

/**
 * Leaves the value type alone, because the default is already a percentage.
 */
const percent = (discountOfferPercentage: number) => ({ discountOfferPercentage });
/**
 * Also switches the value type, so it must come after the defaults. Spread before them, the 30
 * ringgit of spend-300 would be labelled a percentage.
 */
const amount = (discountOfferAmount: number) => ({
  discountOfferValueType: "amount" as const,
  discountOfferAmount,
});
/**
 * The short form of a tag, for the fields that say which work an offer depends on or applies to.
 */
const tag = (work: keyof typeof WORK): OfferTag => ({ tagId: WORK[work].tagId, tagName: WORK[work].label });
/**
 * Labels the offer itself, with the full tag and its id side by side. It neither limits nor
 * triggers the discount: the hair spa offer is tagged hair while its condition is colour.
 */
const tagged = (work: keyof typeof WORK) => ({ tags: [WORK[work]], tagIds: [WORK[work].tagId] });

/**
 * Looks the name up by id. An unknown id does not throw here; the item just has no name.
 */
function service(itemId: string): OfferItem {
  const itemName = DEMO_SERVICES.find(({ serviceId }) => serviceId === itemId)?.name;
  return { itemId, itemName, catalogueType: "Service" };
}

/**
 * Between them the entries cover different types and conditions, one inactive offer and one bound
 * to a single branch. They are built while the module loads, so the arrow helpers have to stand
 * above them.
 */
export const DEMO_DISCOUNTS: Discount[] = [
  {
    ...OFFER,
    discountId: "first-visit",
    name: "First visit: 10% off",
    reference: "FIRST10",
    description: "For everybody who is with us for the first time",
    ...percent(10),
    colorCode: "#E6E6FA",
  },
  {
    ...OFFER,
    discountId: "spend-300",
    name: "RM 30 off from RM 300",
    reference: "SPEND300",
    description: "On a bill of RM 300 or more",
    discountConditionType: "total-price",
    discountConditionTotalPrice: 300,
    ...amount(30),
    colorCode: "#98FB98",
  },
  {
    ...OFFER,
    discountId: "colour-week",
    name: "Colour week: 15% off",
    reference: "COLOUR15",
    description: "On all colouring",
    type: "category-discount",
    discountOfferTag: tag("colour"),
    ...percent(15),
    ...tagged("colour"),
    colorCode: "#FFDAB9",
  },
  {
    ...OFFER,
    discountId: "spa-with-colour",
    name: "Hair spa at half price",
    reference: "SPA50",
    description: "Together with any colouring",
    type: "item-discount",
    discountConditionType: "tag",
    discountConditionTag: tag("colour"),
    discountConditionItemQuantity: 1,
    discountOfferItem: service("hair-8"),
    ...percent(50),
    ...tagged("hair"),
  },
  {
    ...OFFER,
    discountId: "facial-gift",
    name: "Free manicure with a facial",
    reference: "GIFT",
    description: `One for each ${service("face-3").itemName?.toLowerCase()}`,
    type: "complimentary-item",
    discountConditionType: "item",
    discountConditionItem: service("face-3"),
    discountConditionItemQuantity: 1,
    discountOfferItem: service("nails-1"),
    discountOfferQuantity: 1,
    ...tagged("face"),
  },
  {
    ...OFFER,
    discountId: "three-or-more",
    name: "Three treatments: 12% off",
    reference: "THREE",
    description: "From three items on one bill",
    discountConditionType: "quantity",
    discountConditionItemQuantity: 3,
    ...percent(12),
  },
  {
    ...OFFER,
    discountId: "hotel-guests",
    name: "Hotel guests",
    reference: "HOTEL",
    description: "Paid by the hotel next door",
    type: "third-party",
    discountOfferThirdPartyNote: "Note the room number on the bill",
  },
  {
    ...OFFER,
    discountId: "pamper-day",
    name: "Pamper day",
    reference: "PAMPER",
    description: "Hair, face and nails in one visit",
    type: "bundle",
  },
  {
    ...OFFER,
    discountId: "penang-opening",
    name: "Penang anniversary: RM 20 off",
    reference: "PENANG20",
    ...amount(20),
    availBranches: [GURNEY],
  },
  {
    ...OFFER,
    discountId: "last-raya",
    status: "inactive",
    name: "Raya: 20% off",
    reference: "RAYA20",
    description: "The two weeks before Hari Raya",
    ...percent(20),
  },
];

/**
 * Times here are in seconds.
 */
const DAY = 86_400;
/** Of Kuala Lumpur. */
const UTC_OFFSET = 8 * 3600;

/** Valid from two weeks ago for three months. */
export function describeSeasonVoucher(now: number): Voucher {
  // Goes back to the last midnight in local time. For now = 100000, adding 28800 gives 128800,
  // whose remainder by 86400 is 42400; today is then 57600, and that plus the offset is exactly
  // one day. Without the offset the voucher would start at eight in the morning. From day -14 to
  // day +76 makes 90 days.
  const today = now - ((now + UTC_OFFSET) % DAY);
  return {
    ...OFFER,
    voucherId: "massage-season",
    name: "Massage season: 25% off",
    reference: "RELAX25",
    description: "On all massages",
    type: "category-discount",
    discountOfferTag: tag("body"),
    ...percent(25),
    ...tagged("body"),
    hasExpiryDate: true,
    validity: { type: "exact-date", fixedStart: today - 14 * DAY, fixedEnd: today + 76 * DAY },
  };
}

/**
 * Twenty points make one ringgit, as the description says, so the two have to change together. The
 * hair spa for 1500 points equals RM 75 at that rate, against a list price of 118. Its points are
 * written as a number and again as text, and both must agree.
 */
export const DEMO_REWARD_PROGRAM: RewardProgram = {
  programId: "melati-points",
  businessId: DEMO_BUSINESS_ID,
  status: "active",
  name: "Melati points",
  description: "Points on services and products. Twenty of them are worth a ringgit.",
  conditions: {
    collection: [
      {
        id: "services",
        itemType: "Service",
        itemIds: ["ALL"],
        pointsOnPurchaseType: "PERCENTAGE",
        pointsOnPurchase: 100,
      },
      {
        id: "products",
        itemType: "Product",
        itemIds: ["ALL"],
        pointsOnPurchaseType: "ABSOLUTE",
        pointsOnPurchase: 20,
      },
    ],
    redemption: [
      {
        id: "hair-spa",
        itemType: "Service",
        itemIds: ["hair-8"],
        redemptionPoints: 1500,
        redemptionPointsStr: "1500",
      },
    ],
  },
  redeemableAsCashDiscount: true,
  pointToCashRate: 20,
};

/** Beside the standard one, which pays each member by a rate of their own. */
export const SHARED_PATTERN: CommissionPattern = {
  patternId: "shared",
  businessId: DEMO_BUSINESS_ID,
  status: "active",
  name: "Shared commission",
  reference: "TEAM",
  description: "12% of a service and RM 25 for a package, shared by all who took part",
  version: 1,
  itemDiscountIncludedInComm: true,
  conditions: [
    {
      id: "services",
      conditionId: "services",
      workType: "services",
      itemType: "Service",
      itemIds: ["ALL"],
      memberIds: [],
      commsType: "percentage",
      commsValue: 12,
      includesRedemption: true,
    },
    {
      id: "packages",
      conditionId: "packages",
      workType: "sales",
      itemType: "Package",
      itemIds: ["ALL"],
      memberIds: [],
      commsType: "amount",
      commsValue: 25,
      includesRedemption: false,
    },
  ],
};
