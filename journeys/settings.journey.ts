// An owner sets her business up while the platform refuses, is slow and loses its answers, and the till obeys.
import type { Page } from "playwright";
import type { PosSettings } from "../contracts/records/PosSettings.ts";
import type { Fault } from "../platform/faults.ts";
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { mallTerminalsOf } from "../platform/services/integrationCalls.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { goToReview, MASK, nameButton, pressArea } from "./saleSteps.ts";
import { PICTURE } from "./troubles.ts";

/**
 * The message is what `save` looks for on the page, to know that the refusal has been shown.
 */
const REFUSAL = { kind: "refuse", status: 409, body: { message: "Not today" } } as const;

/**
 * A string without `exact` matches a part of the name in either case: "Name" would also find
 * "First name".
 */
const textbox = (page: Page, name: string) => page.getByRole("textbox", { name });

journey.override("visit", { as: "owner" });

/**
 * One form's save as `save` tries it out. `readStored` has to read the store anew at each call,
 * because what it gives before and after a press is compared.
 */
interface Write {
  call: Pick<Fault, "method" | "path">;
  readStored: () => unknown;
  toast: string;
  button?: string | RegExp;
  /** What the second try runs into. */
  trouble: "delay" | "drop" | "cut";
}

// The forms are filled in one after another on the same platform, so a fault left standing by one
// would strike the next. The journey goes from the business to its branches, members, till,
// customers, messages and mall terminals.
journey("what is typed is stored once, and said to be saved only then", async ({ page, dashboard }) => {
  const { store, faults } = dashboard.platform;

  /** A page whose document cannot be read offers nothing to save. */
  async function openAfterFailedRead(address: string, path: string) {
    // No `times` here, unlike in `save`: the refusal stands until `lift`, even if the page asks
    // more than once.
    faults.add({ method: "GET", path, ...REFUSAL });
    await page.goto(address);
    await expect(nameButton(page, "Try again")).toBeVisible();
    await expect(nameButton(page, /^Save/)).toHaveCount(0);
    faults.lift();
    await nameButton(page, "Try again").click();
  }

  /** The first try is refused. The second, a double press, has to do with what was typed before the first. */
  async function save({ call, readStored, toast, button = "Save", trouble }: Write) {
    const before = readStored();
    // Refused once only, so that the next press meets just the trouble chosen for it.
    faults.add({ ...call, ...REFUSAL, times: 1 });
    await nameButton(page, button).click();
    await expect(page.getByText("Not today").first()).toBeVisible();
    await expect(page.getByText(toast, { exact: true })).toHaveCount(0);
    // A refusal must leave the store as it was, and the page must not have spoken of success.
    expect(readStored()).toEqual(before);

    // The fault lasts beyond one call, so both presses of the double click fall under it. With
    // "drop" or "cut" the page loses an answer, and still has to find out whether its write
    // arrived.
    faults.add({ ...call, kind: trouble, milliseconds: 700 });
    await nameButton(page, button).dblclick();
    // Exactly one message: a second one would mean that the double press had saved twice.
    await expect(page.getByText(toast, { exact: true })).toHaveCount(1);
    // The store must have changed by the time the message is there. How many records came of it is
    // for the caller to check.
    expect(readStored()).not.toEqual(before);
    faults.lift();
  }

  const readBusiness = () => shelfOf(store, "businesses").get(businessId, businessId);
  // Kept from before the first change, to show below that nothing but the name was touched.
  const business = readBusiness();
  await openAfterFailedRead("/settings/business/general", `/business/${businessId}`);
  await nameButton(page, /Time zone/i).click();
  const search = textbox(page, "Search...");
  await search.fill("tok");
  // Chinese is typed in letters. This key keeps them, and chooses no zone.
  await search.dispatchEvent("keydown", { key: "Enter", isComposing: true });
  await search.press("Escape");
  await search.press("Escape");
  await textbox(page, "Business name").fill("Melati & Co");
  await save({
    call: { method: "PATCH", path: "/business/" },
    readStored: readBusiness,
    toast: "Business settings saved",
    trouble: "drop",
  });
  // Equal in every other field, the time zone included: the search for "tok" above has left no
  // trace.
  expect(readBusiness()).toEqual({ ...business, name: "Melati & Co" });

  // Filtered by name and not cut to one, so that a branch created twice would show as two.
  const listBranches = () =>
    shelfOf(store, "branches")
      .list(businessId)
      .filter(({ name }) => name === "Ipoh");
  await page.goto("/settings/branch/create");
  await textbox(page, "Branch name").fill("Ipoh");
  await textbox(page, "Phone number").fill("0123456789");
  await save({
    call: { method: "PUT", path: "/branches" },
    readStored: listBranches,
    toast: "Branch details saved",
    trouble: "drop",
  });
  // A list must match in length too, so this also says that there is one Ipoh. The number typed as
  // 0123456789 is stored with the country code in place of its leading 0.
  expect(listBranches()).toMatchObject([{ contacts: { phoneNo: "+60123456789" } }]);
  // It is in the switcher at once, and the page follows when the shell takes another branch.
  await nameButton(page, "Bangsar").click();
  await expect(page.getByRole("dialog").getByText("Ipoh")).toBeVisible();
  // From here on Gurney is the chosen branch; the message template further down is looked up under
  // it.
  await page.getByRole("dialog").getByText("Gurney, Penang").click();
  await expect(page).toHaveURL(/branch\/details\/gurney$/);

  const listInvited = () =>
    shelfOf(store, "members")
      .list(businessId)
      .filter(({ userEmail }) => userEmail === "zara@shop.my");
  await page.goto("/team/invite");
  await textbox(page, "First name").fill("Zara");
  await textbox(page, "Email").fill("zara@shop.my");
  await page.getByRole("radio", { name: "Account access", exact: true }).check();
  await save({
    call: { method: "PUT", path: "/users/create" },
    readStored: listInvited,
    toast: "Member saved",
    button: "Send",
    trouble: "cut",
  });
  // One member, although the answer to the invitation was cut off and the button pressed twice.
  expect(listInvited()).toMatchObject([{ userFirstName: "Zara", state: "invited" }]);

  const readPos = (): PosSettings | undefined => shelfOf(store, "settings").get(businessId, "POS");
  const pos = readPos();
  await openAfterFailedRead("/settings/checkout/charges", "/s/POS");
  await textbox(page, "Default tax rate").fill("6");
  await save({
    call: { method: "PUT", path: "/s/POS" },
    readStored: readPos,
    toast: "Settings saved",
    trouble: "delay",
  });
  // The old settings are spread in, so a save that dropped one of them would fail here. The rate
  // typed as text is stored as a number.
  expect(readPos()).toMatchObject({ ...pos, defaultTaxRate: 6 });

  const listAttributes = () =>
    shelfOf(store, "customerAttributes").get(businessId, businessId)?.customerAttributesConfig ?? [];
  // The fields all lie in one document, so a second copy would show as a count that is too high by
  // one.
  const attributeCount = listAttributes().length;
  await openAfterFailedRead("/settings/customers/attributes", "/customer-attribute-config");
  // The page may already show fields of this kind; `last` picks the button here, and then the
  // field just added.
  await nameButton(page, "Text").last().click();
  await textbox(page, "Field name").last().fill("Favourite tea");
  await save({
    call: { method: "PUT", path: "/customer-attribute-config" },
    readStored: listAttributes,
    toast: "Customer attributes saved",
    trouble: "cut",
  });
  expect(listAttributes()).toHaveLength(attributeCount + 1);
  expect(JSON.stringify(listAttributes().at(-1))).toContain("Favourite tea");

  // Templates are kept by branch, under the business and the branch joined by a bar.
  const listTemplates = () =>
    shelfOf(store, "manualTemplates")
      .list(`${businessId}|gurney`)
      .filter(({ templateName }) => templateName === "Raya");
  await page.goto("/settings/communications/messageTemplate/create");
  await textbox(page, "Name").fill("Raya");
  await save({
    call: { method: "PUT", path: "/manualTemplate" },
    readStored: listTemplates,
    toast: "Message template saved",
    trouble: "cut",
  });
  expect(listTemplates()).toHaveLength(1);

  // Read for both branches, because the check below asks only that one of them holds the new
  // settings. A branch without a terminal gives undefined.
  const listTerminals = () =>
    ["bangsar", "gurney"].map((branchId) => mallTerminalsOf(store).get(businessId, branchId)?.config);
  await openAfterFailedRead("/settings/business/integrations/tangent", "/tangent/config/");
  await textbox(page, "Machine ID").fill("M-76");
  await textbox(page, "Username").fill("melati");
  await page.getByLabel(/^Password/).fill("secret");
  await save({
    call: { method: "PUT", path: "/tangent/config/" },
    readStored: listTerminals,
    toast: "Mall sales (Tangent / DCS) saved",
    button: /^Save/,
    trouble: "cut",
  });
  // The password is not compared here; it is the subject of what follows.
  expect(listTerminals()).toContainEqual(expect.objectContaining({ machineId: "M-76", username: "melati" }));

  // No read tells whether a password has replaced another, so this lost answer counts as a failure.
  await page.getByLabel(/^Password/).fill("new secret");
  // Neither refused first nor lifted afterwards: the journey ends with this fault in place.
  faults.add({ method: "PUT", path: "/tangent/config/", kind: "cut" });
  await nameButton(page, /^Save/).click();
  await expect(
    page
      .getByRole("alert")
      .filter({ hasText: /connection/i })
      .first(),
  ).toBeVisible();
  // What was typed stays in the field, so the owner can send it again.
  await expect(page.getByLabel(/^Password/)).toHaveValue("new secret");
});

