/*
 * Runs the list pages in a real browser against the test tools' records, with faults caused on
 * chosen requests. Between them the tests cover the branch filter, the rights in the menu, a
 * failed reading, export, a deletion that succeeds in part, and the cards on a phone. Each starts
 * from a cleared device, a fresh sign-in and a wide window, so none depends on another.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { BRANCHES, button, openCatalogue, PLACE } from "../../../testing/catalogueTestTools.tsx";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { PRODUCT_LIST } from "../../records/useProducts.ts";
import { CataloguesPackagesPage } from "./CataloguesPackagesPage.tsx";
import { CataloguesProductsPage } from "./CataloguesProductsPage.tsx";
import { CataloguesServicesPage } from "./CataloguesServicesPage.tsx";

beforeEach(async () => {
  // Wide enough for the list to begin as a table; the phone test sets its own size afterwards.
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Matches in part, because the name of a row is made up of the texts of its cells.
 */
const rowOf = (name: string) => page.getByRole("row", { name, exact: false });
const menuItem = (name: string) => page.getByRole("menuitem", { name });

test("each branch lists the services that it offers", async () => {
  const { appStore } = await openCatalogue(CataloguesServicesPage, "services");
  // `entries()` pairs each count with the index of its branch, so 30 belongs to `BRANCHES[0]`.
  for (const [at, count] of [30, 40, 16].entries()) {
    appStore.setState({ currBranch: BRANCHES[at] });
    await expect.element(page.getByText(`(${count})`)).toBeVisible();
  }
});

test.each([
  [1, ["Settings"], ["Duplicate", "Download selected", "Download all"]],
  [2, ["Settings", "Duplicate", "Download selected", "Download all"], []],
  [3, ["Settings", "Duplicate", "Download selected", "Download all", "Delete"], []],
] as const)("at level %i the menu offers what the member may do", async (level, enabled, disabled) => {
  await openCatalogue(CataloguesPackagesPage, "packages", level);
  // One record has to be ticked: "Duplicate" is disabled without exactly one, whatever the level.
  await rowOf("Frequent flyer").getByRole("checkbox").click();
  await button("More").click();
  await expect.element(menuItem("Settings")).toBeVisible();
  // `elements()` reads the menu at once and does not retry, which is why "Settings" is awaited
  // first.
  const listItems = (isDisabled: boolean) =>
    page
      .getByRole("menuitem", { disabled: isDisabled })
      .elements()
      .map((item) => item.textContent);
  expect([listItems(false), listItems(true)]).toEqual([enabled, disabled]);
});

test("a missing page fails the whole list, and another try brings all", async () => {
  const names = Array.from({ length: 200 }, (_, index) => `Filler ${index}`);
  await Promise.all(names.map((name) => PRODUCT_LIST.put(PLACE, { productId: "create", name })));
  // A delay of nothing, good for one request: it is used up by the first page, so the refusal
  // below meets a later one.
  await causeFault({ method: "POST", path: "/products", kind: "delay", milliseconds: 0, times: 1 });
  await causeFault({
    method: "POST",
    path: "/products",
    kind: "refuse",
    status: 409,
    body: { message: "Not today" },
  });
  await openCatalogue(CataloguesProductsPage, "products");
  await expect.element(page.getByText("Not today")).toBeVisible();
  // Records from the page that did arrive must not be shown as if they were the whole list.
  await expect.element(rowOf("Aloe")).not.toBeInTheDocument();
  await liftFaults();
  await button("Try again").click();
  // The 200 fillers and 34 products that were there before.
  await expect.element(page.getByText("(234)")).toBeVisible();
});

test("a file has a dash for a stock that is not known, and a refused deletion stays ticked", async () => {
  const files: Blob[] = [];
  // `push` returns the new length, so the first file is kept and gets the address "blob:1".
  vi.spyOn(URL, "createObjectURL").mockImplementation((file) => `blob:${files.push(file as Blob)}`);
  vi.spyOn(HTMLAnchorElement.prototype, "click").mockImplementation(() => undefined);
  await PRODUCT_LIST.put(PLACE, { productId: "kept", name: "Zest kept", description: "<p>Tom &amp; Jo</p>" });
  await PRODUCT_LIST.put(PLACE, { productId: "gone", name: "Zest gone", stk_totalAmount: 0, tagsFull: [] });
  await openCatalogue(CataloguesProductsPage, "products");
  // The search leaves two records, and "Download all" writes just these.
  await userEvent.fill(page.getByRole("searchbox"), "zest");
  for (const name of ["Zest kept", "Zest gone"]) await rowOf(name).getByRole("checkbox").click();
  await button("More").click();
  await menuItem("Download all").click();
  // `slice(1)` drops the header line. "kept" has neither stock nor tags and gets dashes; "gone"
  // has a stock of 0 and an empty list of tags, which give "0" and a blank field. Both show their
  // id as reference.
  await expect
    .poll(async () => (await files[0]?.text())?.split("\r\n").slice(1))
    .toEqual([
      "kept,Zest kept,-,-,RM 0.00,-,<p>Tom &amp; Jo</p>,-,-,-,-",
      "gone,Zest gone,-,-,RM 0.00,0,-,-,-,,-",
    ]);

  // Only the path of "kept" is refused, so the deletion of "gone" goes through.
  await causeFault({
    method: "DELETE",
    path: "/products/kept",
    kind: "refuse",
    status: 409,
    body: { message: "Still on sale" },
  });
  await button("More").click();
  await menuItem("Delete").click();
  await button("Delete").click();
  await expect.element(page.getByText("Still on sale")).toBeVisible();
  await expect.element(rowOf("Zest gone")).not.toBeInTheDocument();
  // Still ticked, so the deletion can be tried again without another selection.
  await expect.element(rowOf("Zest kept").getByRole("checkbox")).toBeChecked();
});

test("a phone begins with cards, which lead to their record", async () => {
  await page.viewport(390, 844);
  const { visits } = await openCatalogue(CataloguesPackagesPage, "packages");
  const card = page.getByRole("listitem").filter({ hasText: "5 hydrating facials" });
  await expect.element(card).toBeVisible();
  // The facts appear in the order in which `renderCard` lists them: type, strategy with its
  // amount, duration.
  expect(card.element().textContent).toMatch(/Active.*Bundle package.*Fixed · RM 799.00.*6 months/);
  await card.click();
  await expect.poll(() => visits).toEqual(["/catalogues/packages/details/facial-5"]);
});
