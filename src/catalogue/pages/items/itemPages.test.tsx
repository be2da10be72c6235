/*
 * Drives the details pages of services, products and packages in a browser, from opening to
 * saving, and compares what is stored afterwards. Most tests store a record through the lists that
 * the pages use, open its page, edit and save it, and read it back. Where two people are involved,
 * the second one is a direct put to the list while the page is open. Stored records also carry a
 * field that no screen knows, so the comparisons can show whether a save drops it.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import type { Product } from "../../../../contracts/records/Product.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { HeldList } from "../../../core/cache/HeldList.ts";
import { BRANCHES, button, choose, openCatalogue, PLACE } from "../../../testing/catalogueTestTools.tsx";
import { causeFault } from "../../../testing/causeFault.ts";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { toServiceOption } from "../../records/catalogueOptions.ts";
import { PACKAGE_LIST } from "../../records/usePackages.ts";
import { PRODUCT_LIST } from "../../records/useProducts.ts";
import { SERVICE_LIST } from "../../records/useServices.ts";
import { PackageDetailsPage } from "./package/PackageDetailsPage.tsx";
import { ProductDetailsPage } from "./product/ProductDetailsPage.tsx";
import { ServiceDetailsPage } from "./service/ServiceDetailsPage.tsx";
import { DEFAULT_SERVICE } from "./service/serviceForm.ts";

// With spy the module keeps its real functions and their calls are recorded, which the test with
// twenty rows relies on.
vi.mock("../../records/catalogueOptions.ts", { spy: true });

beforeEach(async () => {
  await page.viewport(1280, 2200);
  // Cleared before the sign-in, so that the session belongs to the test that is about to run.
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Matches a part of the name, so several fields can answer to "Price" or "Value"; the tests then
 * pick one with first() or last().
 */
const textbox = (name: string) => page.getByRole("textbox", { name, exact: false });
/**
 * clickLabel is declared on the next line, which works because tick is not called before the tests
 * run.
 */
const tick = (text: string) => clickLabel(page.getByText(text, { exact: true }).element());
/**
 * A click on a label reaches its control; text outside a label is clicked itself.
 */
const clickLabel = (inside: Element) => userEvent.click(inside.closest("label") ?? inside);

/**
 * Holds a null and a nested 0, so a save that dropped empty values would be noticed too.
 */
const UNKNOWN = { fromALaterVersion: [null, { kept: 0 }] };

/** Stores a record with a field that no screen knows, and answers how to read it again. */
async function store<Item extends object>(list: HeldList<Item>, item: Item) {
  // The id is taken from the answer and not from the item, because new products and packages are
  // put with the id "create".
  const stored = await list.put(PLACE, { ...item, ...UNKNOWN });
  const id = String(stored[list.idField]);
  return {
    id,
    stored,
    // Goes back to the list at each call, so one test can compare several moments. It gives
    // undefined when no record has the id.
    read: async () => (await list.list(PLACE)).find((other) => other[list.idField] === id),
  };
}

const addService = (fields: Partial<Service>) =>
  store<Service>(SERVICE_LIST, { ...DEFAULT_SERVICE, name: "Trial", ...fields });

/**
 * Needs one level for each of BRANCHES, in their order: [6, 4, 0] gives a total of 10. An empty
 * array would throw, as reduce has no start value.
 */
const stockOf = (levels: number[]) => ({
  stk_totalAmount: levels.reduce((sum, level) => sum + level),
  branchInventory: BRANCHES.map(({ branchId }, at) => ({ branchId, stockLevel: levels[at] })),
});

const addProduct = (fields: Partial<Product>) =>
  store<Product>(PRODUCT_LIST, {
    productId: "create",
    name: "Trial",
    price: { amount: 25, currency: "myr" },
    ...fields,
  });

/**
 * The value has to agree with the price of this service in the test data: a test below chooses the
 * item anew and expects 38.00. The count of 2 shows there that a quantity survives the choice.
 */
const CUT = {
  type: "Service",
  id: "hair-3",
  name: "Children's haircut",
  count: 2,
  unit_p_amount: 38,
} as const;

const addPackage = (fields: Partial<CataloguePackage>) =>
  store<CataloguePackage>(PACKAGE_LIST, { packageId: "create", name: "Trial", items: [CUT], ...fields });

