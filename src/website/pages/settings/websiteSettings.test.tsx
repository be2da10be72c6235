/*
 * Runs the website settings pages in a real browser and checks what ends up stored, not only what
 * is shown. Most tests store a starting record, open a page, edit it as a user would and read the
 * record back. Several write to the store again while the page is open, to act as a colleague, or
 * make calls fail on purpose. In those tests the page must have loaded before the second write,
 * which is why they wait for a visible value first.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { BookingWebsiteClientSettings } from "../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { getBusinessSetting, updateBusinessSetting } from "../../../settings/records/businessSettingCalls.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { catchUp, dragByMouse } from "../../../testing/kitTestTools.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callGetClientSettings, callPutClientSettings } from "../../records/clientSettingsCalls.ts";
import { callGetLongText } from "../../records/usePolicySettings.ts";
import { WebsiteAppearancePage } from "./appearance/WebsiteAppearancePage.tsx";
import { WebsiteBookingExperiencePage } from "./experience/WebsiteBookingExperiencePage.tsx";
import { WebsitePaymentPage } from "./payment/WebsitePaymentPage.tsx";
import { WebsiteBookingPolicyPage } from "./policyPages.tsx";
import { WebsiteSocialMediaIconPage } from "./WebsiteSocialMediaIconPage.tsx";

/**
 * The last test runs once for each key of this map, so a page added here is also checked for
 * access.
 */
const PAGES = {
  [ROUTES.SETTINGS_WEBSITE_APPEARANCE]: WebsiteAppearancePage,
  [ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE]: WebsiteBookingExperiencePage,
  [ROUTES.SETTINGS_WEBSITE_PAYMENT]: WebsitePaymentPage,
  [ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY]: WebsiteBookingPolicyPage,
  [ROUTES.SETTINGS_WEBSITE_SOCIAL_MEDIA_ICON]: WebsiteSocialMediaIconPage,
};
const WEBSITE = { businessId: SALON, clientId: "bookingWebsite" };

const open = (address: keyof typeof PAGES) => openSettings(address, PAGES);
/**
 * The type admits one extra number that the settings type doesn't know, so a test can check that
 * unknown keys survive a save.
 */
const store = (settings: BookingWebsiteClientSettings & { x?: number }) =>
  callPutClientSettings({ ...WEBSITE, settings });
/**
 * Matches the end of the button's accessible name, so other words may come before the field's
 * name.
 */
const visibilityOf = (field: string) => page.getByRole("button", { name: new RegExp(`${field}$`) });

/** From the last of `count` service tabs to the first. */
async function removeTabs(count: number) {
  // With a count of 4 the loop expects 3, 2, 1 and then 0 name fields, so it also proves that the
  // page showed exactly that many tabs.
  for (let left = count - 1; left >= 0; left--) {
    // The text filter keeps buttons that show the word and drops those that carry it only as an
    // accessible label.
    await page
      .getByRole("button", { name: "Remove", exact: true })
      .filter({ hasText: "Remove" })
      .last()
      .click();
    // Waits until the tab is gone, since the next click looks up the last button anew and could
    // otherwise hit the one that is vanishing.
    await expect.poll(() => textbox("Name").elements()).toHaveLength(left);
  }
}

// Every test starts on a desktop-sized screen with a fresh sign-in, so no session or local state
// carries over.
beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("old flags are shown as fields without an edit, and a save of another page keeps them and what no page knows", async () => {
  // Three cases of the old flags: phone is required although its show flag is false, name is
  // merely shown, and email has no flag and so is hidden.
  await store({ bf_cPhone: false, bf_cPhoneRequired: true, bf_cName: true, x: 7 });
  const { router, save } = await open(ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE);
  await expect.element(visibilityOf("Customer phone number")).toHaveTextContent("Required");
  await expect.element(visibilityOf("Customer name")).toHaveTextContent("Show");
  await expect.element(visibilityOf("Customer email")).toHaveTextContent("Hide");
  await expect.element(visibilityOf("Allergies")).toHaveTextContent("Hide");
  // Converting the old flags must not count as an edit, or the form would offer to cancel
  // something the user never did.
  await expect.element(button("Cancel")).toBeDisabled();

  // Leaves without saving, so the field list stored below comes from the save of the payment page.
  await router.navigate(ROUTES.SETTINGS_WEBSITE_PAYMENT);
  await page.getByRole("checkbox", { name: "Pay at store" }).click();
  await save("Website payment saved");
  // The list is taken out to be compared in order, and the rest is checked loosely for the old
  // flag, the unknown key and the new payment method.
  const { bf_customerFields = [], ...stored } = (await callGetClientSettings(WEBSITE)) ?? {};
  expect(bf_customerFields.map(({ fieldId, visibility }) => `${fieldId} ${visibility}`)).toEqual([
    "phone required",
    "name show",
    "email hide",
  ]);
  expect(stored).toMatchObject({ bf_cName: true, x: 7, p_cash: true });
});

