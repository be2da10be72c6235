// What an owner does before her salon opens, at a desk or on a phone, by what she sees and presses.
import type { Browser, Locator, Page } from "playwright";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { choosePassword, holdNotices, press, readCode, typeCode } from "./accountSteps.ts";
import { expect } from "./journey.ts";

/**
 * Sign-up and the lookup of the code share this one address, so the code read is the one sent to
 * the account just made.
 */
const OWNER = "mei@new-salon.example";
const STYLIST = "arif@new-salon.example";
const DAYS = ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"];

/**
 * Takes a locator as well as a page, so a search can be kept to one part of the screen.
 */
const textbox = (page: Page | Locator, name: string | RegExp) => page.getByRole("textbox", { name });
/**
 * Matches a width of exactly 390, not a range: 391 takes the desk's path. A page without a fixed
 * viewport has no size and counts as a desk too.
 */
const isPhone = (page: Page) => page.viewportSize()?.width === 390;

/** An area of the menu, and one of its pages. */
export async function openFromMenu(page: Page, area: string, entry?: string): Promise<void> {
  const menu = page.getByRole("navigation", { name: "Menu" });
  if (isPhone(page)) {
    await menu.getByRole("button", { name: "More" }).click();
    const drawer = page.getByRole("dialog", { name: "Menu" });
    // It opens where it was left.
    const back = drawer.getByRole("button", { name: "Back" });
    // `isVisible` answers at once and does not wait. Waiting for Close first makes sure the drawer
    // is drawn, or a Back button still on its way would be missed and the area looked for one
    // level too deep.
    await expect(drawer.getByRole("button", { name: "Close" })).toBeVisible();
    if (await back.isVisible()) await back.click();
    // Without an entry this is a single press, on the area. The names match exactly, so an entry
    // whose name merely contains the word is not taken.
    for (const name of [area, ...(entry ? [entry] : [])]) {
      await drawer.getByRole("button", { name, exact: true }).click();
    }
    return;
  }
  // The settings have a menu of their own, which leads back to this one.
  const back = page.getByRole("button", { name: /^Back:/ });
  if (await back.isVisible()) await back.click();
  // The same walk as in the drawer, but at a desk the areas and entries are links rather than
  // buttons.
  for (const name of [area, ...(entry ? [entry] : [])]) {
    await menu.getByRole("link", { name, exact: true }).click();
  }
}

/**
 * "Sign up" is pressed twice: once to reach the form and once to send it. The code is looked up
 * only after the confirmation heading shows, when the form has gone through. Closing the notice at
 * the end also waits for it, so a caller goes on with a confirmed address.
 */
export async function signUpAsOwner(page: Page): Promise<void> {
  await page.goto("/");
  await holdNotices(page);
  await press(page, "Sign up");
  await textbox(page, "First name").fill("Mei");
  await textbox(page, "Email").fill(OWNER);
  await page.getByPlaceholder("Enter phone number").fill("12 345 6789");
  await choosePassword(page);
  await press(page, "Sign up");
  await expect(page.getByRole("heading", { name: "Confirm your email" })).toBeVisible();
  await typeCode(page, await readCode(page, OWNER));
  await press(page, "Confirm email");
  await closeNotice(page, "Your email is confirmed");
}

/** Open every day, with a tax of 8 %. */
export async function setHoursAndTax(page: Page): Promise<void> {
  // Starts from a page that already shows a link to the hours; unlike the tax further down, it
  // does not go through the menu.
  await page.getByRole("link", { name: "Hours" }).click();
  await textbox(page, "Branch name").fill("Bunga Raya");
  await textbox(page, "Phone number").fill("123456789");
  const hours = page.getByRole("region", { name: "Opening hours" });
  // Presses the days one after another. A name given as plain text also matches longer labels that
  // contain it, so `first()` settles on one button for each day.
  for (const day of DAYS) await hours.getByRole("button", { name: day }).first().click();
  await save(page, "Branch details");

  await openFromMenu(page, "Settings", "All");
  await page.getByRole("link", { name: /^Charges/ }).click();
  await textbox(page, "Default tax rate").fill("8");
  await save(page, "Settings");
}

/** A cut for RM 120, ten oils for RM 45 each, five cuts for RM 500, and a tenth off the whole bill. */
export async function fillCatalogue(page: Page): Promise<void> {
  // The service has to be saved before the package, because the package's row picks "Cut and
  // blow-dry" from the items that exist by then.
  await create(page, "Services", "Cut and blow-dry");
  await textbox(page, "Default price").fill("120");
  await save(page, "Service");

  await create(page, "Products", "Argan oil 100 ml");
  await textbox(page, "Default price").fill("45");
  await textbox(page, "Stock level").fill("10");
  await save(page, "Product");

  await create(page, "Packages", "Five cuts");
  await choose(page, /Pricing strategy$/, "Fixed price");
  await textbox(page, "Default price").fill("500");
  // The new row brings the Item field that the next step opens; `choose` takes the last field that
  // matches, which is the newest row's.
  await press(page, "Add row");
  await choose(page, /Item$/, /^Cut and blow-dry/);
  await textbox(page, "Quantity").fill("5");
  await save(page, "Package");

  await create(page, "Discounts", "Opening week");
  await textbox(page, "Percentage").fill("10");
  await save(page, "Discount");
}