test("the copy of a service of another branch is saved untouched, with its variants' ids", async () => {
  const variants = [{ id: "long", name: "Long", price: { amount: 90 } }];
  const source = await addService({
    name: "Massage",
    reference: "M1",
    priceStrategy: "varied",
    variants,
    availBranches: ["gurney"],
  });
  // The page is opened with the source's id in the query, and the copy gets a record of its own
  // when it is saved.
  const { save, visits } = await openCatalogue(ServiceDetailsPage, `services/create?duplicate=${source.id}`);
  await expect.element(textbox("Reference")).toHaveValue("M1-copy");
  await save();
  // An array has to match in length as well, so the single expected entry also proves that just
  // one copy was made.
  const copies = (await SERVICE_LIST.list(PLACE)).filter(({ name }) => name === "Massage (Copy)");
  expect(copies).toMatchObject([{ reference: "M1-copy", variants, ...UNKNOWN }]);
  await expect.poll(() => visits).toEqual([`/catalogues/services/details/${copies[0]?.serviceId}`]);
  // Compared with the record as it was first stored, to show that copying left the source alone.
  expect(await source.read()).toEqual(source.stored);
});

test("of two people with one price list open, each raises a price, and a third finds both", async () => {
  const variant = (id: string, amount: number) => ({ id, name: id, price: { amount, currency: "myr" } });
  const junior = variant("Junior", 75);
  const senior = variant("Senior", 95);
  const { id, stored, read } = await addService({ priceStrategy: "varied", variants: [junior, senior] });
  const { save } = await openCatalogue(ServiceDetailsPage, `services/details/${id}`);
  // The page still has 75 for Junior while the store now says 85.
  await SERVICE_LIST.put(PLACE, { ...stored, variants: [variant("Junior", 85), senior] });
  // The last price is Senior's, the only one that is changed on the page.
  await textbox("Price").last().fill("110");
  await save();
  // The variants are joined by id, each taking the side that changed it. Sending the page's whole
  // list would have put Junior back to 75.
  expect((await read())?.variants).toEqual([variant("Junior", 85), variant("Senior", 110)]);
  // The open form takes over the joined result as well, so the next save starts from 85.
  await expect.element(textbox("Price").first()).toHaveValue("85.00");
});

test("the sessions of two items of a package are changed by one person each", async () => {
  const wash = { ...CUT, id: "hair-1", name: "Ladies' haircut" };
  const { id, stored, read } = await addPackage({ items: [CUT, wash] });
  const { save } = await openCatalogue(PackageDetailsPage, `packages/details/${id}`);
  // Changes the first row from 2 sessions to 7 and sets the branches, neither of which is touched
  // on the page.
  await PACKAGE_LIST.put(PLACE, {
    ...stored,
    items: [{ ...CUT, count: 7 }, wash],
    availBranches: ["gurney"],
  });
  await textbox("Quantity").last().fill("5");
  await save();
  // The 5 comes from the page; the 7 and the branches come from the store.
  expect(await read()).toMatchObject({
    items: [{ count: 7 }, { count: 5 }],
    availBranches: ["gurney"],
  });
});

test("a service keeps one promotion, one kind of price, and its conditions as they are ticked", async () => {
  // The discount of 20 starts as a percentage, the default type, and has to be 0 once an amount
  // has been chosen and saved.
  const { id, read } = await addService({ discount: 20, price: { amount: 25, currency: "myr" } });
  const { save } = await openCatalogue(ServiceDetailsPage, `services/details/${id}`);
  await button("Amount").click();
  await textbox("Discount value").fill("5");
  await choose(/Pricing strategy/, /Varied price/);
  // Both rows are left as they are added, without a name and with an amount of 0, which is enough
  // to be saved.
  await button("Add row").click();
  await button("Add row").click();
  await button("Additional settings").click();
  await tick("Depends on service");
  await tick("Depends on members");
  await save();
  const varied = await read();
  // A ticked condition is stored as 1 or as an empty list, and both become null when they are
  // unticked below. The empty list must therefore not be treated as no condition.
  expect(varied).toMatchObject({
    discount: 0,
    discountValue: 5,
    dependsOnServiceSlot: 1,
    dependsOnMembers: [],
    ...UNKNOWN,
  });
  // toEqual passes over undefined keys, so this holds whether the amount is missing or undefined.
  // The currency has to survive the change of strategy.
  expect(varied?.price).toEqual({ currency: "myr" });
  // Two equal ids would shrink the set to 1, and the rows could no longer be told apart when edits
  // are joined.
  expect(new Set(varied?.variants?.map((variant) => variant.id)).size).toBe(2);

  await choose(/Pricing strategy/, /Fixed price/);
  // The 25 does not return with the fixed price, because choosing varied has cleared it.
  await expect.element(textbox("Default price")).toHaveValue("");
  await tick("Depends on service");
  await tick("Depends on members");
  // Clicked directly because this attempt has to be refused: an empty price is an error, while the
  // 0 typed next is a price.
  await button("Save").click();
  await expect.element(page.getByText("Default price cannot be empty").last()).toBeVisible();
  await textbox("Default price").fill("0");
  await save();
  const price = { currency: "myr", amount: 0 };
  expect(await read()).toMatchObject({
    price,
    variants: [],
    dependsOnServiceSlot: null,
    dependsOnMembers: null,
  });
});

