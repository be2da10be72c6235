import i18next from "i18next";
import { describe, expect, test } from "vitest";
import type { CartItem, CheckoutCart } from "../../../contracts/records/CheckoutCart.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import type { Discount, Voucher } from "../../../contracts/records/Voucher.ts";
import app from "../../../public/locales/en/app.json" with { type: "json" };
import { createEmptyCart } from "./cart/createEmptyCart.ts";
import { countInCart, listCartLines, listLineMemberIds } from "./cartListing.ts";
import {
  computeTileGeometry,
  filterMenuItems,
  listMenuTags,
  resolveCustomTab,
  sortMenuItemsByName,
  toMenuEntry,
} from "./menuEntries.ts";
import { describeCartLinePrice, describeDiscountOffer } from "./offerTexts.ts";
import { getServicePriceLabel, getVariantPriceLabel } from "./priceLabels.ts";

await i18next.init({ lng: "en", resources: { en: { app } }, defaultNS: "app" });

const service = (serviceId: string, fields: Partial<Service> = {}): Service => ({
  serviceId,
  name: serviceId,
  ...fields,
});
const priced = (amount: number) => ({ id: String(amount), price: { amount } });
const discount = (discountId: string, fields: Partial<Discount> = {}): Discount => ({
  discountId,
  name: discountId,
  type: "complimentary-item",
  ...fields,
});

describe("the tiles", () => {
  test.each([
    [600, 4, 140],
    [700, 4, 160],
    [300, 1, 160],
    [120, 1, 104],
    [Number.NaN, 1, 140],
  ])("a width of %d holds %d tiles of %d px", (width, tilesPerRow, tileWidth) => {
    expect(computeTileGeometry(width)).toEqual({ tilesPerRow, tileWidth, rowHeight: 168 });
  });

  test("are active, named, and narrowed by search and tag, in an order that ignores case and accents", () => {
    const hair = { tagId: "hair", label: "Hair" };
    const records = [
      service("perm", { tags: ["hair"], tagsFull: [hair] }),
      service("Épilation", { tags: ["body"], tagsFull: [{ tagId: "body", label: "body" }, hair] }),
      service("Facial"),
      service("Old perm", { status: "inactive", tags: ["hair"] }),
      service("nameless", { name: undefined }),
    ];
    const entries = sortMenuItemsByName([
      ...records.map((record) => toMenuEntry("Service", record)),
      toMenuEntry("Discount", discount("Deal", { tags: [hair] })),
    ]);
    const find = (searchText: string, tagId?: string) =>
      filterMenuItems(entries, { searchText, tagId }).map(({ id }) => id);
    expect(find("")).toEqual(["Deal", "Épilation", "Facial", "perm"]);
    expect(find("PERM ")).toEqual(["perm"]);
    expect(find("", "hair")).toEqual(["Deal", "perm"]);
    expect(listMenuTags(records).map(({ tagId }) => tagId)).toEqual(["body", "hair"]);
  });

  test("of a custom tab keep the merchant's order, without what is gone or cannot be sold", () => {
    const items = [
      { type: "Service", id: "b" },
      { type: "Service", id: "deleted" },
      { type: "Topup", id: "Topup" },
      { type: "Service", id: "a" },
    ] as const;
    const entries = resolveCustomTab({ tabId: "tab", items: [...items] }, (_, id) =>
      id === "deleted" ? null : service(id),
    );
    expect(entries.map(({ id }) => id)).toEqual(["b", "a"]);
  });

  test.each<[Partial<Service>, string]>([
    [{ price: { amount: 50 }, discount: 10, discountValue: 2 }, "RM 50.00 43.00"],
    [{ price: { amount: 50 }, discount: 0, discountValue: 5 }, "RM 50.00 45.00"],
    [{ priceStrategy: "varied", variants: [priced(80), priced(60)], discount: 10 }, "From RM 60.00"],
    [{ priceStrategy: "varied" }, "Price varies"],
    [{ priceStrategy: "custom" }, "Custom pricing"],
    [{ priceStrategy: "free", price: { amount: 9 } }, "Free"],
  ])("price %j as %s", (fields, text) => {
    expect(Object.values(getServicePriceLabel(service("cut", fields), "myr")).join(" ")).toBe(text);
  });

  test("give a variant the discount of its item", () => {
    expect(getVariantPriceLabel({ discount: 20 }, priced(30), "myr")).toEqual({
      defaultPriceString: "RM 30.00",
      newPriceString: "24.00",
    });
  });
});