test("fields are put in order by mouse and by keyboard, and Cancel brings their order back", async () => {
  const fields = ["phone", "name", "email"].map((fieldId) => ({
    fieldId,
    fieldType: "system" as const,
    visibility: "show" as const,
  }));
  await store({ bf_customerFields: fields });
  const { save } = await open(ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE);
  // The exact name matters, as "Move entry 1" would otherwise also match an entry 10.
  const handle = (place: number) =>
    page.getByRole("button", { name: `Move entry ${place}`, exact: true }).first();
  // Allergies is an attribute that isn't in the stored list, so seeing it means that the
  // attributes have loaded and the rows won't shift during the drag.
  await expect.element(visibilityOf("Allergies")).toBeVisible();
  // The first drag gives name, email, phone, and Cancel restores phone, name, email. The second
  // drag moves email to the front, giving email, phone, name. The keyboard then moves email down
  // by one, which ends in phone, email, name.
  await dragByMouse(handle(1), handle(3));
  await button("Cancel").click();
  await dragByMouse(handle(3), handle(1));
  (handle(1).element() as HTMLElement).focus();
  await userEvent.keyboard(" ");
  await expect.element(page.getByText("Entry 1 is lifted.")).toBeInTheDocument();
  // Only then does it listen to the keys.
  await catchUp();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(page.getByText("It would move to place 2.")).toBeInTheDocument();
  await userEvent.keyboard(" ");
  await save("Booking experience saved");
  const stored = await callGetClientSettings(WEBSITE);
  // Only the first three are compared, because attributes such as Allergies may follow them in the
  // stored list.
  expect(stored?.bf_customerFields?.slice(0, 3).map(({ fieldId }) => fieldId)).toEqual([
    "phone",
    "email",
    "name",
  ]);
});

test("one changed colour leaves the rest of the website's looks as it was stored", async () => {
  const address = { businessId: SALON, settingId: "W_C_1" } as const;
  const before = await getBusinessSetting(address);
  // Makes sure that the record holds settings beyond colours. Without them, the comparison at the
  // end would prove little.
  expect(before).toMatchObject({ version: 2, shopClosureDate: { start: { month: expect.any(Number) } } });
  const { save } = await open(ROUTES.SETTINGS_WEBSITE_APPEARANCE);
  await button("Buttons").click();
  // A text that is no colour must be refused at the save, with the reason tied to the field
  // itself.
  await textbox("Button background color").fill("no colour");
  await button("Save").click();
  await expect.element(textbox("Button background color")).toHaveAccessibleDescription(/not known/);
  await textbox("Button background color").fill("rgb(1 2 3)");
  await textbox("Button font size").fill("0.95");
  await button("Text").click();
  // The button font size and the fourth font size under Text are one stored value, so editing one
  // must show in the other.
  await expect.element(textbox("Font size").nth(3)).toHaveValue("0.95");
  await save("Website appearance saved");
  // An exact comparison, so any other altered key fails the test. The one colour is stored as hex
  // for all four button states, the size gains its unit, and the version rises from 2 to 2.1.
  expect(await getBusinessSetting(address)).toEqual({
    ...before,
    version: 2.1,
    theme: {
      ...Object(before?.theme),
      colorBackgroundButtonPrimaryDefault: "#010203",
      colorBackgroundButtonPrimaryHover: "#010203",
      colorBackgroundButtonPrimaryActive: "#010203",
      colorBackgroundButtonPrimaryDisabled: "#010203",
      fontSizeBodyM: "0.95rem",
    },
  });
});

test("a value whose save may have arrived can be put back", async () => {
  const charge = { id: "tea", name: "Tea", valueType: "amount" as const, amount: 5 };
  await store({ p_online_full: true, p_other_charges: [charge] });
  const { save } = await open(ROUTES.SETTINGS_WEBSITE_PAYMENT);
  await textbox("Amount").last().fill("50");
  // The connection is cut during the save, so the page can't tell whether the 50 arrived. Reading
  // is refused as well, which keeps it from finding out.
  await causeFault({ path: "/client/settings", method: "PUT", kind: "cut", times: 1 });
  await causeFault({ path: "/client/settings", method: "GET", kind: "refuse", status: 500 });
  await save("Error");
  await liftFaults();
  // 5 is the amount the page first loaded. If the form still took that for the stored value, it
  // would see no change and send nothing, and a 50 that did arrive would remain.
  await textbox("Amount").last().fill("5");
  await save("Website payment saved");
  expect((await callGetClientSettings(WEBSITE))?.p_other_charges).toEqual([charge]);
});