test.each([
  [
    ServiceDetailsPage,
    "services",
    [
      "Discount percentage must be from 0 to 100",
      "Slots per booking must be more than 0",
      "Service duration is required",
    ],
  ],
  [ProductDetailsPage, "products", ["Name cannot be empty"]],
  [PackageDetailsPage, "packages", ["At least one item required"]],
])(
  "what is wrong is said at the field and in the banner, and nothing is sent, case %#",
  async (Page, kind, messages) => {
    const isService = kind === "services";
    // Only the service needs a stored record, whose duration of P0D is refused by the form. The
    // other two start on a create page whose empty values already break a rule.
    const address = isService ? `details/${(await addService({ duration: "P0D" })).id}` : "create";
    await openCatalogue(Page, `${kind}/${address}`);
    // Watching starts once the page is open, so the PUT of preparing a record cannot be counted.
    const { sent } = watchCalls();
    if (isService) {
      await textbox("Discount percentage").fill("120");
      await textbox("Slots per booking").fill("0");
    }
    await button("Save").click();
    // Two matches are the field and the banner; a message in just one of them fails.
    for (const message of messages) await expect.element(page.getByText(message)).toHaveLength(2);
    expect(sent.filter(({ method }) => method === "PUT")).toEqual([]);
  },
);

// The second message counts the rows from 1, although the path of the issue counts them from 0.
test.each<[Partial<Service>, string, string]>([
  [{ price: { amount: 68 } }, "Default price", "Default price cannot be empty"],
  [
    { priceStrategy: "varied", variants: [{ id: "long", price: { amount: 90 } }] },
    "Price",
    "Item 1 - Each variant needs a price",
  ],
])("an emptied price is no price, and the stored one stays, case %#", async (fields, field, message) => {
  const { id, stored, read } = await addService(fields);
  await openCatalogue(ServiceDetailsPage, `services/details/${id}`);
  await textbox(field).clear();
  // Enter submits the form from inside the field, without the Save button.
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText(message).first()).toBeVisible();
  // The whole record is compared, so an emptied price that was stored as 0 would show.
  expect(await read()).toEqual(stored);
});

test("a branch's level moves the total, a typed total warns, and the log names who counted", async () => {
  // The total starts at 6; the 4 typed for Gurney makes it 10 without anyone touching the total.
  const { id, read } = await addProduct(stockOf([6, 0, 0]));
  const { save } = await openCatalogue(ProductDetailsPage, `products/details/${id}`);
  await button("Gurney").click();
  await textbox("Stock level").fill("4");
  await button("Overall").click();
  await expect.element(textbox("Total stock")).toHaveValue("10");
  // From here the total is a count of its own: 12 is kept beside levels that add up to 10, and the
  // warning names both figures.
  await textbox("Total stock").fill("12");
  await expect.element(page.getByText(/Total stock \(12\).*\(10\)/)).toBeVisible();
  await save();
  // The 12 stands after the spread, in place of the 10 that stockOf works out.
  expect(await read()).toMatchObject({ ...stockOf([6, 4, 0]), stk_totalAmount: 12, ...UNKNOWN });
  await expect.element(page.getByText("Overwrite inventories level")).toBeVisible();
  // The + in the pattern repeats the space before it and is no sign in the text, so this finds the
  // old 0 and the new 4.
  await expect.element(page.getByText(/Gurney stock: \( 0 +4 \)/)).toBeVisible();
  await expect.element(page.getByText("Nurul Aisyah binti Rahman")).toBeVisible();
});

