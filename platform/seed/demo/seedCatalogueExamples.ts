// What else a catalogue can hold. These items are new, so that the demo's past sales stay true.
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import type { Product, ProductHistoryEntry } from "../../../contracts/records/Product.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";
import { DAY } from "../localTime.ts";
import { toDataAddress } from "./customers/drawPicture.ts";
import { BANGSAR, CURRENCY, DEMO_BRANCHES, DEMO_BUSINESS_ID, GURNEY } from "./DEMO_BUSINESS.ts";
import { WORK, type Work } from "./DEMO_SERVICES.ts";

const priced = (amount: number) => ({ amount, currency: CURRENCY });

export function seedCatalogueExamples(store: RecordStore, now: number): void {
  // Later keys win, so describeProduct has to come first in each entry or its defaults would undo
  // the overrides. The aloe gel's discount of 20 is a percentage because describeProduct sets
  // discountType. The shampoo states its stock twice, as the levels 6, 0, 0 and as the 6 given to
  // writeLog; the two must stay equal, or the log ends at a figure the shelf does not show.
  const products: Product[] = [
    {
      ...describeProduct("argan-oil", "Argan finishing oil", 0, [8, 6, 3]),
      ...looksOf("hair", "#c99b5b"),
      description: "<p>Cold-pressed, for <strong>dry ends</strong> &amp; frizz.</p>",
      priceStrategy: "varied",
      price: { currency: CURRENCY },
      variants: [
        { id: "argan-30", name: "30 ml", price: priced(39) },
        { id: "argan-100", name: "100 ml", price: priced(98) },
      ],
    },
    {
      ...describeProduct("raya-gift-set", "Raya gift set", 158, [0, 0, 0]),
      productCategory: "Tools & gifts",
      status: "inactive",
    },
    {
      ...describeProduct("aloe-gel", "Aloe cooling gel 150 ml", 45, [14, 9, 6]),
      ...looksOf("face", "#6fae8b"),
      productCategory: "Skin care",
      description: "<p>Soothes the skin after sun or waxing.</p>",
      discount: 20,
      discountReason: "New in the shop",
    },
    {
      ...describeProduct("nutmeg-balm", "Penang nutmeg balm", 28, [0, 18, 0]),
      ...looksOf("body", "#b5654a"),
      productCategory: "Body",
      availBranches: [GURNEY],
    },
    {
      ...describeProduct("daily-shampoo", "Everyday rice shampoo 300 ml", 42, [6, 0, 0]),
      ...looksOf("hair", "#7e9cc9"),
      description: "<p>Mild enough for every day.</p>",
      description2: "Order from Kak Ros when fewer than 5 are left.",
      productHistory: writeLog(6, now),
    },
  ];
  for (const [at, product] of products.entries()) {
    // Positions start at 100, while seedDemoBusiness counts its own products from 0, so the two
    // runs stay apart as long as that list has no more than 100 entries.
    shelfOf(store, "products").put(DEMO_BUSINESS_ID, product.productId, product, 100 + at);
  }
  shelfOf(store, "packages").put(DEMO_BUSINESS_ID, PAMPER_BOX.packageId, PAMPER_BOX, 100);
}

/**
 * Bought singly, the contents come to 2 × 118 + 42 = 278, against 239 for the box; the voucher
 * counts as 0. Names and prices are copies, so a change to the shampoo above has to be repeated
 * here.
 */
const PAMPER_BOX: CataloguePackage = {
  packageId: "pamper-box",
  businessId: DEMO_BUSINESS_ID,
  status: "active",
  type: "bundle",
  name: "Birthday pamper box",
  reference: "PAMPER",
  description: "Two hair spas, a shampoo to take home and a birthday treat",
  ...looksOf("hair", "#c77d9c"),
  hasExpiryDate: true,
  validityDuration: "P6M",
  priceStrategy: "fixed",
  price_amount: 239,
  price_currency: CURRENCY,
  items: [
    {
      type: "Service",
      id: "hair-8",
      name: "Hair spa with argan oil",
      count: 2,
      unit_p_amount: 118,
      unit_p_curr: CURRENCY,
    },
    {
      type: "Product",
      id: "daily-shampoo",
      name: "Everyday rice shampoo 300 ml",
      count: 1,
      unit_p_amount: 42,
      unit_p_curr: CURRENCY,
    },
    { type: "Voucher", id: "birthday-20", name: "Birthday treat: 20% off", count: 1, unit_p_amount: 0 },
  ],
};