test("what a colleague changes in the website's lists while they are open stays beside what is changed here", async () => {
  // The id doubles as the name, which keeps the lists short to write and easy to compare.
  const charge = (id: string, amount: number) => ({ id, name: id, valueType: "amount" as const, amount });
  const field = (fieldId: string, visibility: "show" | "required") => ({
    fieldId,
    fieldType: fieldId === "phone" ? ("system" as const) : ("custom" as const),
    visibility,
  });
  const before = {
    p_online_full: true,
    p_other_charges: [charge("Towel", 3), charge("Tea", 2)],
    bf_customerFields: [field("phone", "show")],
  };
  await store(before);
  const { router, save } = await open(ROUTES.SETTINGS_WEBSITE_PAYMENT);
  // The page must hold the old amounts before the colleague's write, or there would be no two
  // versions to join.
  await expect.element(textbox("Amount").last()).toHaveValue("2.00");
  // The colleague raises Towel from 3 to 5 while Tea is changed from 2 to 4 here. Both changes
  // must survive, so the stored amounts end as 5 and 4.
  await store({ ...before, p_other_charges: [charge("Towel", 5), charge("Tea", 2)] });
  await textbox("Amount").last().fill("4");
  await save("Website payment saved");

  await router.navigate(ROUTES.SETTINGS_WEBSITE_BOOKING_EXPERIENCE);
  await expect.element(visibilityOf("Instagram")).toHaveTextContent("Hide");
  const withAllergies = [field("phone", "required"), field("allergies", "required")];
  // Starts from the current record, so that the colleague's write changes the field list and
  // leaves the charges just saved alone.
  await store({ ...(await callGetClientSettings(WEBSITE)), bf_customerFields: withAllergies });
  await visibilityOf("Instagram").click();
  await page.getByRole("option", { name: "Show" }).click();
  await save("Booking experience saved");
  const stored = await callGetClientSettings(WEBSITE);
  expect(stored?.p_other_charges).toMatchObject([{ amount: 5 }, { amount: 4 }]);
  // Hidden entries are left out, since the page may add them for attributes that were not in the
  // list. What counts is that the colleague's two fields stay and the one shown here follows them.
  expect(stored?.bf_customerFields?.filter(({ visibility }) => visibility !== "hide")).toEqual([
    ...withAllergies,
    field("instagram", "show"),
  ]);
  // The old flags are written along with the list: a required phone sets both its show flag and
  // its required flag.
  expect(stored).toMatchObject({ bf_cPhone: true, bf_cPhoneRequired: true });
});

test("services are arranged in tabs, which need a name", async () => {
  const { save } = await open(ROUTES.SETTINGS_WEBSITE_APPEARANCE);
  await button("Service").click();
  // Indexes count from zero, so this is the third tab. The one added next becomes the fourth.
  await expect.element(textbox("Name").nth(2)).toHaveValue("Face & body");
  await button("Add").last().click();
  // The new tab has no name yet, so this save must be refused.
  await button("Save").click();
  await expect.element(page.getByText("Name cannot be empty").first()).toBeVisible();
  await textbox("Name").last().fill("Quick visits");
  await page
    .getByRole("button", { name: /Add service$/ })
    .last()
    .click();
  await page.getByRole("option", { name: /Fringe trim/ }).click();
  await button("Add").nth(3).click();
  // The new tab is dragged from the fourth place to the third, which pushes "Face & body" to the
  // end.
  await dragByMouse(
    page.getByRole("button", { name: "Move entry 4", exact: true }).last(),
    page.getByText("Tab 3"),
  );
  await save("Website appearance saved");
  const readTabs = async () =>
    (await getBusinessSetting({ businessId: SALON, settingId: "W_C_1" }))?.serviceDisplayConfig;
  // The loose match still demands exactly four entries in this order. A chosen service is stored
  // twice, as an id and as an entry with its name.
  expect(await readTabs()).toMatchObject([
    { tabName: "Hair & colour" },
    { tabName: "Nails & brows" },
    { tabName: "Quick visits", serviceIds: ["hair-10"], services: [{ name: "Fringe trim" }] },
    { tabName: "Face & body" },
  ]);

  // Without any tab the site arranges the services by itself.
  await removeTabs(4);
  await save("Website appearance saved");
  // Removing the last tab stores null, not an empty list.
  expect(await readTabs()).toBeNull();
});

