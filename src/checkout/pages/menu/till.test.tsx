/*
 * Drives the checkout in a real browser, from tapping tiles to saving, reopening and deleting
 * carts. Before each test the device is cleared and a member signed in; a test then prepares its
 * records and faults, opens the till at an address and checks what the screen, the cart or the
 * recorded calls show. Records written through the calls are not removed by the shared setup, so
 * tests compare against counts taken beforehand or restore what they changed. Faults are placed
 * just before the step that should meet them.
 */
import type { ReactNode } from "react";
import { Link, Route, Routes, useLocation } from "react-router";
import { beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { type Locator, page, userEvent } from "vitest/browser";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { callSetService } from "../../../catalogue/records/serviceCalls.ts";
import { PATTERN_LIST } from "../../../catalogue/records/useCommissionPatterns.ts";
import { PROGRAM_LIST } from "../../../catalogue/records/useRewardPrograms.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { callCustomerNote } from "../../../customers/records/noteCalls.ts";
import { grantVouchers } from "../../../customers/records/redeemables/grantVouchers.ts";
import { storeBooking } from "../../../testing/bookingEditorTestTools.tsx";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { addCustomer, BRANCH } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { createEmptyCart } from "../../records/cart/createEmptyCart.ts";
import { listCartDrafts, saveCartDraft } from "../../records/cartDraftCalls.ts";
import { CheckoutLayout } from "../CheckoutLayout.tsx";
import { CheckoutHubPage } from "../hub/CheckoutHubPage.tsx";
import { CheckoutMenuPage } from "./CheckoutMenuPage.tsx";
import { MobileCheckoutMenuPage } from "./MobileCheckoutMenuPage.tsx";

/**
 * The business and branch that record calls in these tests are scoped to, so that drafts and
 * settings written directly are the ones the opened till reads.
 */
const TILL = { businessId: SALON, branchId: BRANCH };
/** Holds two bundles, loose items and 200 points. */
const REGULAR = `${ROUTES.CHECKOUT_MENU}?customerId=customer-1`;

// The device is cleared before the sign-in, not after it, so that what the sign-in leaves there
// survives into the test.
beforeEach(async () => {
  // A wide window is the default. A test for a phone must change it before opening the till,
  // because the page is chosen at that moment.
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Prints path and query together, so that a test can tell a query that has left the address from
 * one that is still waiting.
 */
const Address = () => <output data-testid="address">{useLocation().pathname + useLocation().search}</output>;

/**
 * Chooses between the two menu pages once, when it is called: a width of 390 gets the phone page,
 * while 844 is not below 640 and gets the wide one. Resizing afterwards does not swap them. What
 * is passed as `above` stands outside the routes, so its links stay on screen whichever page is
 * shown.
 */
const openTill = (address: string, more: Parameters<typeof drawInSalon>[1] = {}, above?: ReactNode) =>
  drawInSalon(
    <div style={{ height: "100dvh" }}>
      {above}
      <Routes>
        <Route element={<CheckoutLayout />}>
          <Route path={ROUTES.CHECKOUT_CARTS} element={<CheckoutHubPage />} />
          <Route
            path={ROUTES.CHECKOUT_MENU}
            element={innerWidth < 640 ? <MobileCheckoutMenuPage /> : <CheckoutMenuPage />}
          />
        </Route>
      </Routes>
      <Address />
    </div>,
    { address, ...more },
  );

/**
 * Locators search the page anew each time they are used, so these can be shared by all tests and
 * refer to whichever dialog or cart is open at that moment.
 */
const dialog = page.getByRole("dialog");
const cart = page.getByRole("list", { name: "Cart" });
/**
 * With `exact`, a text must match the whole name: "Top up" does not hit "Top up credit", nor
 * "Redeem" the tab "Redeemable bundles". A pattern is matched as it is written, which is why tiles
 * are found by the start of their name.
 */
const button = (name: string | RegExp, within: Pick<Locator, "getByRole"> = page) =>
  within.getByRole("button", { name, exact: true });
const press = (name: string | RegExp, within?: Locator) => button(name, within).click();
/** The button of a tile or a card lets the pointer through to what is seen there. */
async function tap(name: string | RegExp, within?: Locator) {
  // A forced click skips the checks that a normal click makes before it acts, so the button's
  // presence is awaited separately.
  await expect.element(button(name, within)).toBeInTheDocument();
  await button(name, within).click({ force: true });
}
/**
 * Looks in the dialog alone, so a field of the page behind it is never filled by mistake.
 */
const field = (name: string) => dialog.getByRole("textbox", { name });
/**
 * Polled, because navigation finishes some time after the click or the read that causes it.
 */
const addressIs = (address: string) =>
  expect.poll(() => page.getByTestId("address").element().textContent).toBe(address);

describe("the menu", () => {
  // Walks through one sale across several tabs without reopening the page, so each step relies on
  // the cart and filters left by the one before.
  test("sells by tile, variant and offer, and finds by search and tag", async () => {
    await openTill(ROUTES.CHECKOUT_MENU);
    await tap(/^Balayage From/);
    await tap(/^Long RM/, dialog);
    await tap(/^Hydrating facial RM/);
    await tap(/^Classic pedicure RM/);
    await press("Discounts");
    await tap(/^Free manicure with a facial/);
    // A function rather than a value, so that polling reads the list again on each attempt.
    const lines = () =>
      cart
        .getByRole("listitem")
        .elements()
        .map((line) => line.textContent);
    // The text of a line runs together without spaces: name, quantity and unit price, variant,
    // then line total. The offer was tapped last, yet its free manicure is expected directly after
    // the facial it belongs to.
    await expect
      .poll(lines)
      .toEqual([
        "Balayage1 x RM 588.00Long588.00",
        "Hydrating facial1 x RM 188.00188.00",
        expect.stringMatching(/^Classic manicure.*Complimentary item.*0\.00$/),
        "Classic pedicure1 x RM 68.0068.00",
      ]);
    // The free line is listed before it, but stands behind it in the cart.
    await press("Remove Classic pedicure");
    // The remaining lines come to 588.00 + 188.00 + 0.00 = 776.00. The button shows more than
    // that, so it carries the total of the bill and not the plain sum of the lines.
    await expect.element(button("Continue RM 838.10")).toBeVisible();

    // A package needs a customer to belong to, and none has been chosen in this sale.
    await press("Packages");
    await expect.element(page.getByText("No customer selected")).toBeVisible();
    await page.getByText("5 hydrating facials").click({ force: true });
    // Balayage, the facial and the free manicure are left after the removal, so the tap on the
    // package has added nothing.
    expect(lines()).toHaveLength(3);

    // The tag and the search text apply together: a pedicure does not carry the tag for the face,
    // so nothing matches until both are cleared.
    await press("Services");
    await press("Face");
    await press("Search");
    await page.getByRole("searchbox").fill("pedicure");
    await expect.element(page.getByText("No matching items")).toBeVisible();
    await press("Clear filters");
    await expect.element(page.getByText("Balayage").first()).toBeVisible();
    // Opening the search again shows that clearing emptied its text and did not merely hide the
    // field.
    await press("Search");
    await expect.element(page.getByRole("searchbox")).toHaveValue("");

    // Not offered in this branch, but the merchant has put it there.
    await press("Custom menu");
    await expect.element(page.getByText("Foot reflexology")).toBeVisible();
  });

  test("says when a list could not be read, instead of calling the catalogue empty", async () => {
    // Set before the till opens, so that the very first read of the products fails.
    await causeFault({ method: "POST", path: "/products", kind: "refuse", status: 500 });
    await openTill(ROUTES.CHECKOUT_MENU);
    await press("Products");
    await expect.element(button("Try again")).toBeVisible();
    // This check looks once and does not wait. It comes after the retry button has appeared, when
    // the failed read has already been shown.
    expect(page.getByText("No Product available").query()).toBeNull();
    // The fault has to go before the retry, or the second read would be refused as well.
    await liftFaults();
    await press("Try again");
    await expect.element(page.getByText("Argan repair mask 200 ml")).toBeVisible();
  });

  test("waits with the address until the settings are read, and says why", async () => {
    // Without settings the deeplink is not ready to start, so the customer stays in the query
    // instead of being dropped unhandled.
    await causeFault({ method: "GET", path: "/s/POS", kind: "refuse", status: 500 });
    await openTill(REGULAR);
    await expect.element(button("Try again")).toBeVisible();
    await addressIs(REGULAR);
    await press("Custom menu");
    // The custom tab depends on the same settings. While they are unread, the page must not claim
    // that no layout exists.
    expect(page.getByText("No custom layout configured").query()).toBeNull();
    await liftFaults();
    await press("Try again");
    // No new navigation happened, so the customer's name shows that the waiting address was taken
    // up once the settings arrived.
    await expect.element(page.getByText("Thivya a/p Ramasamy")).toBeVisible();
  });

  test("is closed to a member without the till, for whom nothing is read", async () => {
    // Recording starts before the till is opened, so that calls made during the first render are
    // caught too.
    const { sent } = watchCalls();
    await openTill(REGULAR, { permission: { permissions: { booking_self: 1 } } });
    await expect.element(page.getByText(/access/i).first()).toBeVisible();
    // Checked after the refusal is on screen. The address names a customer, which would otherwise
    // lead to a read.
    expect(sent.filter(({ address }) => /customers|services|carts/.test(address))).toEqual([]);
  });
});

describe("the line editor", () => {
  test("changes a copy, keeps what is being typed, and shows no nonsense for absurd figures", async () => {
    await openTill(ROUTES.CHECKOUT_MENU);
    await tap(/^Classic pedicure RM/);
    await tap("Classic pedicure", cart);
    const subtotal = dialog.getByRole("status", { name: "Subtotal" });
    // An empty text and a lone minus are no numbers. 400 nines exceed the largest double, about
    // 1.8e308, and become Infinity; 307 nines still fit, but multiplying two such figures
    // overflows.
    for (const text of ["", "-", "9".repeat(400), `-${"9".repeat(307)}`]) {
      for (const name of ["Unit price", "Discount rate", "Quantity"]) await field(name).fill(text);
      expect(subtotal.element().textContent).not.toMatch(/NaN|Infinity/);
    }
    // Escape abandons the edit, and the cart still shows the line's old price and quantity.
    await userEvent.keyboard("{Escape}");
    await expect.element(cart).toMatchTextContent("1 x RM 68.00");

    await tap("Classic pedicure", cart);
    // Typed key by key rather than filled, because half-finished texts such as "60." are where a
    // field that reformats too early would spoil the entry.
    await field("Unit price").clear();
    await userEvent.type(field("Unit price"), "60.50");
    await expect.element(field("Unit price")).toHaveValue("60.50");
    // Clicking the field must select the 1 that stands there, so that typing 2 gives a quantity of
    // 2 and not 12 or 21.
    await field("Quantity").click();
    await userEvent.keyboard("2");
    // Rate and amount exclude each other: entering the rate of 10 sets the amount of 5 back to
    // 0.00. The subtotal is then 2 x 60.50 = 121.00, less 10 % (12.10), which is 108.90.
    await field("Discount amount").fill("5");
    await field("Discount rate").fill("10");
    await expect.element(field("Discount amount")).toHaveValue("0.00");
    await expect.element(subtotal).toMatchTextContent("RM 108.90");
    await press("Update");
    await expect.element(cart).toMatchTextContent("2 x RM 60.50Custom discount (10.00 %)108.90");
  });

  test("leaves a price open that was typed and taken back, so that nothing is sold for 0 by a slip", async () => {
    await openTill(ROUTES.CHECKOUT_MENU);
    await press("Search");
    await page.getByRole("searchbox").fill("Wedding");
    await press("Edit Wedding & event styling");
    // A typed 0 is a deliberate price and settles as 0.00. Emptying the field afterwards must
    // leave it empty, so the second round depends on the first having put a figure there.
    for (const [typed, left] of [
      ["0", "0.00"],
      ["", ""],
    ] as const) {
      await field("Unit price").fill(typed);
      // Moving to another field takes the focus away from the price, which is when its text
      // settles.
      await field("Quantity").click();
      await expect.element(field("Unit price")).toHaveValue(left);
    }
  });

  test("redeems no more points than are held, on a phone too, and does not count the line against itself", async () => {
    // Must precede opening the till, so that the phone page with its dock is drawn.
    await page.viewport(390, 844);
    await openTill(REGULAR);
    await expect.element(page.getByText("Thivya a/p Ramasamy")).toBeVisible();
    await press("Edit Anti-ageing facial");
    // The same label serves two steps: this press switches the dialog from money to points, and
    // the later one puts the line into the cart.
    await press("Redeem", dialog);
    // The customer holds 200 points. At 70 each, 3 units need 210 and are refused, while 2 units
    // need 140 and pass.
    await field("Redemption points required per unit").fill("70");
    await field("Quantity").fill("3");
    await expect.element(button("Redeem", dialog)).toBeDisabled();
    await field("Quantity").fill("2");
    await press("Redeem", dialog);
    await expect.element(page.getByText("1 item selected")).toBeVisible();

    // The facial is opened as a further item, with the first line still in the cart. The 140
    // points claimed there are taken off the 200, which leaves 60.
    await press("Edit Anti-ageing facial");
    await press("Redeem", dialog);
    await expect.element(dialog).toMatchTextContent("Available points: 60.");
    // Going back to money frees the item from the limit on points, so it can be added although 60
    // would not pay for one unit at 70.
    await press("Pay instead");
    await expect.element(button("Add to cart")).toBeEnabled();
  });

  test("runs no script of a description, and shows no commission to who may not see it", async () => {
    // Mixes harmless formatting with two ways of running code, a script element and an error
    // handler on an image that cannot load.
    const description =
      "<b>Gentle</b><img src=x onerror='window.wasRun=true'><script>window.wasRun=true</script>";
    const service = { serviceId: "create", name: "Aloe wrap", price: { amount: 50 }, description };
    await callSetService({ businessId: SALON, service });
    // The member may use the till, but may not see commission figures.
    await openTill(ROUTES.CHECKOUT_MENU, {
      permission: { permissions: { pos: true }, canViewCommissionValues: false },
    });
    await press("Edit Aloe wrap");
    await press("Info", dialog);
    await expect.element(dialog.getByText("Gentle")).toBeVisible();
    // The bold text is still shown, while neither a script element nor the handler has reached the
    // dialog. Looking for the markup does not depend on whether the browser would have run it.
    expect(dialog.element().querySelector("script, [onerror]")).toBeNull();
    await press("Commission", dialog);
    await tap(/^Hafiz/, dialog);
    // The member still learns which pattern applies; only amounts and the fields to change them
    // are withheld.
    await expect.element(dialog).toMatchTextContent("Calculated using Standard commission");
    expect(dialog.element().textContent).not.toContain("RM");
    expect(dialog.getByRole("textbox").query()).toBeNull();
  });
});

describe("the customer's dialog", () => {
  test("ends at the edge of a phone held sideways, where the cart keeps its lines, too", async () => {
    // Makes the browser report a touch screen. The spy is undone when the test ends, even after a
    // failure, so that later tests see the real value.
    const touchPoints = vi.spyOn(navigator, "maxTouchPoints", "get").mockReturnValue(5);
    onTestFinished(() => touchPoints.mockRestore());
    await page.viewport(844, 390);
    await openTill(REGULAR);
    await tap(/^Anti-ageing facial RM/);
    // A ratio of 1 asks for the whole button to be in view, not just an edge of it, in a window
    // only 390 high.
    await expect.element(button("Remove Anti-ageing facial", cart)).toBeInViewport({ ratio: 1 });
    await expect.element(button(/^Continue/)).toBeInViewport({ ratio: 1 });
    await tap("Customer Thivya a/p Ramasamy");
    // The bottom edge must coincide with the height of the window. Polling gives the dialog time
    // to reach its final place.
    await expect.poll(() => dialog.element().getBoundingClientRect().bottom).toBe(390);
  });

  test("redeems what is held and no more, tops up, and the address is used once", async () => {
    const voucher = {
      voucherId: "tea",
      name: "Tea time: RM 5 off",
      type: "whole-bill-discount",
      discountOfferValueType: "amount",
      discountOfferAmount: 5,
    } as const;
    // Two vouchers are granted before the till opens, so that one redemption leaves 1 / 2.
    await grantVouchers({ businessId: SALON, customerId: "customer-1" }, [{ voucher, quantity: 2 }]);
    await openTill(REGULAR);
    // The customer's id leaves the address as soon as it has been used, so going back does not
    // select the customer again.
    await addressIs(ROUTES.CHECKOUT_MENU);
    await tap("Customer Thivya a/p Ramasamy");
    await press("Redeemable bundles");
    // Taps once more than the customer has left. The display stops at 0 of 5, and the cart later
    // holds two redeemed lines, not three.
    for (let taps = 0; taps < 3; taps += 1) await tap("Foot reflexology", dialog);
    await expect.element(dialog).toMatchTextContent("Foot reflexology0 / 5");

    await press("Vouchers", dialog);
    await tap(voucher.name, dialog);
    await expect.element(dialog).toMatchTextContent("RM 5 off1 / 2");

    await press("Top up credit");
    // Pressed with the amount untouched, to show that a top-up of zero is refused and the dialog
    // stays open.
    await press("Top up");
    await expect.element(dialog).toMatchTextContent("non-zero amount is required.");
    await field("Top up amount").fill("50");
    await press("Top up");
    await expect.element(dialog).toMatchTextContent("Customer Details");
    await userEvent.keyboard("{Escape}");
    await expect.element(dialog).not.toBeInTheDocument();
    // Checked after the dialog has closed: redemptions and the top-up made inside it are all lines
    // of the same cart.
    await expect.poll(() => cart.getByText("Redeeming this package item.").elements()).toHaveLength(2);
    await expect.element(cart).toMatchTextContent("Credit top up1 x RM 50.00");
  });

  test("runs no script of a note, and does not open on the package of the customer before", async () => {
    const script = "<img src=x onerror='window.wasRun=true'><script>window.wasRun=true</script>";
    // The script stands both in the customer's own note and in one added to the list, since the
    // dialog may show either.
    const { customerId, customerName = "" } = await addCustomer({ note: script });
    const note = { text: `<b>Allergic</b>${script}` };
    await callCustomerNote({ businessId: SALON, customerId, action: "add", note });
    await page.viewport(390, 844);
    // The link to the second customer lies outside the routes and can be clicked while the menu
    // stays open.
    await openTill(
      REGULAR,
      {},
      <Link to={`${ROUTES.CHECKOUT_MENU}?customerId=${customerId}`}>Next customer</Link>,
    );
    await tap(/^Customer Thivya/);
    await press("Redeemable bundles");
    await press("by package");
    await tap(/^Frequent flyer/, dialog);
    await userEvent.keyboard("{Escape}");

    // Only the query changes, so the menu is not left. A package remembered from the first
    // customer would still be chosen here, and the notes must be reachable at once.
    await page.getByRole("link", { name: "Next customer" }).click();
    await tap(`Customer ${customerName}`);
    await press("Notes", dialog);
    await expect.element(dialog.getByText("Allergic")).toBeVisible();
    expect(dialog.element().querySelector("script, [onerror]")).toBeNull();
  });

  test("shows a member with hidden contacts no number, and never a failed read as an empty account", async () => {
    // The read of the customer fails, but the name given in the address is enough to label the
    // card and open the dialog.
    await causeFault({ method: "GET", path: "/customers/customer-1", kind: "refuse", status: 500 });
    await openTill(`${REGULAR}&customerName=Thivya`, {
      permission: { permissions: { pos: true, customers_contacts_hide: true } },
    });
    await tap("Customer Thivya");
    await expect.element(button("Try again", dialog)).toBeVisible();
    // No amount may appear while the account is unread, since a balance of RM 0.00 would look like
    // a fact.
    expect(dialog.element().textContent).not.toContain("RM");
    await liftFaults();
    await press("Try again", dialog);
    await expect.element(dialog).toMatchTextContent("Reward points200");
    // Searches the markup and not just the visible text, so that a number hidden in an attribute
    // or a link is found as well.
    expect(dialog.element().innerHTML).not.toMatch(/\d{8}/);
    await press(/^History/, dialog);
    // The label may stand in the history, but neither the number nor the mail address may follow
    // it.
    await expect.element(dialog).toMatchTextContent("Phone number");
    expect(dialog.element().textContent).not.toMatch(/\+60\d{8}|regular@/);
  });
});

describe("saved carts", () => {
  const drafts = page.getByRole("region", { name: "Drafts" });
  // Finds a draft by its customer's name. If the same cart were listed twice, the locator would
  // match two rows and the expectation would fail.
  const rowOf = ({ customerName }: Customer) => drafts.getByRole("row", { name: customerName });

  test("a cart that was not saved stays; a saved one is listed once and comes back", async () => {
    const customer = await addCustomer();
    await openTill(`${ROUTES.CHECKOUT_MENU}?customerId=${customer.customerId}`);
    await expect.element(page.getByText(customer.customerName ?? "")).toBeVisible();
    await tap(/^Classic pedicure RM/);
    // Refused once only, so the next attempt to save goes through without lifting the fault.
    await causeFault({ method: "PUT", path: "/carts", kind: "refuse", status: 500, times: 1 });
    await press("Save for later");
    await expect.element(page.getByText("The cart was not saved")).toBeVisible();
    await expect.element(cart).toMatchTextContent("Classic pedicure");

    // Saves and reopens the same cart twice. In the second round the request is cut off once, yet
    // a single press must still end with one row and the same total.
    for (const round of [1, 2]) {
      if (round === 2) await causeFault({ method: "PUT", path: "/carts", kind: "cut", times: 1 });
      await press("Save for later");
      await expect.element(rowOf(customer)).toMatchTextContent("1 item(s)RM 73.45");
      await press(/^Continue the cart/, rowOf(customer));
      await expect.element(button("Continue RM 73.45")).toBeVisible();
    }
  });

  // Covers two cases at once: a pattern whose id is in no list, and a programme that is listed but
  // was switched off after the cart was saved.
  test("a deleted pattern and a programme that has become inactive pay nothing, also in a cart saved before", async () => {
    const patterns = await PATTERN_LIST.list(TILL);
    const programs = await PROGRAM_LIST.list(TILL);
    const setStatus = (status: "active" | "inactive") =>
      Promise.all([
        ...patterns.map((pattern) => PATTERN_LIST.put(TILL, { ...pattern, status })),
        ...programs.map((program) => PROGRAM_LIST.put(TILL, { ...program, status })),
      ]);
    // Registered before anything is switched off, so that the shared records become active again
    // even if the test fails.
    onTestFinished(async () => void (await setStatus("active")));
    const customer = await addCustomer();
    // A copy of a real pattern under an id that no list holds stands for one that has been
    // deleted.
    const deleted = { ...patterns[0], patternId: "gone" };
    const held = createEmptyCart({ commissionPattern: deleted, rewardProgram: programs[0] });
    // Saved while the programme is still active, so the draft carries a copy that is out of date
    // by the time it is opened.
    await saveCartDraft({ ...TILL, cart: { ...held, customer } });
    await setStatus("inactive");
    await openTill(ROUTES.CHECKOUT_CARTS);
    await press(/^Continue the cart/, rowOf(customer));
    await expect.element(page.getByText("Commission pattern")).toBeVisible();
    // Each lookup gives null when the name is nowhere on the page. Put into a set, all of them
    // collapse to a single null; one name found would add a second member.
    const names = [...patterns, ...programs].map(({ name = "" }) => page.getByText(name).query());
    expect(new Set(names)).toEqual(new Set([null]));
  });

  test("of two deletions the refused one stays listed and ticked", async () => {
    const customers = [await addCustomer(), await addCustomer()];
    for (const customer of customers)
      await saveCartDraft({ ...TILL, cart: { ...createEmptyCart({}), customer } });
    // Drafts of other tests may be listed too, so later counts are relative to this one.
    const before = (await listCartDrafts(TILL)).length;
    await openTill(ROUTES.CHECKOUT_CARTS);
    for (const customer of customers) await rowOf(customer).click();
    // One of the two deletions is refused and the other succeeds, which leaves one row fewer.
    await causeFault({ method: "DELETE", path: "/carts", kind: "refuse", status: 500, times: 1 });
    await press("Delete");
    await expect.element(page.getByText("Not every cart was deleted")).toBeVisible();
    await expect.poll(() => drafts.getByRole("row").elements()).toHaveLength(before - 1);
    // Recording begins only now, so the deletions of the first attempt are not counted.
    const { sent } = watchCalls();
    // The refused row is not clicked again, so this works only if it stayed ticked. The double
    // click must still send a single deletion.
    await button("Delete").dblClick();
    await expect.element(page.getByText("Cart successfully deleted")).toBeVisible();
    expect(await listCartDrafts(TILL)).toHaveLength(before - 2);
    expect(sent.filter(({ method }) => method === "DELETE")).toHaveLength(1);
  });

  test("another page and a booking ask before they replace a cart, and panels that the member may not read are left out", async () => {
    const { bookingId } = await storeBooking();
    // The member may use the till and see bookings, but has no permission for transactions, hence
    // the missing panel further down.
    await openTill(
      ROUTES.CHECKOUT_CARTS,
      { permission: { permissions: { pos: true, booking_all: 1 } } },
      <>
        <Link to={ROUTES.DASHBOARD}>Home</Link>
        <Link to={`${ROUTES.CHECKOUT_MENU}?bookingId=${bookingId}&branchId=${BRANCH}`}>Check out</Link>
      </>,
    );
    await press("New order");
    await tap(/^Eyebrow embroidery RM/);
    await page.getByRole("link", { name: "Home" }).click();
    await expect.element(dialog).toMatchTextContent("Leave this sale?");
    // Cancelling must keep both the address and the line.
    await press("Cancel", dialog);
    await addressIs(ROUTES.CHECKOUT_MENU);
    await expect.element(cart).toMatchTextContent("Eyebrow embroidery");
    await press("Back");
    expect(page.getByText("Recent transactions").query()).toBeNull();
    await expect.element(page.getByRole("region", { name: "Today's bookings" })).toBeVisible();
    // The unfinished sale survived the way back to the hub, so a booking arriving by address has
    // to ask before taking its place.
    await page.getByRole("link", { name: "Check out" }).click();
    await expect.element(dialog).toMatchTextContent("Replace the cart?");
    await press("Replace");
    await expect.element(cart).not.toMatchTextContent("Eyebrow embroidery");
    // The booking's query is gone as well, so reloading or going back does not ask to replace the
    // cart again.
    await addressIs(ROUTES.CHECKOUT_MENU);
  });
});
