/*
 * Drives the four promotion editors in a real browser, from opening an address to reading back
 * what was saved. Most tests open a page through one helper, fill in fields by their labels, save,
 * and then compare the record in the held list. Changes by a colleague are played by putting a
 * record straight into that list while the page is open. The cases centre on what a form refuses,
 * what it forgets when a choice changes, and how two people's changes come together.
 */
import type { ComponentType } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import type { Discount } from "../../../../contracts/records/Voucher.ts";
import type { HeldList } from "../../../core/cache/HeldList.ts";
import { TimeZoneProvider } from "../../../core/time/TimeZoneProvider.tsx";
import { button, choose, openCatalogue, PLACE } from "../../../testing/catalogueTestTools.tsx";
import { catchUp, dragByMouse } from "../../../testing/kitTestTools.ts";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { PATTERN_LIST } from "../../records/useCommissionPatterns.ts";
import { DISCOUNT_LIST } from "../../records/useDiscounts.ts";
import { PROGRAM_LIST } from "../../records/useRewardPrograms.ts";
import { VOUCHER_LIST } from "../../records/useVouchers.ts";
import { CommissionPatternDetailsPage } from "./CommissionPatternDetailsPage.tsx";
import { DiscountDetailsPage } from "./DiscountDetailsPage.tsx";
import { DEFAULT_DISCOUNT } from "./offer/offerForms.ts";
import { RewardProgramDetailsPage } from "./RewardProgramDetailsPage.tsx";
import { CommissionRuleRow } from "./rules/CommissionRuleRow.tsx";
import { createCommissionRuleDefaults } from "./rules/ruleOptions.ts";
import { VoucherDetailsPage } from "./VoucherDetailsPage.tsx";

// With spy the real row is still drawn, but its calls are recorded, so a test can tell which rules
// were drawn again. Vitest lifts this call above the imports, so the pages get the spied row as
// well.
vi.mock("./rules/CommissionRuleRow.tsx", { spy: true });

/**
 * For a text, exact asks for the whole label in the same case. Labels with something added to them
 * are looked up by a pattern instead.
 */
const field = (name: string | RegExp) => page.getByLabelText(name, { exact: true });

/**
 * Reads from the list and not from the screen. It returns every match, so that a test can also
 * notice a second record of the same name.
 */
const findNamed = async <Item extends { name?: string }>(list: HeldList<Item>, name: string) =>
  (await list.list(PLACE)).filter((item) => item.name === name);

/**
 * The time zone is fixed, so that expected timestamps do not depend on the machine. Without a
 * level, openCatalogue is given undefined and decides for itself.
 */
const open = (Page: ComponentType, address: string, level?: PERMISSION_LEVEL) =>
  openCatalogue(
    () => (
      <TimeZoneProvider overrideTimeZone="Asia/Bangkok">
        <Page />
      </TimeZoneProvider>
    ),
    address,
    level,
  );

// The tests share one browser, so each starts by emptying the device and signs in afterwards. The
// wide viewport gives every test the same layout.
beforeEach(async () => {
  await page.viewport(1280, 2000);
  await clearDevice();
  await signIn("aisyah");
});

// Walks through a refused save first: 50.5 is not a whole minimum bill, so the message must appear
// before the condition type is changed to an item.
test("a new discount is saved with the names of its item and tag, and only with a whole minimum", async () => {
  const { save, visits } = await open(DiscountDetailsPage, "discounts/create");
  await field("Name").fill("Colour and spa");
  await choose(/Discount type/, /Category discount/);
  await choose(/Tag$/, "Colour");
  await page.getByRole("textbox", { name: "Percentage" }).fill("15");
  await choose(/condition type/i, "Total bill value");
  await field(/^Minimum bill/).fill("50.5");
  await button("Save").click();
  await expect.element(page.getByText("Invalid Minimum bill value").first()).toBeVisible();
  // A refused number that goes out of sight holds nothing up.
  await choose(/condition type/i, "Item");
  await choose(/Select one Item$/i, /Hydrating facial/);
  await save();
  const [saved] = await findNamed(DISCOUNT_LIST, "Colour and spa");
  // Names and catalogue type must be stored beside the ids, although the test only picks entries.
  // The quantity of 1 was not typed either.
  expect(saved).toMatchObject({
    type: "category-discount",
    discountOfferTag: { tagId: "colour", tagName: "Colour" },
    discountOfferPercentage: 15,
    discountConditionItem: { itemId: "face-3", itemName: "Hydrating facial", catalogueType: "Service" },
    discountConditionItemQuantity: 1,
    tagIds: [],
  });
  // The 50.5 belongs to the condition type that was left, so it has to be gone from the record and
  // not just from the screen.
  expect(saved).not.toHaveProperty("discountConditionTotalPrice");
  // Saving a new record leads to its details address. The visit may come a moment after the save,
  // hence the polling.
  await expect.poll(() => visits).toEqual([`/catalogues/discounts/details/${saved?.discountId}`]);
});