journey("a new sale takes the saved charge, rounding and payment methods", async ({ page, dashboard }) => {
  const products = shelfOf(dashboard.platform.store, "products");
  for (const mask of products.list(businessId).filter(({ name }) => name === MASK)) {
    // RM 95.90 is chosen for its odd cents: the total below then differs with and without
    // rounding. The price must be set before a page reads the products.
    products.put(businessId, mask.productId, { ...mask, price: { ...mask.price, amount: 95.9 } });
  }
  async function save() {
    await nameButton(page, "Save").click();
    // Each caller leaves the page next, so the write has to be confirmed first.
    await expect(page.getByText("Settings saved")).toBeVisible();
  }
  async function ringUpMask() {
    await page.goto("/checkout/menu");
    await nameButton(page, /^Products?$/).click();
    // `addMask` would look for the tile with the old price.
    await pressArea(page, `${MASK} RM 95.90`);
  }

  await page.goto("/settings/checkout/charges");
  // The saved settings have to be on the page before a charge is added to them. The 8 percent also
  // enter the totals below.
  await expect(textbox(page, "Default tax rate")).toHaveValue("8");
  await nameButton(page, "Add").click();
  await textbox(page, "Name").fill("Service charge");
  await textbox(page, "Percentage").fill("10");
  await save();
  await page.goto("/settings/checkout/paymentMethods");
  // The second of these buttons belongs to the card, as the missing "Card" at the payment shows.
  await nameButton(page, "Disable").nth(1).click();
  await save();
  await ringUpMask();
  // 95.90 with a charge of 10 percent is 105.49, and with 8 percent tax 113.93, which is rounded
  // to the nearest five cents: 113.95.
  await expect(nameButton(page, "Continue RM 113.95")).toBeVisible();
  await goToReview(page);
  await expect(nameButton(page, "E-Wallet")).toBeVisible();
  // Checked after the e-wallet has appeared, since a list that was still loading would lack the
  // card as well.
  await expect(nameButton(page, "Card")).toHaveCount(0);

  await page.goto("/settings/checkout/charges");
  await nameButton(page, /Rounding settings$/).click();
  await page.getByRole("option", { name: "Never" }).click();
  await save();
  await ringUpMask();
  // The same sale without rounding, with the charge still in force.
  await expect(nameButton(page, "Continue RM 113.93")).toBeVisible();
});

