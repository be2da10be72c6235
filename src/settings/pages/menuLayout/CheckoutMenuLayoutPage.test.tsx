/*
 * Browser tests that edit the checkout's menu layout with mouse and keyboard and then read the
 * stored POS settings back. They cover the joining of an edit with what was stored meanwhile, a
 * refused save, a failed reading and the layout a business starts with.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { hasUnsavedWork } from "../../../core/services/unsavedWork.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { dragByMouse } from "../../../testing/kitTestTools.ts";
import { button, openSettings } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { getBusinessSetting, updateBusinessSetting } from "../../records/businessSettingCalls.ts";
import { CheckoutMenuLayoutPage } from "./CheckoutMenuLayoutPage.tsx";

const POS = { businessId: SALON, settingId: "POS" } as const;
const HREF = ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT;
const library = page.getByRole("region", { name: "Catalogue items" });
/**
 * Exact, because the tiles have names of one letter, which would otherwise match inside other
 * names.
 */
const tile = (name: string) => page.getByRole("group", { name, exact: true });

const open = () => openSettings(HREF, { [HREF]: CheckoutMenuLayoutPage });
const store = (input: PosSettings) => updateBusinessSetting({ ...POS, input });
const readStored = async (): Promise<PosSettings> => (await getBusinessSetting(POS)) ?? {};

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("tabs and tiles move to where they are dropped; a refusal keeps the edit, and a save keeps what a colleague has added", async () => {
  // Each of the three tabs gets the same tiles, so the expected texts below show which tab was
  // changed and how.
  const items = ["a", "b", "c"].map((id) => ({ id, title: id, type: "Product" as const }));
  const layout = { tabs: ["A", "B", "C"].map((tabId) => ({ tabId, title: tabId, items })) };
  await store({ layout });
  const { save, listToasts } = await open();
  const handles = page.getByRole("button", { name: /^Move entry/ });
  // Takes the tiles of tab A from a,b,c to b,c,a.
  await dragByMouse(tile("a"), tile("c"));
  // The handles of the tabs come before those of the tiles, so 0 and 2 are the first and the last
  // tab: A,B,C becomes B,C,A.
  await dragByMouse(handles.nth(0), handles.nth(2));
  await page.getByRole("searchbox").fill("balayage");
  await library.getByText("Balayage").click();
  // What already stands in the active tab is not offered again. Once B is active, which lacks it,
  // Balayage is back.
  await expect.element(library.getByText("Balayage", { exact: true })).not.toBeInTheDocument();
  await button("Edit").click();
  // The field takes the focus when it opens, so the keys turn the title "A" into "All", and Enter
  // ends the editing.
  await userEvent.keyboard("ll{Enter}");
  await button("B").click();
  await button("Remove b").click();
  await expect.element(library.getByText("Balayage", { exact: true })).toBeVisible();

  await causeFault({ method: "PUT", path: "/s/POS", kind: "refuse", times: 1 });
  await button("Save").click();
  await expect.poll(listToasts).toEqual(["Failed to save"]);
  // Stored between the refused save and the next one: a tile d in B, a tab D, and a tax rate that
  // has nothing to do with the layout.
  const byColleague = { id: "d", title: "d", type: "Product" as const };
  const tabs = [
    ...layout.tabs.map((tab) => (tab.tabId === "B" ? { ...tab, items: [...items, byColleague] } : tab)),
    { tabId: "D", title: "D", items },
  ];
  await store({ layout: { tabs }, defaultTaxRate: 8 });
  await save("Menu layout saved");
  const stored = await readStored();
  expect(stored.defaultTaxRate).toBe(8);
  // B has lost b here and gained d from the colleague. The order of the tabs and the new title are
  // from here, and D follows last.
  expect(stored.layout?.tabs?.map((tab) => `${tab.title} ${tab.items?.map(({ title }) => title)}`)).toEqual([
    "B a,c,d",
    "C a,b,c",
    "All b,c,a,Balayage",
    "D a,b,c",
  ]);
});

test("nothing is offered before the reading; a business without a layout begins with three tabs", async () => {
  await store({});
  await causeFault({ method: "GET", path: "/s/POS", kind: "refuse" });
  const { save } = await open();
  await expect.element(button("Try again")).toBeVisible();
  // Without the stored settings there is nothing to edit, so no Save is shown either.
  expect(button("Save").query()).toBeNull();
  await liftFaults();
  await button("Try again").click();
  await button("Edit").click();
  await button("Delete").click();
  await button("Add tab").click();
  await expect.element(button("New tab")).toBeVisible();
  expect(hasUnsavedWork()).toBe(true);
  await button("Cancel").click();
  // Cancel brings the deleted tab back and drops the added one, so the save below writes the three
  // tabs it began with.
  await expect.poll(hasUnsavedWork).toBe(false);
  await save("Menu layout saved");
  expect((await readStored()).layout?.tabs).toEqual(
    // The same on every device, or two people's first menus could not be joined.
    [1, 2, 3].map((number) => ({ title: `Tab ${number}`, tabId: `tab-${number}`, items: [] })),
  );
});