// The 15 typed as a percentage must not count once the discount is given as an amount: the second
// attempt has to ask for the amount.
test("a discount says what it lacks, also when another choice asks for another field", async () => {
  await open(DiscountDetailsPage, "discounts/create");
  const percentage = page.getByRole("textbox", { name: "Percentage" });
  await button("Save").click();
  await expect.element(percentage).toHaveAccessibleDescription("Percentage cannot be empty");
  await field("Name").fill("Spring Sale");
  await percentage.fill("15");
  await page.getByText("Amount", { exact: true }).click();
  await button("Save").click();
  await expect
    .element(page.getByRole("textbox", { name: "Amount" }))
    .toHaveAccessibleDescription("Amount cannot be empty");
  // While the message about the amount stands, saving stays blocked.
  await expect.element(button("Save")).toBeDisabled();
});

// Follows the list of missing fields through several choices. A message goes when its field no
// longer applies, and a field that newly applies is not complained about until the next attempt to
// save.
test("a voucher says what its type and condition lack, until another is chosen or it is there", async () => {
  const { save } = await open(VoucherDetailsPage, "vouchers/create");
  const listMissing = () => {
    const said = page.getByText(/cannot be empty$/).elements();
    // One message can show in more than one place, so the set drops the doubles, and sorting makes
    // the result independent of their order on the page. "Minimum bill cannot be empty" becomes
    // "Minimum bill".
    return [...new Set(said.map(({ textContent }) => textContent.replace(" cannot be empty", "")))].sort();
  };
  await field("Name").fill("A treat");
  await choose(/Voucher type/, /Complimentary item/);
  await choose(/condition type/i, "Total bill value");
  await button("Save").click();
  await expect.poll(listMissing).toEqual(["Item", "Minimum bill"]);
  await choose(/condition type/i, "Tag");
  // The minimum bill is no longer asked for. The tag now is, but it stays unmentioned because
  // nobody has tried to save since.
  await expect.poll(listMissing).toEqual(["Item"]);
  await choose(/Voucher type/, /Category discount/);
  await expect.poll(listMissing).toEqual([]);
  await choose(/Voucher type/, /Complimentary item/);
  await button("Save").click();
  // Both are missing after this attempt: the item that the voucher gives and the tag that its
  // condition needs.
  await expect.poll(listMissing).toEqual(["Item", "Tag"]);
  await choose(/Tag$/, "Colour");
  await choose(/Item$/, /Hydrating facial/);
  await expect.poll(listMissing).toEqual([]);
  await save();
  const [saved] = await findNamed(VOUCHER_LIST, "A treat");
  expect(saved).toMatchObject({
    discountConditionTag: { tagId: "colour" },
    discountOfferItem: { itemId: "face-3" },
  });
});

// The source is available in one branch only, and the copy has to keep that branch and the
// percentage while its name and reference are changed.
test("a copy waits for its source, also for one of another branch, and leaves it alone", async () => {
  const fields: Discount = {
    ...DEFAULT_DISCOUNT,
    name: "Spring Sale",
    reference: "SS1",
    availBranches: ["gurney"],
    discountOfferPercentage: 5,
  };
  const source = await DISCOUNT_LIST.put(PLACE, fields);
  const { save } = await open(DiscountDetailsPage, `discounts/create?duplicate=${source.discountId}`);
  await expect.element(field("Name")).toHaveValue("Spring Sale (Copy)");
  await save();
  // Comparing with the whole source shows that it was not altered and that no second record took
  // its name.
  expect(await findNamed(DISCOUNT_LIST, "Spring Sale")).toEqual([source]);
  expect(await findNamed(DISCOUNT_LIST, "Spring Sale (Copy)")).toMatchObject([
    { reference: "SS1-copy", availBranches: ["gurney"], discountOfferPercentage: 5 },
  ]);
});