test("of two people who arrange the services, one renames a tab and fills it, and the other empties the list", async () => {
  const address = { businessId: SALON, settingId: "W_C_1" } as const;
  const readTabs = async () => (await getBusinessSetting(address))?.serviceDisplayConfig;
  const tab = (tabName: string, ...serviceIds: string[]) => ({
    tabName,
    services: serviceIds.map((serviceId) => ({ serviceId, name: serviceId })),
    serviceIds,
  });
  // Reads the record right before writing it, so only the tabs are replaced and the other
  // appearance settings stay.
  const storeTabs = async (...tabs: object[]) =>
    updateBusinessSetting({
      ...address,
      input: { ...(await getBusinessSetting(address)), serviceDisplayConfig: tabs },
    });
  await storeTabs(tab("Hair", "hair-1"), tab("Nails", "nails-1"));
  const { save } = await open(ROUTES.SETTINGS_WEBSITE_APPEARANCE);
  await button("Service").click();
  // The page still holds the tabs as first stored. The colleague adds a service to the first tab,
  // and the rename here touches the second, so the result must contain both.
  await storeTabs(tab("Hair", "hair-1", "hair-2"), tab("Nails", "nails-1"));
  await textbox("Name").last().fill("Hands");
  await save("Website appearance saved");
  expect(await readTabs()).toEqual([tab("Hair", "hair-1", "hair-2"), tab("Hands", "nails-1")]);

  // The page doesn't know of the Face tab yet. Emptying the list therefore removes just the two
  // tabs it shows, and the tab that was never seen here must survive.
  await storeTabs(tab("Hair", "hair-1", "hair-2"), tab("Hands", "nails-1"), tab("Face", "face-1"));
  await removeTabs(2);
  await save("Website appearance saved");
  expect(await readTabs()).toEqual([tab("Face", "face-1")]);
});

test("a tax over 100 and a 21st charge are refused where they can be mended, and an emptied tax is none", async () => {
  const charge = (name: string) => ({
    id: name,
    name,
    valueType: "amount" as const,
    amount: 1,
    percentage: 0,
  });
  // Starts right at the limit of 20 charges, so a single click on Add goes over it. The channel is
  // stored as a list to check that a save turns it into a plain string.
  await store({
    p_online_full: true,
    p_tax_perc: 6,
    p_online_channel: ["billplz"],
    p_other_charges: Array.from({ length: 20 }, (_, index) => charge(`Charge ${index}`)),
  });
  const { save } = await open(ROUTES.SETTINGS_WEBSITE_PAYMENT);
  await textbox("Tax").fill("101");
  await button("Add").click();
  // Unticking the rule hides its fields while they still hold two invalid values. The refused save
  // has to bring them back, or the user couldn't find what to mend.
  await page.getByRole("checkbox", { name: "Online full upfront payment" }).click();
  await expect.element(textbox("Tax")).not.toBeInTheDocument();
  await button("Save").click();
  await expect.element(page.getByText("There can be at most 20 additional charges")).toBeVisible();
  await expect.element(page.getByText("A percentage must be from 0 to 100").first()).toBeVisible();
  await button("Remove").last().click();
  // An emptied tax is stored as 0. If the key were merely left out of the save, the old 6 could
  // remain.
  await textbox("Tax").clear();
  await save("Website payment saved");
  const stored = await callGetClientSettings(WEBSITE);
  // The rule itself stays off: its fields came back for the mending, but that didn't tick it
  // again.
  expect(stored).toMatchObject({ p_online_full: false, p_tax_perc: 0, p_online_channel: "billplz" });
  expect(stored?.p_other_charges).toHaveLength(20);
});

