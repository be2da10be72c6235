/*
 * Draws the page for a new customer in a real browser and follows it from typing to the profile
 * that opens. watchCalls makes chosen calls fail and records what was sent, while visits and the
 * store's global toasts tell where the person ended up and what they were told. The tests cover a
 * refused save, a lost answer, leaving during a save, a missing right to edit, and a half-filled
 * date.
 */
import { Link, useLocation } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { FULL_PERMISSIONS } from "../../../core/permissions/EvaluatedPermission.ts";
import { hasUnsavedWork } from "../../../core/services/unsavedWork.ts";
import { addCustomer, makeName } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callListCustomers } from "../../records/customerCalls.ts";
import { CreateCustomerPage } from "./CreateCustomerPage.tsx";

/**
 * The %7C is an encoded bar, so the page reads the id as seri-melati|2026-118. The first test
 * looks for 2026-118 on screen.
 */
const ADDRESS = "/customers/create?recentPaymentId=seri-melati%7C2026-118";
const EXPENSE = "/expenses/create";

beforeEach(async () => {
  // At 390 pixels wide the page is drawn as on a phone.
  await page.viewport(390, 844);
  await clearDevice();
  await signIn("aisyah");
});

test("a phone's page saves a customer, says why it could not, and opens the profile", async () => {
  const customerPhoneNo = "+60111234567";
  // Somebody must already own the number that is typed later, or no link to an owner would appear.
  const mother = await addCustomer({ customerPhoneNo });
  const { getByLabelText, getByRole, getByText, visits, appStore } = await drawInSalon(
    <CreateCustomerPage />,
    {
      address: ADDRESS,
    },
  );
  await expect.element(getByText("2026-118")).toBeVisible();
  // An untouched form offers no Save; the button is there once something was typed.
  expect(getByRole("button", { name: "Save" }).query()).toBeNull();
  await getByLabelText("Name").fill(makeName());
  // Taken before the number is typed, so that the whole wait for the link is measured.
  const typedAt = performance.now();
  // Typed without the country code. Both the owner found and the number sent at the end show that
  // +60 was put in front of it.
  await getByLabelText(/^Phone Number/).fill("111234567");
  const link = getByRole("link", { name: mother.customerName ?? "" });
  await expect.element(link).toHaveAttribute("href", `/customers/details/${mother.customerId}`);
  // Nobody is looked for while the number may still be growing.
  expect(performance.now() - typedAt).toBeGreaterThanOrEqual(1000);
  await getByRole("button", { name: "Add", exact: true }).click();
  await getByLabelText("City").fill("Ipoh");

  // Watching starts after the mother was added, so her own save is not among the calls in sent.
  const { sent } = watchCalls({ method: "PUT", address: "/customers", trouble: "refuse" });
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Not today")).toBeVisible();
  // Nothing is typed again: the refused save must leave the form filled, and the same press must
  // now get through.
  await getByRole("button", { name: "Save" }).click();
  await expect.poll(() => visits).toHaveLength(1);
  expect(visits[0]).toMatch(/^\/customers\/details\/.+/);
  // The toast must outlive the change of page, because saving leads straight on to the profile.
  expect(appStore.getState().globalToasts).toMatchObject([
    { title: "Customer saved", dismissOnRouteChange: false },
  ]);
  // Two PUT calls were sent, the refused one and the good one. The last is the one that made the
  // customer.
  expect(JSON.parse(sent.findLast(({ method }) => method === "PUT")?.body ?? "")).toMatchObject({
    operation: "create",
    customer: { customerId: "create", customerPhoneNo, addresses: [{ address: { city: "Ipoh" } }] },
  });
});

test.each(["after Cancel", "over the form"])(
  "a customer whose answer was lost does not become the one typed %s",
  async (how) => {
    // Ann and Bob share a freshly made family name, by which the list at the end finds these two
    // and nobody from other tests.
    const family = makeName();
    const { getByLabelText, getByRole, getByText, visits } = await drawInSalon(<CreateCustomerPage />);
    const press = (name: string) => getByRole("button", { name }).click();
    await getByLabelText("Name").fill(`${family} Ann`);
    // The answer to the PUT is lost and a POST to the same address fails as well, so the page
    // cannot find out whether Ann was saved and has to say so.
    watchCalls(
      { method: "PUT", address: "/customers", trouble: "lose the answer" },
      { method: "POST", address: "/customers", trouble: "stay away" },
    );
    await press("Save");
    await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
    // Cancel ends Ann's attempt, so Bob is plainly somebody else and one press saves him. Typed
    // over Ann, he needs a second press after the warning.
    if (how === "after Cancel") await press("Cancel");
    await getByLabelText("Name").fill(`${family} Bob`);
    await press("Save");
    if (how === "over the form") {
      // It might as well be a corrected name, so only the person can tell.
      await expect.element(getByText(/Ann was saved after all/)).toBeVisible();
      await press("Save");
    }
    await expect.poll(() => visits).toHaveLength(1);
    // Looks at the stored records and not at the screen: Ann must be there once under her own
    // name, neither overwritten by Bob nor saved twice.
    const filters = [{ key: "customerName", operator: ":" as const, value: family }];
    const { result } = await callListCustomers({ businessId: SALON, filters });
    expect(result.map(({ customerName }) => customerName)).toEqual([`${family} Ann`, `${family} Bob`]);
  },
);