// The form was opened before the colleague's change and touches the end date only, so the save
// must carry the date without bringing back the old amount.
test("a voucher's days are those of the business, and a colleague's change of another field stays", async () => {
  const { save } = await open(VoucherDetailsPage, "vouchers/details/welcome-back");
  await page.getByText("Exact date").click();
  const [before] = await findNamed(VOUCHER_LIST, "Welcome back: RM 15 off");
  // The check is there for the type. If the voucher were absent, the expectations on the saved one
  // would fail.
  if (before) await VOUCHER_LIST.put(PLACE, { ...before, discountOfferAmount: 20 });
  await page.getByRole("group", { name: "End date" }).getByRole("spinbutton").first().click();
  // The digits are typed in one go from the first part of the date field, starting with the year.
  await userEvent.keyboard("20260505");
  await save();
  const [saved] = await findNamed(VOUCHER_LIST, "Welcome back: RM 15 off");
  // The day starts at midnight in Asia/Bangkok, seven hours ahead of UTC. Accordingly 1777914000
  // lies 61200 seconds, or 17 hours, into the previous UTC day.
  expect(saved?.validity).toEqual({ type: "exact-date", fixedEnd: 1777914000 });
  expect(saved?.discountOfferAmount).toBe(20);
  // The colleague's amount must also reach the open form, where it is shown with two decimals.
  await expect.element(page.getByRole("textbox", { name: "Amount" })).toHaveValue("20.00");
});

// Covers the worth of a point, which follows the rate as it is typed, and a redemption rule whose
// items belong to the type it had before.
test("a programme says what a point is worth, and a rule of another kind forgets its items", async () => {
  const { save, appStore } = await open(RewardProgramDetailsPage, "rewardProgram/details/melati-points");
  await expect.element(page.getByText(/worth 0\.05 MYR/)).toBeVisible();
  await expect.element(button("Save")).toBeDisabled();
  await field("Point to cash rate").fill("3");
  // At 3 points to one unit of cash a point is worth 1/3, shown as 0.33.
  await expect.element(page.getByText(/worth 0\.33 MYR/)).toBeVisible();
  await choose(/Catalogue item type/, "Products");
  await field("Points to redeem").fill("800");
  // What was typed outlives a change of branch.
  appStore.setState({ currBranch: { branchId: "gurney", name: "Gurney" } });
  await save();
  const [saved] = await findNamed(PROGRAM_LIST, "Melati points");
  expect(saved?.conditions?.collection).toHaveLength(2);
  // The rule keeps its id but loses its items, since those were not products. The points are
  // stored both as a number and as text, and the two must agree.
  expect(saved?.conditions?.redemption).toEqual([
    { id: "hair-spa", itemType: "Product", itemIds: [], redemptionPoints: 800, redemptionPointsStr: "800" },
  ]);
});

// The page starts from rates 1, 2, 3. The colleague reorders them to 3, 15, 10, 2, with one rule
// added and one changed, while this user turns the 2 into 20.
test("two people change one pattern's rules, and the last one, which decides, stays last", async () => {
  const rule = (commsValue: number) => ({ ...createCommissionRuleDefaults(), commsValue });
  const [first, second, third] = [rule(1), rule(2), rule(3)];
  const pattern = await PATTERN_LIST.put(PLACE, {
    patternId: "create",
    name: "Shared",
    version: 1,
    conditions: [first, second, third],
  });
  const { save } = await open(CommissionPatternDetailsPage, `commissionPattern/details/${pattern.patternId}`);
  const added = rule(15);
  const theirs = { ...pattern, conditions: [third, added, { ...first, commsValue: 10 }, second] };
  await PATTERN_LIST.put(PLACE, theirs);
  // The page still shows the order it was opened with, so index 1 is the rule with rate 2 and not
  // the added one.
  await page.getByRole("textbox", { name: "Percentage" }).nth(1).fill("20");
  await save();
  const [saved] = await findNamed(PATTERN_LIST, "Shared");
  // The colleague's order, new rule and 10 all survive, and the 20 lands on the rule it was meant
  // for. Merging by place would have overwritten the 15.
  expect(saved?.conditions?.map(({ commsValue }) => commsValue)).toEqual([3, 15, 10, 20]);
});