// The first case types no count at all. In the second, the 5 for the third branch has to be added
// to what the sale has left.
test.each([
  [undefined, [4, 4, 0]],
  ["5", [4, 4, 5]],
])("a sale while a product is edited stays sold, with the third level set to %s", async (level, levels) => {
  const { id, stored, read } = await addProduct(stockOf([6, 4, 0]));
  const { save, readAgain } = await openCatalogue(ProductDetailsPage, `products/details/${id}`);
  await textbox("Description 2").fill("Top shelf");
  if (level) {
    await button("Transit Spa").click();
    await textbox("Stock level").fill(level);
  }
  // Stores a sale of 2 from the first branch, together with a new brand that the page has not
  // seen.
  await PRODUCT_LIST.put(PLACE, { ...stored, ...stockOf([4, 4, 0]), productBrand: "Lumi" });
  await readAgain();
  // The brand comes from the store and the description from the page, so reading again neither
  // misses news nor drops what was typed.
  await expect.element(textbox("Brand")).toHaveValue("Lumi");
  await expect.element(textbox("Description 2")).toHaveValue("Top shelf");
  await button("Bangsar").click();
  await expect.element(textbox("Stock level")).toHaveValue("4");
  await button("Overall").click();
  // The total follows the levels after the sale: 8, or 13 with the typed 5.
  await expect.element(textbox("Total stock")).toHaveValue(String(stockOf(levels).stk_totalAmount));
  await save();
  expect(await read()).toMatchObject({ ...stockOf(levels), description2: "Top shelf" });
});

test("a count that was sold from since it was emptied is refused, and passes once it was typed over the new one", async () => {
  // The figures are chosen so that the first key of "40" makes 4, which is just what the sale has
  // left. A check that took this 4 as settled would let the 40 through.
  const { id, stored, read } = await addProduct(stockOf([16, 4, 0]));
  const { save, readAgain } = await openCatalogue(ProductDetailsPage, `products/details/${id}`);
  await button("Bangsar").click();
  const level = textbox("Stock level");
  // Emptied before the sale is stored, so the count still rests on 16.
  await level.clear();
  await PRODUCT_LIST.put(PLACE, { ...stored, ...stockOf([4, 4, 0]) });
  await readAgain();
  // The first digit is what is left.
  await userEvent.type(level, "40");
  await button("Save").click();
  await expect.element(page.getByText(/Bangsar stock: this count has changed to 4\./)).toBeVisible();
  // The refused count has changed nothing in the store.
  expect(await read()).toMatchObject(stockOf([4, 4, 0]));
  // Cancelling drops the typed count and shows the stored 4. The next 40 is typed over that 4, so
  // it is accepted.
  await button("Cancel").click();
  await expect.element(level).toHaveValue("4");
  await level.fill("40");
  await save();
  expect(await read()).toMatchObject(stockOf([40, 4, 0]));
});

test("a product without branch entries opens unchanged, and runs no script of its description", async () => {
  // Holds two ways to run code, a handler on a picture that fails to load and a script element;
  // either would set the title to "ran".
  const description = `<p>Mild</p><img src="x" onerror="document.title='ran'"><script>document.title='ran'</script>`;
  const { id } = await addProduct({ description, stk_totalAmount: 7 });
  await openCatalogue(ProductDetailsPage, `products/details/${id}`);
  await expect.element(page.getByText("Mild")).toBeVisible();
  await expect.element(page.getByText(/Total stock \(7\).*\(0\)/)).toBeVisible();
  // A disabled Cancel shows that opening has changed nothing, even though the total of 7 and the
  // branches' 0 disagree.
  await expect.element(button("Cancel")).toBeDisabled();
  // The form's markup is searched as well as the title, because the picture's error could come
  // later than the check of the title.
  expect(document.querySelector("form [onerror], form script")).toBeNull();
  expect(document.title).not.toBe("ran");
});

test("a picture that cannot be stored leaves the old one, and the toast says so", async () => {
  const imageUrls = ["data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=="];
  const { id, read } = await addProduct({ imageUrls });
  const { save } = await openCatalogue(ProductDetailsPage, `products/details/${id}`);
  await textbox("Brand").fill("Lumi");
  const input = document.querySelector<HTMLElement>("input[type=file]");
  // Without a file input nothing would be uploaded, and the message expected from the save would
  // be missing.
  if (input) await userEvent.upload(input, new File(["picture"], "new.png", { type: "image/png" }));
  // Set before the save, so the upload is answered with 500 while the record itself still goes
  // through with its new brand.
  await causeFault({ method: "POST", path: "/assets", kind: "refuse", status: 500 });
  await save(/saved, but without the new picture$/);
  expect(await read()).toMatchObject({ imageUrls, productBrand: "Lumi" });
});