test.each([
  ["Customer saved", false],
  ["Customer: saving failed", true],
])("whoever went on during a slow save stays there, and reads %s", async (title, isRefused) => {
  // Two gates hold the save open. The first opens when the PUT reaches fetch, the second when the
  // test lets it end, and the person leaves the page in between.
  const isSent = Promise.withResolvers<void>();
  const mayEnd = Promise.withResolvers<void>();
  // Kept before the spy takes its place, as calling window.fetch from within the spy would call
  // the spy again.
  const realFetch = window.fetch;
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    // Whatever form the arguments have, the Request tells the method. It is also what gets passed
    // on, since building it may use up the body of the one that came in.
    const request = new Request(input, init);
    if (request.method !== "PUT") return realFetch(request);
    isSent.resolve();
    await mayEnd.promise;
    return isRefused ? Response.json({ message: "Not today" }, { status: 409 }) : realFetch(request);
  });
  // The link stands outside the part that changes with the path. Following it takes the form off
  // the screen while its save is still under way.
  const Pages = () => (useLocation().pathname === EXPENSE ? <p>Half an expense</p> : <CreateCustomerPage />);
  const { getByLabelText, getByRole, getByText, visits, appStore } = await drawInSalon(
    <>
      <Link to={EXPENSE}>Go on</Link>
      <Pages />
    </>,
  );
  await getByLabelText("Name").fill(makeName());
  await getByRole("button", { name: "Save" }).click();
  await isSent.promise;
  await getByText("Go on").click();
  await expect.element(getByText("Half an expense")).toBeVisible();
  // A newer version of the dashboard does not start yet: that would break the save off.
  expect(hasUnsavedWork()).toBe(true);
  mayEnd.resolve();
  await expect.poll(() => appStore.getState().globalToasts).toMatchObject([{ title }]);
  // The only visit is the one the person made, so the finished save did not pull them away to the
  // profile.
  expect(visits).toEqual([EXPENSE]);
  // Holds after a refusal too: once the save has ended either way, nothing is left to wait for.
  expect(hasUnsavedWork()).toBe(false);
});

test("who may only look at customers finds no form", async () => {
  // Full rights but for customers, which are lowered to level 1. The const keeps that 1 a literal
  // type instead of any number.
  const permissions = { ...FULL_PERMISSIONS, customers: 1 } as const;
  const { getByRole, getByText } = await drawInSalon(<CreateCustomerPage />, {
    address: ADDRESS,
    permission: { permissions },
  });
  await expect.element(getByText(/have access to this page/)).toBeVisible();
  await expect.element(getByRole("heading", { name: "Create Customer" })).toBeVisible();
  expect(getByRole("textbox").query()).toBeNull();
});

test("half a birthday stops the save, and goes with everything else on Cancel", async () => {
  const { getByLabelText, getByRole, getByText } = await drawInSalon(<CreateCustomerPage />);
  const { sent } = watchCalls();
  await getByLabelText("Name").fill(makeName());
  await getByRole("spinbutton", { name: /year.*Birthday/ }).click();
  // Typing runs on from one part of the date to the next: 1990 fills the year, 05 the month, and
  // the day stays empty.
  await userEvent.keyboard("199005");
  await getByRole("button", { name: "Save" }).click();
  const error = getByText("Enter the year, the month and the day.");
  await expect.element(error).toBeVisible();
  await getByRole("button", { name: "Cancel" }).click();
  await expect.element(error).not.toBeInTheDocument();
  await expect.element(getByText("1990")).not.toBeInTheDocument();
  // Neither the stopped save nor Cancel may have sent anything.
  expect(sent.filter(({ method }) => method === "PUT")).toEqual([]);
});