// Goes through reordering by mouse and by keyboard, then checks which rows are drawn while typing,
// and last that a colleague's save disturbs neither the order nor the focus.
test("rules change places, are drawn singly, and outlive a colleague's save", async () => {
  const forAll = { ...createCommissionRuleDefaults(), memberIds: ["ALL"] };
  // The ids are set by hand, so that the recorded rows can be recognised further down.
  const conditions = [1, 2, 3].map((commsValue) => ({ ...forAll, id: `rule-${commsValue}`, commsValue }));
  const pattern = await PATTERN_LIST.put(PLACE, {
    patternId: "create",
    name: "Three rules",
    version: 2,
    conditions,
  });
  const { save, readAgain } = await open(
    CommissionPatternDetailsPage,
    `commissionPattern/details/${pattern.patternId}`,
  );
  const rates = page.getByRole("textbox", { name: "Percentage" });
  const readRates = () => rates.elements().map((input) => (input as HTMLInputElement).value);
  await dragByMouse(button("Move entry 1"), button("Move entry 3"));
  // Entries trade places rather than shift along: moving the first onto the third gives 3, 2, 1,
  // where a shift would give 2, 3, 1.
  await expect.poll(readRates).toEqual(["3", "2", "1"]);
  await button("Cancel").click();
  await expect.poll(readRates).toEqual(["1", "2", "3"]);
  button("Move entry 1").element().focus();
  await userEvent.keyboard(" ");
  await expect.element(page.getByText("Entry 1 is lifted.")).toBeInTheDocument();
  await catchUp();
  // Space lifts the entry and a second space puts it down. Each arrow press waits for its
  // announcement, so that the next one is not sent too early.
  for (const place of [2, 3]) {
    await userEvent.keyboard("{ArrowDown}");
    await expect.element(page.getByText(`It would change places with entry ${place}.`)).toBeInTheDocument();
  }
  await userEvent.keyboard(" ");
  await expect.poll(readRates).toEqual(["3", "2", "1"]);

  await readAgain();
  await rates.nth(1).click();
  await catchUp();
  // Calls up to here include the first drawing and the focus change, so they are cleared just
  // before typing.
  vi.mocked(CommissionRuleRow).mockClear();
  // The middle rule holds 2, and a 5 typed at its end makes 25.
  await userEvent.keyboard("{End}5");
  const drawn = vi.mocked(CommissionRuleRow).mock.calls.map(([{ rule }]) => rule.id);
  // A row may be drawn more than once for one key, so ids are compared as sets. Only the middle
  // rule may appear in it.
  expect(new Set(drawn)).toEqual(new Set([conditions[1]?.id]));

  // The colleague's record still has the old order and rates. The open form should take over the
  // reference, which was not touched there, and keep its own rules.
  await PATTERN_LIST.put(PLACE, { ...pattern, reference: "NEW" });
  await readAgain();
  await expect.element(field(/^Reference/)).toHaveValue("NEW");
  await expect.element(rates.nth(1)).toHaveFocus();
  await save();
  const [first, second, third] = conditions;
  const [saved] = await findNamed(PATTERN_LIST, "Three rules");
  expect(saved?.conditions).toEqual([third, { ...second, commsValue: 25 }, first]);
});

