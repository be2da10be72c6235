/*
 * Checks the side bar in a real browser: how groups unfold, how the settings take the place of the
 * main menu, and when the edges are marked. Visited paths are compared as one list at the end, so
 * a button that should merely fold a group is caught if it navigates.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { drawMenu, OWNER } from "../../../testing/navigationTestTools.tsx";
import { DesktopSideNav } from "./DesktopSideNav.tsx";

beforeEach(() => page.viewport(1440, 900));

/**
 * The fixed height leaves the menu taller than its column, which gives the last test something to
 * scroll.
 */
const BAR = (
  <div style={{ height: 600 }}>
    <DesktopSideNav />
  </div>
);

test("a group opens the closed bar, itself and its page; one group is unfolded at a time", async () => {
  const { getByRole, visits } = await drawMenu(BAR, OWNER);
  const entry = (name: string) => getByRole("link", { name });
  await entry("Customers").click();
  await expect.element(entry("Contacts")).toBeVisible();
  // A second click on the name visits the page again and leaves the group unfolded, as the next
  // step finds Contacts there.
  await entry("Customers").click();
  await entry("Contacts").click();
  await expect.element(entry("Contacts")).toHaveAttribute("aria-current", "page");
  // Unfolding Reports folds Customers, and neither this button nor the next adds a visit.
  await getByRole("button", { name: "Expand Reports" }).click();
  await expect.element(entry("Contacts")).not.toBeInTheDocument();
  await getByRole("button", { name: "Collapse Reports" }).click();
  await expect.element(entry("Sales")).not.toBeInTheDocument();
  await expect.poll(() => visits).toEqual(["/customers", "/customers", "/customers/list"]);
});

test("the settings have a menu of their own, and a way back home", async () => {
  const { getByRole, visits } = await drawMenu(BAR, OWNER);
  await getByRole("link", { name: "Settings" }).click();
  await expect.element(getByRole("link", { name: "Branch" })).toBeVisible();
  await getByRole("button", { name: "Back: Settings" }).click();
  await expect.element(getByRole("link", { name: "Customers" })).toBeVisible();
  // Both ways navigate: into the settings, and back to the home page.
  await expect.poll(() => visits).toEqual(["/settings/all", "/home"]);
});

test("logo and button are raised while something lies under them", async () => {
  const { getByRole } = await drawMenu(BAR, OWNER);
  await expect.element(getByRole("link", { name: "Settings" })).toBeInTheDocument();
  // The column is the parent of the menu, and its own parent is the bar, on which markEdges sets
  // the marks.
  const column = getByRole("navigation").element().parentElement;
  const marks = () => column?.parentElement?.getAttributeNames().filter((name) => name.startsWith("data-"));
  await expect.poll(marks).toEqual(["data-more"]);
  // One px more than EDGE: the mark needs a scrollTop above 10.
  column?.scrollTo({ top: 11 });
  await expect.poll(marks).toContain("data-scrolled");
  // At the end nothing is left below, 0 is under EDGE, and data-more goes.
  column?.scrollTo({ top: column.scrollHeight });
  await expect.poll(marks).toEqual(["data-scrolled"]);
});