test("a picture that could not be stored is told of and stays chosen, and a stored one can be removed", async () => {
  await store({ p_online_full: true, p_online_channel: "custom", p_tax_perc: 6 });
  const { save, listToasts } = await open(ROUTES.SETTINGS_WEBSITE_PAYMENT);
  await expect.element(page.getByText("Add payment instruction")).toBeVisible();
  const [chooser] = document.querySelectorAll<HTMLInputElement>('input[type="file"]');
  const picture = new File(["<svg xmlns='http://www.w3.org/2000/svg'/>"], "qr.svg", {
    type: "image/svg+xml",
  });
  // The lookup may yield undefined by its type. If no chooser were found, the upload would be
  // skipped and the expected message about the picture would fail the test.
  if (chooser) await userEvent.upload(chooser, picture);
  await textbox("Tax").fill("8");
  // The fault has no limit on its number of times, so uploads keep failing until the faults are
  // lifted.
  await causeFault({ method: "POST", path: "/assets", kind: "refuse" });
  await button("Save").click();
  await expect.poll(listToasts).toEqual(["Website payment saved, but without the new picture"]);
  // The tax was saved although the picture wasn't, so a failed upload doesn't undo the rest.
  expect(await callGetClientSettings(WEBSITE)).toMatchObject({ p_tax_perc: 8 });
  // Nothing but the picture is left to save now. A second message shows that it stayed chosen and
  // was tried again.
  await button("Save").click();
  await expect.poll(() => listToasts().length).toBe(2);
  await liftFaults();
  await save("Website payment saved");
  const readAddress = async () => (await callGetClientSettings(WEBSITE))?.p_custom_paym_instr_attachment;
  expect(await readAddress()).toMatch(/\/files\/.*svg$/);

  // The chooser comes back at once, but the stored address is cleared only by the save that
  // follows.
  await button("Remove the picture").click();
  await expect.element(page.getByText("Add payment instruction")).toBeVisible();
  await save("Website payment saved");
  expect(await readAddress()).toBe("");
});

test("a policy can be saved only once it was read, and a refused save keeps what was typed", async () => {
  const policy = { businessId: SALON, purpose: "orvellaClientBookingPolicy" } as const;
  // The refusal is set up before the page opens, so that it hits the very first read.
  const calls = watchCalls({ method: "GET", address: "/long-text/", trouble: "refuse" });
  const { save } = await open(ROUTES.SETTINGS_WEBSITE_BOOKING_POLICY);
  await expect.element(button("Try again")).toBeVisible();
  // Without the stored text there must be no Save, since an editor that starts blank could
  // overwrite a policy nobody has seen.
  await expect.element(button("Save")).not.toBeInTheDocument();
  await button("Try again").click();
  const editor = page.getByRole("textbox", { name: "Booking policy" });
  await expect.element(page.getByText(/We hold your chair/)).toBeVisible();

  await editor.fill("Come on time");
  // Only now is the write refused. The stored text must stay as it was and the typed one must
  // remain in the editor, so that saving again is enough.
  calls.expectTrouble({ method: "PUT", address: "/long-text/", trouble: "refuse" });
  await save("Error");
  expect((await callGetLongText(policy)).text).toContain("We hold your chair");
  await expect.element(page.getByText("Come on time")).toBeVisible();
  await save("Booking policy saved");
  // The typed words come back inside a heading, so the test also pins down the markup that gets
  // stored.
  expect(await callGetLongText(policy)).toEqual({ ...policy, text: "<h1>Come on time</h1>" });
});

test("links are whole addresses, and nothing that runs in a customer's browser", async () => {
  await store({ ext_threads: "https://threads.example/melati" });
  const { save } = await open(ROUTES.SETTINGS_WEBSITE_SOCIAL_MEDIA_ICON);
  // The first address lacks its scheme. The second has one, but it would run a script when opened.
  // Both must be refused.
  await textbox("Instagram").fill("instagram.com/melati");
  await textbox("TikTok").fill("javascript:alert(1)");
  await button("Save").click();
  // Two invalid fields give four messages, as each one appears twice on the page.
  await expect.poll(() => page.getByText("Invalid URL").elements().length).toBe(4);
  await textbox("Instagram").fill("https://instagram.com/melati");
  await textbox("TikTok").clear();
  await save("Social Media Icons saved");
  // The Threads link was never touched, so it shows that a save keeps the other links.
  expect(await callGetClientSettings(WEBSITE)).toMatchObject({
    ext_instagram: "https://instagram.com/melati",
    ext_threads: "https://threads.example/melati",
  });
});

test.for(Object.keys(PAGES))(
  "a branch's admin has no access to %s, and nothing is read for her",
  async (address) => {
    // Replaces the user signed in before each test with one who may not open these pages.
    await clearDevice();
    await signIn("weiling");
    // Watching starts after the sign-in and before the page opens, so it records what opening the
    // page sends.
    const { sent } = watchCalls();
    await open(address as keyof typeof PAGES);
    await expect
      .element(page.getByText("You don't have access to this page.", { exact: false }))
      .toBeVisible();
    // Other calls may go out. Those that would read website settings, appearance or policy texts
    // must not, because a notice over data already fetched would not be enough.
    expect(sent.filter((call) => /client\/settings|W_C_1|long-text/.test(call.address))).toEqual([]);
  },
);
