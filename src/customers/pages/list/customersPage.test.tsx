/*
 * Tests the customers page in a browser: deletion, merging, masked contacts, the menu for each
 * permission, and a list that fails to load. The tests that change customers start with listOnly,
 * which adds some under a shared name, searches for that name and ticks them all. They then act
 * through the menu as a member would. Calls that should go wrong are announced to watchCalls
 * beforehand, which also records what was sent.
 */
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { addCustomer, changeCustomer, makeName, readCustomer } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { reduceMotion } from "../../../testing/kitTestTools.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callDeleteCustomer } from "../../records/customerCalls.ts";
import { setCustomerRedeemableCredit } from "../../records/redeemables/redeemableCalls.ts";
import { CustomersPage } from "./CustomersPage.tsx";

beforeAll(reduceMotion);
// The device is cleared before the sign-in; the other way round, the new session could be wiped
// with the rest.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

interface Visit {
  /**
   * Left out, the member may do everything, as the first case of the menu test expects.
   */
  permission?: Partial<EvaluatedPermission>;
  address?: string;
}

/** As high as the screen: a list without an end would draw every row that it has. */
const drawPage = (visit?: Visit) =>
  drawInSalon(
    <div style={{ height: "100vh" }}>
      <CustomersPage />
    </div>,
    visit,
  );

/** The list as it stands after a search for these customers alone. */
async function listOnly(count: number, fields: Partial<Customer> = {}, visit: Visit = {}) {
  // The shared name is what the search looks for, and the number behind it fixes the order, as the
  // list is sorted by name. This holds for up to nine customers: as plain text, "10" comes before
  // "2".
  const name = makeName();
  const customers: Customer[] = [];
  for (let place = 1; place <= count; place += 1) {
    customers.push(await addCustomer({ ...fields, customerName: `${name} ${place}` }));
  }
  const screen = await drawPage(visit);
  await screen.getByRole("searchbox").fill(name);
  // Waits for the search to take effect, or the ticks below could land on rows of the unfiltered
  // list.
  await expect.element(screen.getByText(`(${count})`)).toBeVisible();
  // Rows count from 0 and the heading is row 0, so place 1 is the first customer. The locator
  // looks the row up at each use and therefore follows the list as it changes.
  const tickOf = (place: number) => screen.getByRole("row").nth(place).getByRole("checkbox");
  for (let place = 1; place <= count; place += 1) await tickOf(place).click();
  return {
    ...screen,
    customers,
    tickOf,
    async choose(action: string) {
      await screen.getByRole("button", { name: "More" }).click();
      await screen.getByRole("menuitem", { name: action }).click();
    },
  };
}

// Of three deletions, the first goes through, the second is refused and the third loses its
// answer. One row is left, still ticked, which gives (1 / 1). It is the refused customer, who is
// read back at the end.
test("customers who cannot be deleted stay in the list, ticked, and the reason shows", async () => {
  const { customers, tickOf, choose, getByRole, getByText } = await listOnly(3);
  const [, kept, lost] = customers.map(({ customerId }) => customerId);
  watchCalls(
    { method: "DELETE", address: String(kept), trouble: "refuse" },
    { method: "DELETE", address: String(lost), trouble: "lose the answer" },
  );
  await choose("Delete");
  await getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await expect.element(getByText("Not today")).toBeVisible();
  await expect.element(getByText("(1 / 1)")).toBeVisible();
  await expect.element(tickOf(1)).toBeChecked();
  await readCustomer(String(kept));
});

// Two of the three customers hold a balance of 20. The first attempt has to name both, and the
// second, with the checkbox ticked, has to empty the list.
test("whoever still holds something is named before anybody is deleted with it", async () => {
  const { customers, choose, getByRole, getByText } = await listOnly(3);
  // The first customer gets no balance, so there is also somebody in the selection who holds
  // nothing.
  for (const { customerId } of customers.slice(1)) {
    const customer = { customerId, balance: 20 };
    await setCustomerRedeemableCredit({ businessId: SALON, customerId, action: "set-balance", customer });
  }
  const [, one, other] = customers.map(({ customerName }) => customerName);
  const dialog = getByRole("dialog");
  await choose("Delete");
  await dialog.getByRole("button", { name: "Delete" }).click();
  // A single pattern for both names and the amount: two separate messages would not match it.
  await expect.element(getByText(new RegExp(`${one} still has .*20.00.* ${other} still has`))).toBeVisible();
  // Nothing is ticked again in between, so the selection has to survive the failed attempt.
  await choose("Delete");
  await dialog.getByRole("checkbox", { name: "Also delete all credits and vouchers" }).click();
  await dialog.getByRole("button", { name: "Delete" }).click();
  await expect.element(getByText("(0)")).toBeVisible();
});