/** After discounts, a cut pays 10 % to whoever does it, also out of a package, and a product 5 % to who sells it. */
export async function setCommissions(page: Page): Promise<void> {
  await create(page, "Commissions", "Stylists");
  await page.getByRole("checkbox", { name: "Includes bill discount" }).check();
  await page.getByRole("radio", { name: "Version 1" }).check();
  await addRule("Services", "Services", "10");
  // Ticked while the Services rule is the only one. The locator has to match a single checkbox, so
  // doing this after a second rule could leave it with two to choose from.
  await page.getByRole("checkbox", { name: "Includes redemption" }).check();
  await addRule("Sales", "Products", "5");
  await save(page, "Commission pattern");
  await openFromMenu(page, "Catalogues", "Commissions");
  // The label may speak of a row or a card, depending on how the list is drawn. Exactly one
  // checkbox may match, so this counts on a list with a single pattern in it.
  await page.getByRole("checkbox", { name: /row|card/ }).check();
  await page.getByRole("main").getByRole("button", { name: "More" }).click();
  await page.getByRole("menuitem", { name: "Set default" }).click();
  await expect(page.getByText("Default", { exact: true })).toBeVisible();

  // Fills the rule it has just added: the helpers and locators here take the last match, so
  // earlier rules stay as they are. Escape leaves the list of items before the percentage is
  // filled in.
  async function addRule(workType: string, itemType: string, percentage: string): Promise<void> {
    await press(page, "Add");
    await choose(page, /Work type$/, workType);
    await choose(page, /Catalogue item type$/, itemType);
    await page.getByRole("combobox").last().fill("All");
    await page.getByRole("option", { name: /^All/ }).click();
    await page.keyboard.press("Escape");
    await textbox(page, "Percentage").last().fill(percentage);
  }
}

/** Arif follows the link in his e-mail, on his phone. Returns his page. */
export async function inviteStylist(page: Page, browser: Browser): Promise<Page> {
  await openFromMenu(page, "Team");
  await page
    .getByRole("button", { name: /^(Invite|Create)/ })
    .first()
    .click();
  await page.getByRole("radio", { name: "Account access", exact: true }).check();
  await textbox(page, "First name").fill("Arif");
  await textbox(page, "Email").fill(STYLIST);
  await page
    .getByRole("button", { name: /^(Send|Invite)$/ })
    .last()
    .click();
  // The outbox is read once, without waiting, so the invitation has to be through before anyone
  // looks for its mail.
  await expect(page.getByRole("heading", { name: "Invitation details" })).toBeVisible();

  // His page is opened on the same server as hers, whatever port that has, or the invitation would
  // be unknown there.
  const { origin } = new URL(page.url());
  // A width of 390 is also what `isPhone` looks for, so later steps on this page go through the
  // drawer.
  const his = await openDashboard(browser, origin, {
    width: 390,
    reducedMotion: "reduce",
    fetchAhead: false,
  });
  // Asks for the mails to this one address and follows the link in the first. With no mail there,
  // reading the link throws and the step ends here.
  const mails = await his.request.get("/platform/outbox", { params: { format: "json", to: STYLIST } });
  await his.goto((await mails.json())[0].link);
  await choosePassword(his);
  await press(his, "Sign up");
  await expect(his).toHaveURL("/auth/join/confirm");
  await typeCode(his, await readCode(his, STYLIST));
  await press(his, "Verify");
  // Waits for his first screen, so the page is ready when it is returned. It stays open, and
  // closing it is up to the caller.
  await expect(his.getByText("No bookings today")).toBeVisible();
  return his;
}

/**
 * Leaves the form open with only its name filled in. The caller adds the other fields and then
 * calls `save`.
 */
async function create(page: Page, kind: string, name: string): Promise<void> {
  await openFromMenu(page, "Catalogues", kind);
  await page
    .getByRole("button", { name: /^Create/ })
    .first()
    .click();
  await textbox(page, /^Name/).fill(name);
}

/** One of the choices behind a field. */
async function choose(page: Page, field: RegExp, choice: string | RegExp): Promise<void> {
  // With several rows on the form the last field is the newest one, so a row must be filled before
  // the next is added.
  await page.getByRole("button", { name: field }).last().click();
  await page.getByRole("option", { name: choice }).click();
}

/**
 * Saving counts as done only when the notice has come and been closed. For "Service" that is
 * "Service saved". Closing it keeps it from being taken for the answer to a later save of the same
 * kind.
 */
async function save(page: Page, what: string): Promise<void> {
  await press(page, "Save");
  await closeNotice(page, `${what} saved`);
}

/**
 * The click waits for the notice to appear, so this is a check as well as a tidy-up: no notice
 * with that text, and the step fails.
 */
const closeNotice = (page: Page, text: string) =>
  page.getByRole("alert").filter({ hasText: text }).getByRole("button", { name: "Close" }).click();
