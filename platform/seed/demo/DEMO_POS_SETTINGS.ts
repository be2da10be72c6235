/*
 * Sets up the till of the demo business: the tax rate, the ways to pay, and the tabs of tiles that
 * staff tap. The tiles point at services, packages and products by id alone, so they depend on the
 * numbering in those catalogues.
 */
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { PAYMENT_METHOD } from "../../../contracts/payments.ts";
import type { MenuLayoutItem, PosSettings } from "../../../contracts/records/PosSettings.ts";
import { DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";

const { SERVICE, PRODUCT, PACKAGE } = CATALOGUE_TYPE;
const { CASH, CARD, E_WALLET } = PAYMENT_METHOD;

/**
 * Keeps the ids in the order given; all tiles of one call share one type, so a mixed tab spreads
 * several calls.
 */
const tiles = (type: CATALOGUE_TYPE, ...ids: string[]): MenuLayoutItem[] => ids.map((id) => ({ id, type }));

/**
 * Nothing checks the ids in the layout against the catalogue, so reordering services or products
 * makes a tile show something else. Being checked with satisfies, the object keeps its own narrow
 * type.
 */
export const DEMO_POS_SETTINGS = {
  businessId: DEMO_BUSINESS_ID,
  settingId: "POS",
  defaultTaxRate: 8,
  thankYouMessage: "Terima kasih! We look forward to seeing you again.",
  customPaymentMethods: [
    { referenceId: CASH, name: CASH, iconName: "cash", type: "system" },
    { referenceId: CARD, name: CARD, iconName: "card", type: "system" },
    { referenceId: E_WALLET, name: E_WALLET, iconName: "eWallet", type: "system" },
    {
      referenceId: "MALL_VOUCHER",
      name: "Mall voucher",
      iconName: "voucher",
      type: "custom",
      disabled: false,
    },
  ],
  layout: {
    tabs: [
      {
        tabId: "favourites",
        title: "Favourites",
        items: [
          ...tiles(SERVICE, "hair-1", "hair-2", "hair-4", "colour-2", "nails-2", "face-3", "body-3"),
          ...tiles(PACKAGE, "hair-spa-10", "credit-500"),
        ],
      },
      {
        tabId: "counter",
        title: "At the counter",
        items: tiles(PRODUCT, "product-1", "product-2", "product-3", "product-8", "product-9"),
      },
    ],
  },
} satisfies PosSettings;