/**
 * Fits the request that begins a merge as well as the polls, whose addresses carry the job id
 * behind it.
 */
const combineAddress = "/customers/combine";

// Follows one merge through a refusal, a lost answer and a status that cannot be read, until the
// member closes the dialog. The bodies and addresses recorded on the way then show that the same
// merge was sent each time.
test("a merge says why it is refused, begins once, and lets go of who cannot follow it", async () => {
  // Both customers start with the same number, so the one stored later can be told from what the
  // open list still holds.
  const { customers, choose, getByRole, getByText } = await listOnly(2, { customerPhoneNo: "+60111111111" });
  const customerPhoneNo = "+60123456789";
  // Corrected while the list stands open.
  await changeCustomer({ customerId: String(customers[1]?.customerId), customerPhoneNo });
  // The first press uses up the refusal. The second loses its answer, and the repeat goes through
  // and yields a job. Its first poll and the one retry are refused, which makes the status
  // unreadable, and the poll after that hangs.
  const { sent } = watchCalls(
    { method: "POST", address: combineAddress, trouble: "refuse" },
    { method: "POST", address: combineAddress, trouble: "lose the answer" },
    { method: "GET", address: combineAddress, trouble: "refuse" },
    { method: "GET", address: combineAddress, trouble: "refuse" },
    { method: "GET", address: combineAddress, trouble: "hang" },
  );
  await choose("Combine Records");
  const dialog = getByRole("dialog");
  const combine = dialog.getByRole("button", { name: "Combine Records" });
  await expect.element(combine).toBeDisabled();
  await dialog.getByText(new RegExp(`^${customers[1]?.customerName}`)).click();
  // The emptied name must not be sent: completeOverrides leaves out a blank one, so the overrides
  // expected below hold no name.
  await dialog.getByLabelText("Name").fill("");
  await combine.click();
  await expect.element(dialog.getByText("Not today")).toBeVisible();

  // Only intervals are faked, which moves the polling by hand. Timeouts stay real, and with them
  // the delay before the query's retry.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  await combine.click();
  await expect.element(getByText("We cannot see how far this is")).toBeVisible();
  vi.advanceTimersByTime(3000);
  // The way out stays while the next poll is under way.
  const listJobs = () => sent.flatMap(({ address }) => /combine\/(.+)/.exec(address)?.[1] ?? []);
  // The first poll, its retry and the one after the interval: 1 + 1 + 1 = 3.
  await expect.poll(listJobs).toHaveLength(3);
  await dialog.getByRole("alert").getByRole("button", { name: "Close" }).click();
  await expect.element(dialog).not.toBeInTheDocument();
  const merges = sent.filter(({ method, address }) => method === "POST" && address.includes(combineAddress));
  const [first, ...others] = merges.map(({ body }) => JSON.parse(body));
  // The number is the one stored meanwhile, not the one in the list, because the main record is
  // read again before the merge is sent.
  expect(first).toEqual({
    mainCustomerId: customers[1]?.customerId,
    secondaryCustomerIds: [customers[0]?.customerId],
    mainCustomerOverrides: { customerPhoneNo },
  });
  // Three requests in all: the refused one, the one whose answer was lost, and its repeat.
  expect(others).toEqual([first, first]);
  expect(new Set(listJobs()).size).toBe(1);
});