/**
 * The levels follow the order of DEMO_BRANCHES, one number per branch; a branch beyond the end of
 * the list gets an undefined stockLevel. The total is their sum: 8, 6, 3 makes 17. The reduce has
 * no start value, so an empty list throws.
 */
function describeProduct(productId: string, name: string, amount: number, levels: number[]): Product {
  return {
    productId,
    businessId: DEMO_BUSINESS_ID,
    status: "active",
    name,
    reference: productId.toUpperCase(),
    productBrand: "Seri Melati",
    productCategory: "Hair care",
    priceStrategy: "fixed",
    price: priced(amount),
    stk_totalAmount: levels.reduce((sum, level) => sum + level),
    branchInventory: DEMO_BRANCHES.map(({ branchId, name: branchName }, at) => ({
      branchId,
      branchName,
      stockLevel: levels[at],
      lowStockThreshold: 0,
    })),
    discountType: "percentage",
    discount: 0,
    discountValue: 0,
  };
}

/**
 * Both tag fields come from the one key, so the short and the full form cannot disagree.
 */
function looksOf(work: Work, colour: string) {
  const bottle = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200"><path fill="#f4efe9" d="M0 0h200v200H0z"/>
<rect x="86" y="26" width="28" height="30" rx="5" fill="#3b3531"/><rect x="64" y="52" width="72" height="124" rx="18" fill="${colour}"/>
<rect x="74" y="96" width="52" height="48" rx="4" fill="#fffaf3"/><circle cx="100" cy="120" r="11" fill="${colour}"/></svg>`;
  return { tags: [work], tagsFull: [WORK[work]], imageUrls: [toDataAddress(bottle)] };
}

/** What repeats in the log, newest first: sales, a refund and a delivery that was counted in. */
const MOVES = [-1, -2, 1, -1, -3, 6];
/**
 * Five full rounds of the six moves. A round adds up to 0, so a stock of 6 is back at 6 after each
 * and stays between 6 and 12.
 */
const LOG_LENGTH = 30;

/**
 * Walks back from the present stock: the old count of one entry is the new count of the next,
 * older one. From 6, the first sale reads 7 to 6, the second 9 to 7, and the refund 8 to 9.
 */
function writeLog(stock: number, now: number): ProductHistoryEntry[] {
  let after = stock;
  return Array.from({ length: LOG_LENGTH }, (_, index): ProductHistoryEntry => {
    const move = MOVES[index % MOVES.length] ?? 0;
    const counts = { old: String(after - move), new: String(after) };
    after -= move;
    // Entries lie two days apart, from 2 to 60 days ago. The zeros are added as text, which
    // multiplies the time by 10,000.
    const createdAt = `${now - (index + 1) * 2 * DAY}0000`;
    const total = { attr: "stk_totalAmount", ...counts };
    // Of the moves only the delivery of 6 is above 1; the refund of 1 goes on to the checkout
    // actions below. The branch gets the same counts as the total, which holds only while the
    // other branches have no stock.
    if (move > 1) {
      const changes = [total, { attr: `branch_${BANGSAR}_stock`, ...counts }];
      return { action: "stock-overwrite", createdAt, createdBy: "weiling", changes };
    }
    const action = move < 0 ? "stock-used-checkout" : "stock-refund-checkout";
    return { action, createdAt, createdBy: index % 2 === 0 ? "priya" : "aisyah", changes: [total] };
  });
}
