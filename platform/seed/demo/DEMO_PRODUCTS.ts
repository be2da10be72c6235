/*
 * Expands a compact table of categories, brands and prices into full product records with stock
 * for the branches. The table is first flattened to one row per product and then numbered, so ids
 * run on across categories. Prices, stock and the neutral discount fields are filled in the same
 * pass.
 */
import { PRICE_STRATEGY } from "../../../contracts/catalogue.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import { CURRENCY, DEMO_BRANCHES, DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";

// Category, brand, and the names with their prices.
const PRODUCTS: [string, string, Record<string, number>][] = [
  [
    "Hair care",
    "Rimba Botanics",
    {
      "Pandan volume shampoo 250 ml": 49,
      "Pandan volume conditioner 250 ml": 52,
      "Argan repair mask 200 ml": 79,
      "Scalp tonic 100 ml": 89,
      "Leave-in milk 150 ml": 58,
      "Colour-lock shampoo 250 ml": 62,
      "Colour-lock conditioner 250 ml": 64,
      "Hair serum 50 ml": 69,
    },
  ],
  [
    "Styling",
    "Ombak",
    {
      "Matte clay 80 g": 45,
      "Sea salt spray 150 ml": 48,
      "Firm hold hairspray 300 ml": 42,
      "Curl cream 150 ml": 55,
      "Heat protection spray 200 ml": 52,
      "Pomade 100 g": 39,
    },
  ],
  [
    "Skin care",
    "Lumi",
    {
      "Gentle cleanser 120 ml": 68,
      "Vitamin C serum 30 ml": 128,
      "Hydrating toner 150 ml": 74,
      "Night cream 50 ml": 145,
      "Sunscreen SPF 50 50 ml": 79,
      "Sheet mask": 12,
      "Eye gel 15 ml": 88,
    },
  ],
  [
    "Body",
    "Kebun Wangi",
    {
      "Lemongrass massage oil 200 ml": 65,
      "Turmeric body scrub 250 g": 58,
      "Jasmine body lotion 250 ml": 54,
      "Herbal bath salts 400 g": 46,
      "Balm stick": 18,
    },
  ],
  [
    "Tools & gifts",
    "Seri Melati",
    {
      "Wide-tooth comb": 15,
      "Silk pillowcase": 119,
      "Travel pouch": 35,
      "Scented candle": 59,
    },
  ],
];

/**
 * Levels are matched to DEMO_BRANCHES by position, so the two lists have to be equally long and in
 * the same order. The sum, 45, becomes the total of each product.
 */
const STOCK = [24, 12, 9];

/**
 * Numbering follows the flattened order: hair care takes product-1 to product-8, so the matte clay
 * is product-9 with reference P009. A product inserted higher up shifts all later ids, and the
 * till's tiles refer to those ids; add new ones at the end. The amount is taken out of the rest so
 * that it ends up inside price and not beside it.
 */
export const DEMO_PRODUCTS: Product[] = PRODUCTS.flatMap(([productCategory, productBrand, names]) =>
  Object.entries(names).map(([name, amount]) => ({ productCategory, productBrand, name, amount })),
).map(({ amount, ...product }, index) => ({
  productId: `product-${index + 1}`,
  businessId: DEMO_BUSINESS_ID,
  status: "active",
  reference: `P${String(index + 1).padStart(3, "0")}`,
  ...product,
  priceStrategy: PRICE_STRATEGY.fixed,
  price: { amount, currency: CURRENCY },
  tags: [],
  tagsFull: [],
  stk_totalAmount: STOCK.reduce((sum, level) => sum + level, 0),
  branchInventory: DEMO_BRANCHES.map(({ branchId, name: branchName }, branch) => ({
    branchId,
    branchName,
    stockLevel: STOCK[branch],
    lowStockThreshold: 5,
  })),
  discountType: "percentage",
  discount: 0,
  discountValue: 0,
}));
