// An item of the catalogue from its first save to its deletion, with a platform that makes trouble.
import type { Locator, Page } from "playwright";
import type { CatalogueItem } from "../contracts/records/CatalogueItem.ts";
import type { Fault } from "../platform/faults.ts";
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { holdNotices } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";
import { PICTURE, TROUBLES } from "./troubles.ts";

const NAME = "Aaa lantern";
/**
 * The singular is used in labels and notices, the plural in addresses and as the name of the
 * shelf.
 */
const MANY = { service: "services", product: "products", package: "packages" } as const;

const nameButton = (page: Page | Locator, name: string) => page.getByRole("button", { name, exact: true });

/** Each kind has a file of its own, so that they run side by side. */
export function followCatalogueItem(one: keyof typeof MANY): void {
  const many = MANY[one];

  journey.override("visit", { as: "owner" });

  // The first part of each entry fills the %s in the title, and the second is the fault itself.
  journey.for(Object.entries(TROUBLES))(
    "makes, edits, copies and deletes it once when the platform %s",
    async ([, fault], { page, dashboard: { platform } }) => {
      // Finds the item by the start of its name, so "Aaa lantern (Copy)" is listed as well.
      // Reading the store afresh on each call lets the checks below poll it.
      const listStored = (): CatalogueItem[] =>
        shelfOf(platform.store, many)
          .list(businessId)
          .filter(({ name }) => name?.startsWith(NAME));

      /** Runs into the trouble, and tries again where that was said to help. */
      async function attempt(method: Fault["method"], act: () => Promise<void>): Promise<void> {
        platform.faults.lift();
        // With the business in it: "/services" alone is in every call, such as the one that saves the device's settings.
        platform.faults.add({ method, path: `/${businessId}/${many}`, ...fault });
        // Kept to show that a refused call changed nothing. Only a refusal leads to a second try;
        // with the other troubles a single one must do. The fault is not lifted in between, so a
        // refusal has to run out by itself.
        const before = listStored();
        await act();
        if (fault.kind !== "refuse") return;
        await expect(page.getByText("Not today")).toBeVisible();
        expect(listStored()).toEqual(before);
        await act();
      }
      async function save(title: string): Promise<void> {
        // The locator is looked up anew each time it is used, so it can be set up before the
        // notice exists. The match ignores case, as the notice begins with a capital.
        const notice = page.getByRole("alert").filter({ hasText: new RegExp(`${one} saved`, "i") });
        await attempt("PUT", () => nameButton(page, "Save").click());
        await nameButton(notice, "Close").click();
        // The next save raises the same words, so this notice has to be gone before then, or it
        // would be taken for the answer.
        await expect(notice).toBeHidden();
        await expect(page.getByRole("heading", { name: title, exact: true })).toBeVisible();
        // A disabled Cancel tells that the form has nothing left unsaved.
        await expect(nameButton(page, "Cancel")).toBeDisabled();
        await expect(page.getByText("Not today")).toBeHidden();
      }

      await page.goto(`/catalogues/${many}`);
      await holdNotices(page);
      await nameButton(page, `Create new ${one}`).click();
      await page.getByRole("textbox", { name: "Name" }).fill(NAME);
      await page.locator("input[type=file]").setInputFiles(PICTURE);
      // A package is given an item to hold before its first save; the other kinds go without this
      // step.
      if (one === "package") {
        await nameButton(page, "Add row").click();
        await page.getByRole("button", { name: /Item$/ }).click();
        await page.getByRole("option", { name: /Balayage/ }).click();
      }
      await save(NAME);
      // One item with one picture. The list must match in length, so a save carried out twice
      // would fail.
      expect(listStored()).toMatchObject([{ name: NAME, imageUrls: [expect.any(String)] }]);
      // The natural width is that of the picture itself and stays 0 when it cannot be loaded, so
      // this proves that the stored address leads to it.
      await expect(page.locator(`img[src="${listStored()[0]?.imageUrls?.[0]}"]`)).toHaveJSProperty(
        "naturalWidth",
        1,
      );

      await page.getByRole("textbox", { name: "Reference" }).fill("L1");
      await save(NAME);
      // The heading already had this name before the save and says nothing new, so the store is
      // asked until the reference arrives.
      await expect.poll(listStored).toMatchObject([{ reference: "L1" }]);

      await nameButton(page, "More").click();
      await page.getByRole("menuitem", { name: "Duplicate" }).click();
      // The copy gets a reference of its own, which tells the two apart from here on.
      await expect(page.getByRole("textbox", { name: "Reference" })).toHaveValue("L1-copy");
      await save(`${NAME} (Copy)`);
      expect(listStored()).toMatchObject([{ reference: "L1" }, { reference: "L1-copy" }]);

      await page
        .getByRole("link", { name: new RegExp(`^${many}$`, "i") })
        .last()
        .click();
      // Matches part of a row's name, so both the original and its copy are found.
      const rows = page.getByRole("row", { name: NAME });
      await expect(rows).toHaveCount(2);
      // The last row is taken to be the copy. The final check confirms it, as only the item with
      // reference "L1" may be left.
      await rows.last().getByRole("checkbox").check();
      await attempt("DELETE", async () => {
        // After a refusal this runs a second time, and the menu can be reached only once the
        // earlier dialog has closed.
        await expect(page.getByRole("dialog")).toBeHidden();
        await nameButton(page, "More").click();
        await page.getByRole("menuitem", { name: "Delete" }).click();
        await nameButton(page.getByRole("dialog"), "Delete").click();
      });
      await expect(page.getByText(/successfully deleted/)).toBeVisible();
      await expect(rows).toHaveCount(1);
      expect(listStored()).toMatchObject([{ reference: "L1" }]);
    },
  );
}