// Adding a rule and removing it again brings the form back to where it began, so Save has to be
// disabled once more.
test("a new pattern counts as changed only while it differs, and needs a type", async () => {
  const { save, readAgain } = await open(CommissionPatternDetailsPage, "commissionPattern/create");
  await button("Add").click();
  await expect.element(page.getByRole("combobox", { name: "Members" })).toBeVisible();
  await button("Remove").click();
  await expect.element(button("Save")).toBeDisabled();
  await field("Name").fill("Half typed");
  await button("Add").click();
  await button("Save").click();
  const missing = page.getByRole("radiogroup").getByText("Pattern type cannot be empty");
  await expect.element(missing).toBeVisible();
  await page.getByText("Version 1").click();
  // Version 1 does not show the members of a rule, so the field seen earlier has to disappear.
  await expect.element(page.getByRole("combobox", { name: "Members" })).not.toBeInTheDocument();
  // Another new pattern arrives in the list while this one is half typed. Reading again must not
  // mix the two or drop the typed name.
  await PATTERN_LIST.put(PLACE, { patternId: "create", name: "A colleague's" });
  await readAgain();
  await save();
  const [saved] = await findNamed(PATTERN_LIST, "Half typed");
  // The added rule was not filled in, so it is saved with its starting values.
  expect(saved).toMatchObject({ version: 1, conditions: [{ workType: "sales", commsValue: 0 }] });
  expect(saved).not.toHaveProperty("status");
});

// The two rules differ on purpose: the first has no memberIds at all and the second keeps the
// default list. Under version 2 only the second is held back.
test("a pattern that pays each member by the rules is saved only if every rule names some", async () => {
  const rule = { ...createCommissionRuleDefaults(), commsValue: 10 };
  const { memberIds: _all, ...forAll } = { ...createCommissionRuleDefaults(), commsValue: 5 };
  const { patternId } = await PATTERN_LIST.put(PLACE, {
    patternId: "create",
    name: "Each by the rules",
    version: 1,
    conditions: [forAll, rule],
  });
  const { save } = await open(CommissionPatternDetailsPage, `commissionPattern/details/${patternId}`);
  const missing = page.getByText("Members cannot be empty");
  await page.getByText("Version 2").click();
  await button("Save").click();
  // Above the page and at the field.
  await expect.element(missing).toHaveLength(2);
  // Under version 1 the member check does not apply, so the messages go. They come back with the
  // next attempt to save under version 2.
  await page.getByText("Version 1").click();
  await expect.element(missing).toHaveLength(0);
  await page.getByText("Version 2").click();
  await button("Save").click();
  await expect.element(missing).toHaveLength(2);
  // The last box belongs to the second rule, the one that was refused. Escape then closes the open
  // choices before saving.
  await page.getByRole("combobox", { name: "Members" }).last().click();
  await page.getByRole("option", { name: "All members" }).click();
  await userEvent.keyboard("{Escape}");
  await expect.element(missing).toHaveLength(0);
  await save();
  const [saved] = await findNamed(PATTERN_LIST, "Each by the rules");
  expect(saved).toMatchObject({ version: 2, conditions: [forAll, { ...rule, memberIds: ["ALL"] }] });
});

// Covers an unknown record to open and an unknown one to copy. The address fills the %s in the
// title.
test.each([
  ["commissionPattern/details/nobody", CommissionPatternDetailsPage],
  ["discounts/create?duplicate=nobody", DiscountDetailsPage],
])("%s says that there is no such record", async (address, Page) => {
  await open(Page, address);
  await expect.element(page.getByText(/not found$/)).toBeVisible();
  // The button must be absent altogether and not merely disabled, as there is no record to save.
  expect(button("Save").query()).toBeNull();
});

// The typed name contains markup, and finding the heading by that literal text shows that it is
// displayed as characters and not turned into an element.
test("who may only look can type, but neither save nor duplicate", async () => {
  await open(DiscountDetailsPage, "discounts/details/first-visit", 1);
  await field("Name").fill("<b>Mine</b>");
  await expect.element(page.getByRole("heading", { name: "<b>Mine</b>" })).toBeVisible();
  await expect.element(button("Save")).toBeDisabled();
  await button("More").click();
  // The menu entry stays visible to this user and is marked as disabled for assistive technology.
  await expect
    .element(page.getByRole("menuitem", { name: "Duplicate" }))
    .toHaveAttribute("aria-disabled", "true");
});