describe("the cart", () => {
  const line = (cartItemId: string, id: string, fields: Partial<CartItem> = {}): CartItem => ({
    cartItemId,
    id,
    ...fields,
  });
  const entry = (offer: Discount) =>
    ({ type: "discount", cartItemId: "e", valid: true, discount: offer }) as const;

  test("is counted by units, variants and entries, and kinds with one id stay apart", () => {
    const cut = service("1");
    const cart: CheckoutCart = {
      ...createEmptyCart({}),
      items: [
        line("a", "1", { service: cut, quantity: 2, variantId: "long" }),
        line("b", "1", { service: cut, quantity: 3, variantId: "short" }),
        line("c", "1", { product: { productId: "1" }, quantity: 1 }),
      ],
      discountPrograms: [entry(discount("1")), entry(discount("1"))],
    };
    expect([
      countInCart(cart, "Service", "1"),
      countInCart(cart, "Service", "1", "long"),
      countInCart(cart, "Product", "1"),
      countInCart(cart, "Discount", "1"),
      countInCart(cart, "Package", "1"),
    ]).toEqual([5, 2, 1, 2, 0]);
  });

  test("lists a free line once: under what earned it, or at the end", () => {
    const free = (cartItemId: string, complimentaryFromDiscountId: string) =>
      line(cartItemId, "gift", { isAutoAddedComplimentaryItem: true, complimentaryFromDiscountId });
    const listed = listCartLines({
      items: [
        free("for-all", "all"),
        line("facial-1", "facial"),
        line("facial-2", "facial"),
        free("for-facial", "facial"),
        free("for-absent", "absent"),
      ],
      discountPrograms: [
        entry(discount("all")),
        entry(discount("facial", { discountConditionItem: { itemId: "facial" } })),
        entry(discount("absent", { discountConditionItem: { itemId: "absent" } })),
      ],
    });
    expect(listed.map(({ line, index }) => `${index} ${line.cartItemId}`)).toEqual([
      "1 facial-1",
      "3 for-facial",
      "2 facial-2",
      "0 for-all",
      "4 for-absent",
    ]);
  });

  test("shows on a line only the members who earn by it", () => {
    const commission = {
      sales: { membersSplitRatio: { mei: null, hafiz: 1, priya: 0 } },
      services: { membersSplitRatio: { mei: 500, hafiz: 500 } },
    };
    expect(listLineMemberIds(line("a", "1", { commission }))).toEqual(["hafiz", "mei"]);
  });
});

test.each<[Partial<Voucher>, string, string]>([
  [{ type: "whole-bill-discount" }, "0% off the entire bill", "3 x 0% off the entire bill"],
  [
    {
      type: "item-discount",
      discountOfferValueType: "amount",
      discountOfferAmount: 5,
      discountOfferItem: { itemId: "1", itemName: "Perm" },
      discountConditionType: "item",
      discountConditionItem: { itemId: "2", itemName: "Cut" },
    },
    "RM 5.00 off Perm",
    "3 x RM 5.00 off Perm",
  ],
  [
    { type: "complimentary-item", discountOfferItem: { itemId: "1", itemName: "Wash" } },
    "Free 1 Wash",
    "3 x Free 1 Wash",
  ],
])("the offer %j reads %s", (fields, offerText, lineText) => {
  const voucher: Voucher = { voucherId: "v", name: "Gift", type: "bundle", ...fields };
  expect(describeDiscountOffer(voucher, "myr")).toBe(offerText);
  expect(describeCartLinePrice({ voucher, quantity: 3 }, "myr")).toBe(lineText);
});