journey(
  "the checklist starts the tour, and the shell follows what is saved on it",
  async ({ page, dashboard }) => {
    // Runs before the page's own scripts, so the home page finds this board at its first look: the
    // checklist to start from, and one figure in which the currency can be seen.
    await page.addInitScript(() => {
      const board = [{ id: "gettingStartedGuide" }, { id: "statSalesToday" }];
      localStorage.setItem("ConfigurableDashboards-widgets-layout-v3", JSON.stringify(board));
    });
    await page.goto("/home");
    await page.getByText("Set up your business profile").click();
    await expect(page.getByText("1 / 6")).toBeVisible();
    await textbox(page, "Business name").fill("Melati & Co");
    await page.locator("input[type=file]").setInputFiles(PICTURE);
    await nameButton(page, /Currency$/).click();
    await page.getByRole("option", { name: "฿ (Thai Baht)" }).click();
    await nameButton(page, "Save").click();
    await expect(page.getByText("Business settings saved")).toBeVisible();
    // Saving must also end the tour, which was at its first of six steps.
    await expect(nameButton(page, /of the tour/)).toHaveCount(0);

    await page.goBack();
    // Back on the home page, the figure has to show the new currency without a fresh `goto`.
    await expect(page.locator("[data-item-id=statSalesToday]")).toContainText("฿");
    await nameButton(page, "Account").click();
    // The logo's address comes into being with the save, so it is read from the store and then
    // compared with the picture in the shell.
    const { businessLogoUrl = "" } =
      shelfOf(dashboard.platform.store, "businesses").get(businessId, businessId) ?? {};
    await expect(page.getByRole("img", { name: "Melati & Co" })).toHaveAttribute("src", businessLogoUrl);
  },
);