test("a row takes the value of what is chosen, no variant of what it was before, and keeps its quantity", async () => {
  // Its id is not among the vouchers to choose from, so the row has to show its stored name and
  // stay as it is.
  const voucher = { type: "Voucher", id: "gone", name: "Old treat", count: 1, unit_p_amount: 0 } as const;
  const { id, read } = await addPackage({ price_amount: 80, items: [voucher, CUT] });
  const { save } = await openCatalogue(PackageDetailsPage, `packages/details/${id}`);
  // This package has a price but no strategy, and opens as one with a fixed price.
  await expect.element(textbox("Default price")).toHaveValue("80.00");
  await expect.element(button(/Old treat/)).toBeVisible();
  await choose(/Item$/, /Ladies' haircut/);
  await choose(/Variant$/, "Senior stylist");
  await expect.element(textbox("Value").last()).toHaveValue("98.00");
  // Back at the item that the row had at first: the value is 38 again, and the variant chosen in
  // between has to be gone.
  await choose(/Item$/, /Children's haircut/);
  await expect.element(textbox("Value").last()).toHaveValue("38.00");

  // A locator is looked up anew at each use, so the same one finds two messages, then none.
  const refusal = page.getByText(/Credit packages can only contain top-up items/);
  await tick("Credit type");
  await expect.element(refusal).toHaveLength(2);
  await tick("Bundle type");
  await expect.element(refusal).toHaveLength(0);
  await choose(/Pricing strategy/, "Free");
  await save();
  const saved = await read();
  // Choosing Free sets the price of 80 to 0 in the saved record.
  expect(saved).toMatchObject({ priceStrategy: "free", price_amount: 0, ...UNKNOWN });
  // The voucher comes back exactly as stored, while the chosen row gains a currency and keeps its
  // count of 2. A leftover variant would fail this comparison.
  expect(saved?.items).toEqual([voucher, { ...CUT, unit_p_curr: "myr" }]);
});

test("twenty rows build the options of the services once", async () => {
  const { id } = await addPackage({ items: Array.from({ length: 20 }, () => CUT) });
  // Drops the calls of earlier tests, so that only this page is counted.
  vi.mocked(toServiceOption).mockClear();
  await openCatalogue(PackageDetailsPage, `packages/details/${id}`);
  await choose(/Item$/, /Fringe trim/);
  await textbox("Name").fill("Twenty");
  const built = vi.mocked(toServiceOption).mock.calls.map(([service]) => service.serviceId);
  // An empty list would pass the next check, so one known id has to be in it first.
  expect(built).toContain("hair-1");
  // As many calls as different ids means that no service was built twice, despite twenty rows, a
  // choice and a renamed package.
  expect(built).toHaveLength(new Set(built).size);
});

test.each([
  [ServiceDetailsPage, "services/details/none"],
  [ProductDetailsPage, "products/details/none"],
  [PackageDetailsPage, "packages/create?duplicate=none"],
])("an unknown record gives no form, case %#", async (Page, address) => {
  await openCatalogue(Page, address);
  await expect.element(page.getByText(/not found/)).toBeVisible();
  await expect.element(button("Save")).not.toBeInTheDocument();
});

test.each([
  [ServiceDetailsPage, "services/details/hair-1", "Junior stylist"],
  [ProductDetailsPage, "products/details/daily-shampoo", "Everyday rice shampoo 300 ml"],
  [PackageDetailsPage, "packages/details/pamper-box", "Birthday pamper box"],
])("who may only view opens everything and can change nothing, case %#", async (Page, address, value) => {
  await openCatalogue(Page, address, 1);
  // Opened before the controls are collected, so that those inside are checked too.
  await button("Additional settings").click();
  const controls = [
    ...document.querySelectorAll<HTMLInputElement>(
      "form :is(input, textarea, button, [contenteditable=true])",
    ),
  ];
  // Proves that the form was there and filled; without any controls the list of usable ones would
  // be empty and pass.
  expect(controls.map((control) => control.value)).toContain(value);
  // :disabled also matches controls inside a disabled fieldset, and the last selector those
  // anywhere inside an inert element.
  const usable = controls.filter((control) => !control.matches(":disabled, [hidden], [inert] *"));
  // These buttons only change what is in view. Another control that can still be used fails the
  // test under its own name.
  const mayLook = /^(Additional settings|Overall|Bangsar|Gurney|Transit Spa|Show more)$/;
  // A control with neither label nor text is listed by its markup, so a failure still tells which
  // one it is.
  expect(
    usable
      .map((control) => control.ariaLabel ?? (control.textContent || control.outerHTML))
      .filter((name) => !mayLook.test(name)),
  ).toEqual([]);
  await expect.element(button("Save")).toBeDisabled();
});
