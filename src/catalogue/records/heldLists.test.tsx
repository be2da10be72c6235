/*
 * Checks how the held lists of products, packages, discounts and vouchers follow saves and
 * deletions, and what they show when calls fail. Each test signs in anew, opens a list through its
 * hook and changes records through the functions the hook returns. Faults are set per method and
 * path with causeFault, so one call can fail while others go through. Expectations on lists are
 * mostly polled, because a list may catch up only after the save has resolved.
 */
import { beforeEach, expect, test } from "vitest";
import { causeFault, liftFaults } from "../../testing/causeFault.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { listProducts } from "./productCalls.ts";
import { useDiscounts } from "./useDiscounts.ts";
import { usePackages } from "./usePackages.ts";
import { useProducts } from "./useProducts.ts";
import { useVouchers } from "./useVouchers.ts";

// The device is cleared before signing in, so that the new session is not cleared away with it.
beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Waits until the list has been read. Without this, checks of places such as index 0 could run
 * against a list that is still empty.
 */
async function open<Reading extends { optionStatus: string }>(useList: () => Reading) {
  const page = await readInBusiness(useList, { businessId: SALON });
  await expect.poll(() => page.current.optionStatus).toBe("finished");
  return page;
}

/**
 * Asks the service itself and not the held list, so the tests count what was really stored under a
 * reference.
 */
const findStored = async (reference: string) =>
  (await listProducts({ businessId: SALON })).filter((product) => product.reference === reference);

test("a new product stands first, a saved one keeps its place, and pickers tell reference and price", async () => {
  const page = await open(useProducts);
  // The currency code is in lower case on purpose of the check below, which expects it as "RM".
  const price = { amount: 12.5, currency: "myr" };
  const { product } = await page.current.updateProduct({
    productId: "create",
    name: "Aaa",
    reference: "fab2223",
    price,
  });
  // The saved product must equal the first entry, with the id it was given in place of "create".
  await expect.poll(() => page.current.products[0]).toEqual(product);
  expect(page.current.productOptions[0]).toMatchObject({ description: "fab2223 | RM 12.50", price: 12.5 });

  // The fallback to product satisfies the type, as an index may yield undefined; the test itself
  // needs at least three products.
  const third = page.current.products[2] ?? product;
  await page.current.updateProduct({ ...third, name: "Renamed", status: "inactive" });
  await expect.poll(() => page.current.products[2]?.name).toBe("Renamed");
  // An inactive product stays among the options but cannot be chosen.
  expect(page.current.productOptions.find(({ label }) => label === "Renamed")?.isDisabled).toBe(true);
});

test("packages, discounts and vouchers take their places and give their options", async () => {
  const packages = await open(usePackages);
  const sent = {
    packageId: "create",
    name: "Aaa",
    description: "<b>Ten</b> cuts",
    status: "inactive",
  } as const;
  // Amount and currency are sent flat, and come back in the option as "RM 150.00". There is no
  // reference, so no separator precedes the price.
  const saved = await packages.current.updatePackage({ ...sent, price_amount: 150, price_currency: "myr" });
  await expect.poll(() => packages.current.packages[0]).toEqual(saved);
  expect(packages.current.packageOptions.find(({ label }) => label === "Aaa")).toMatchObject({
    description: "RM 150.00",
    details: "Ten cuts",
    disabled: true,
  });

  const offer = { name: "Aaa", type: "third-party" } as const;
  const discounts = await open(useDiscounts);
  const discount = await discounts.current.updateSingleDiscount({ ...offer, discountId: "create" });
  await expect.poll(() => discounts.current.discounts[0]).toEqual(discount);
  // The set reduces the types to their distinct values: one other type among the options, or no
  // option at all, would fail the check.
  expect(new Set(discounts.current.getDiscountOptions("third-party").map(({ data }) => data.type))).toEqual(
    new Set(["third-party"]),
  );
  const vouchers = await open(useVouchers);
  const voucher = await vouchers.current.updateSingleVoucher({ ...offer, voucherId: "create" });
  // A new voucher is expected at the end of its list, while new packages and discounts stand
  // first.
  await expect.poll(() => vouchers.current.vouchers.at(-1)).toEqual(voucher);
});

test("a new record whose outcome is unknown is looked for before the next try, which only changes it", async () => {
  const page = await open(useProducts);
  // The random reference lets findStored pick out exactly the records this test has made.
  const sent = { productId: "create", name: "First try", reference: crypto.randomUUID() };
  await causeFault({ method: "PUT", path: "/products", kind: "cut", times: 1 });
  // While the list is refused too, the hook cannot find out whether the record was stored, so the
  // save has to end as OutcomeUnknown.
  await causeFault({ method: "POST", path: "/products", kind: "refuse", status: 503 });
  await expect(page.current.updateProduct(sent)).rejects.toMatchObject({ name: "OutcomeUnknown" });
  // Reading has to work again before the next try, which first looks for the record.
  await liftFaults();
  await page.current.updateProduct({ ...sent, name: "Second try" });
  // toMatchObject also compares the length of arrays, so this proves that there is one record,
  // renamed, and not two.
  expect(await findStored(sent.reference)).toMatchObject([{ name: "Second try" }]);

  // Its twin is no answer to a write that never arrived.
  await causeFault({ method: "PUT", path: "/products", kind: "refuse", status: 504, times: 1 });
  // A record with the same name and reference is already stored. The save must still fail with 504
  // and not take that record for its own.
  await expect(page.current.updateProduct({ ...sent, name: "Second try" })).rejects.toMatchObject({
    status: 504,
  });
  await page.current.updateProduct({ ...sent, name: "Second try" });
  // One from the first part and one from this last save, which was right to create a new record.
  expect(await findStored(sent.reference)).toHaveLength(2);
});

test("a record that is saved while the list cannot be read does not pass for the list", async () => {
  // No times is given, so the refusal still holds for the refetch further down.
  await causeFault({ method: "POST", path: "/products", kind: "refuse", status: 409 });
  const page = await readInBusiness(useProducts, { businessId: SALON });
  await expect.poll(() => page.current.optionStatus).toBe("error");
  // The save itself succeeds. A cache that took the saved record for the whole list would now show
  // a list of one.
  await page.current.updateProduct({ productId: "alone", name: "Alone" });
  await page.current.refetch();
  await expect.poll(() => page.current).toMatchObject({ optionStatus: "error", products: [] });
});

test("of several deletions the refused one stays, and one whose answer is lost goes", async () => {
  const page = await open(useProducts);
  // Three different outcomes: product-1 is refused, product-2 loses its answer and product-3 goes
  // through normally.
  const ids = ["product-1", "product-2", "product-3"];
  await causeFault({ method: "DELETE", path: "/products/product-1", kind: "refuse", status: 409 });
  await causeFault({ method: "DELETE", path: "/products/product-2", kind: "drop" });
  // The refusal is what the caller gets to see, though the other two deletions have been carried
  // out.
  await expect(page.current.deleteProduct(ids)).rejects.toMatchObject({ status: 409 });
  await expect
    .poll(() => page.current.getProductsByIds(ids).map(({ productId }) => productId))
    .toEqual(["product-1"]);
});