// The first merge never gets through, so its outcome is unknown, and the dialog says so without a
// toast of failure. A second merge of other customers must then be sent in its own right.
test("a merge whose outcome is unknown has not failed, and does not stand in for the next one", async () => {
  const { customers, tickOf, choose, getByRole, getByText, appStore } = await listOnly(4);
  const dialog = getByRole("dialog");
  // Toggles the places given, and all four begin ticked. So combine(3, 4) leaves 1 and 2 for the
  // first merge, and combine(1, 2, 3, 4) then swaps them for 3 and 4.
  async function combine(...toggled: number[]) {
    for (const place of toggled) await tickOf(place).click();
    await choose("Combine Records");
    await dialog.getByRole("radio").first().click();
    await dialog.getByRole("button", { name: "Combine Records" }).click();
  }
  const away = { method: "POST", address: combineAddress, trouble: "stay away" } as const;
  // The first merge uses up both absences, one for the request and one for its repeat. The refusal
  // is left for the second merge.
  watchCalls(away, away, { ...away, trouble: "refuse" });
  await combine(3, 4);
  await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
  expect(appStore.getState().globalToasts).toEqual([]);
  await dialog.getByRole("button", { name: "Cancel" }).click();

  // Removes the secondary customer of the first merge, which now looks as if it had been done. If
  // the next merge were taken for a retry, it would count as finished without being sent.
  await callDeleteCustomer({ businessId: SALON, customerId: String(customers[1]?.customerId) });
  await combine(1, 2, 3, 4);
  // Only a request that was really sent can be refused, so this text proves that the second merge
  // went out.
  await expect.element(dialog.getByText("Not today")).toBeVisible();
});

test("who may not see contacts finds them masked everywhere, and sends none", async () => {
  const contacts = { customerPhoneNo: "+60123456789", customerEmail: "abcdef@x.example" };
  const permission = { permissions: { customers: 3, customers_contacts_hide: true } } as const;
  const { choose, getByRole, container } = await listOnly(2, contacts, { permission });
  // The text of neighbouring cells runs together, hence no gap between email and phone. Of
  // "abcdef" the first two letters are masked, and of the eleven digits the first seven.
  expect(getByRole("row").nth(1).element().textContent).toContain("**cdef@x.example*******6789");
  const { sent } = watchCalls({ method: "POST", address: combineAddress, trouble: "refuse" });
  await choose("Combine Records");
  const dialog = getByRole("dialog");
  await dialog.getByRole("radio").first().click();
  await expect.element(dialog.getByLabelText("Phone number")).toHaveValue("*******6789");
  // Searches the whole body, attributes included, and so finds a leak outside the page's own
  // container too.
  expect(container.ownerDocument.body.innerHTML).not.toMatch(/60123456789|abcdef@/);
  await dialog.getByRole("button", { name: "Combine Records" }).click();
  await expect.element(dialog.getByText("Not today")).toBeVisible();
  // These endings occur in the masked contacts as well as in the full ones, so neither form may be
  // in a request. A masked one could otherwise be stored over the real contact.
  expect(sent.map(({ body }) => body).join()).not.toMatch(/6789|cdef@/);
});

// Each case holds a title, a permission and the items expected after Settings, which is there for
// everybody. The comparison takes in the whole menu, so an extra item or another order fails too.
test.each<[string, Visit["permission"], string[]]>([
  [
    "may do everything",
    undefined,
    ["Download selected", "Download all", "Bulk upload", "Combine Records", "Delete"],
  ],
  ["may edit", { permissions: { customers: 2 } }, ["Bulk upload", "Combine Records"]],
  ["may look", { permissions: { customers: 1 } }, []],
])("whoever %s is offered that and no more", async (_, permission, expected) => {
  const { getByRole } = await drawPage({ permission });
  await getByRole("button", { name: "More" }).click();
  const items = getByRole("menuitem");
  await expect.element(items.first()).toBeVisible();
  expect(items.elements().map((item) => item.textContent)).toEqual(["Settings", ...expected]);
});

// Only one call is refused, so the second try gets through. Row 5 is the fifth customer below the
// heading, which means that the test data must hold at least five.
test("a list that cannot be read is no empty one", async () => {
  watchCalls({ method: "POST", address: "/customers", trouble: "refuse" });
  const { getByRole, getByText } = await drawPage();
  await expect.element(getByText("The customers could not be loaded")).toBeVisible();
  await expect.element(getByText("Not today")).toBeVisible();
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByRole("row").nth(5)).toBeVisible();
});

// The id in the address brings up the message and is then removed from it, so that loading the
// page again does not announce the deletion once more.
test("whoever deleted a customer on the profile reads here that it is done", async () => {
  const address = "/customers/list?recentlyDeletedCustomerId=c1";
  const { getByText, visits } = await drawPage({ address });
  await expect.element(getByText("Customer successfully deleted")).toBeVisible();
  await expect.poll(() => visits).toEqual(["/customers/list"]);
});
