// A business that has never set up its booking website does so, while the platform refuses, is slow and loses answers.
import type { Locator, Page } from "playwright";
import type { Fault } from "../platform/faults.ts";
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { clientSettingsOf } from "../platform/services/integrationCalls.ts";
import { longTextsOf } from "../platform/services/longTextCalls.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { nameButton } from "./saleSteps.ts";

journey.override("visit", { as: "owner" });

/**
 * `expectEdit` has to recognise what `edit` did, both right after a refused save and after a fresh
 * load at the end, so it may rely only on what the page shows.
 */
interface WebsitePage {
  address: string;
  /** Of the calls that read and write its document. */
  path: string;
  /**
   * Matched exactly, so it has to be the whole text of the message.
   */
  toast: string;
  edit: (page: Page) => Promise<void>;
  expectEdit: (page: Page) => Promise<void>;
  /** What the second try to save runs into. */
  trouble: Fault["kind"];
}

const typeInto = (name: string, text: string): Pick<WebsitePage, "edit" | "expectEdit"> => ({
  edit: (page) => page.getByRole("textbox", { name }).fill(text),
  expectEdit: (page) => expect(page.getByRole("textbox", { name })).toHaveValue(text),
});

const tick = (name: string): Pick<WebsitePage, "edit" | "expectEdit"> => {
  const box = (page: Page): Locator => page.getByRole("checkbox", { name });
  return { edit: (page) => box(page).check(), expectEdit: (page) => expect(box(page)).toBeChecked() };
};

/**
 * Unlike `typeInto`, this looks for the words as text on the page, not as the value of a form
 * field, which is what `toHaveValue` reads.
 */
const write = (name: string, text: string): Pick<WebsitePage, "edit" | "expectEdit"> => ({
  edit: (page) => page.getByRole("textbox", { name }).fill(text),
  expectEdit: (page) => expect(page.getByText(text)).toBeVisible(),
});

/**
 * The order counts: the first page with a given `path` is the one that also goes through a failed
 * read.
 */
const PAGES: WebsitePage[] = [
  {
    address: "appearance",
    path: "/s/W_C_1",
    toast: "Website appearance saved",
    trouble: "cut",
    ...typeInto("Primary color", "#112233"),
  },
  {
    address: "bookingExperience",
    path: "/client/settings/",
    toast: "Booking experience saved",
    trouble: "delay",
    ...tick("Enable multiple services"),
  },
  {
    address: "payment",
    path: "/client/settings/",
    toast: "Website payment saved",
    trouble: "cut",
    ...tick("Pay at store"),
  },
  {
    address: "socialMediaIcon",
    path: "/client/settings/",
    toast: "Social Media Icons saved",
    trouble: "drop",
    ...typeInto("Instagram", "https://instagram.com/melati"),
  },
  {
    address: "bookingPolicy",
    path: "/long-text/orvellaClientBookingPolicy",
    toast: "Booking policy saved",
    trouble: "cut",
    ...write("Booking policy", "Come on time"),
  },
  {
    address: "dataPrivacy",
    path: "/long-text/orvellaClientPrivacyNotice",
    toast: "Policy saved",
    trouble: "delay",
    ...write("Data & privacy notice", "We tell nobody"),
  },
];

journey(
  "a website is set up page by page, and everything is there the next day",
  { timeout: 180_000 },
  async ({ page, dashboard }) => {
    const { store, faults } = dashboard.platform;
    // Takes away what the pages below read, so that they start with nothing saved.
    clientSettingsOf(store).remove(businessId, "bookingWebsite");
    shelfOf(store, "settings").remove(businessId, "W_C_1");
    for (const purpose of ["orvellaClientBookingPolicy", "orvellaClientPrivacyNotice"]) {
      longTextsOf(store).remove(businessId, purpose);
    }

    for (const { address, path, toast, edit, expectEdit, trouble } of PAGES) {
      // Three pages share `/client/settings/`: `find` stops at `bookingExperience`, so `payment`
      // and `socialMediaIcon` skip the failed read.
      const isFirstOfDocument = PAGES.find((other) => other.path === path)?.address === address;
      // Carries no `times`, unlike the faults on saving, and is lifted by hand before the retry.
      if (isFirstOfDocument) faults.add({ method: "GET", path, kind: "refuse", status: 409 });
      await page.goto(`/settings/website/${address}`);
      if (isFirstOfDocument) {
        await expect(nameButton(page, "Try again").first()).toBeVisible();
        // Nothing may be saved over a document that could not be read.
        await expect(nameButton(page, "Save")).toHaveCount(0);
        faults.lift();
        await nameButton(page, "Try again").first().click();
      }

      await edit(page);
      faults.add({ method: "PUT", path, kind: "refuse", status: 409, times: 1 });
      await nameButton(page, "Save").click();
      await expect(page.getByText("Failed to save settings. Please try again.")).toBeVisible();
      await expect(page.getByText(toast, { exact: true })).toHaveCount(0);
      // The refused edit has to stay in the form, because the next save sends it without entering
      // it again.
      await expectEdit(page);

      // Meant for a single call. The journey clicks once and expects the message once, so
      // whichever kind of trouble it is, the page has to get over it without help.
      faults.add({ method: "PUT", path, kind: trouble, milliseconds: 700, times: 1 });
      await nameButton(page, "Save").click();
      await expect(page.getByText(toast, { exact: true })).toHaveCount(1);
      // A fault left over could reach the next page, which may use the same path.
      faults.lift();
    }

    // Runs after the last save, since pages that share a document could overwrite each other's
    // fields.
    for (const { address, expectEdit } of PAGES) {
      await page.goto(`/settings/website/${address}`);
      await expectEdit(page);
    }
    // No step above enters a country code or customer fields, yet the saved document must have
    // them. An empty object matches whatever the entry holds, but the list must have exactly three
    // entries.
    expect(clientSettingsOf(store).get(businessId, "bookingWebsite")).toMatchObject({
      default_countryCode: "MY",
      bf_customerFields: [{ fieldId: "phone", visibility: "show" }, {}, {}],
      p_cash: true,
      multi_service: true,
    });
    // The colour was typed in; the version and the font weight were not, and the record was
    // removed at the start.
    expect(shelfOf(store, "settings").get(businessId, "W_C_1")).toMatchObject({
      version: 2.1,
      theme: { colorPrimary: "#112233", fontWeightHeadingXs: "bold" },
    });
  },
);
