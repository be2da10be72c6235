/*
 * Tests the customer hooks and calls together, from a change on the page to what the service holds
 * afterwards. Most of the tests open a profile beside a cached list, let chosen requests fail
 * through `watchCalls`, and then compare screen and service. Screens are polled because they
 * follow a change later, while `readCustomer` and `listByName` ask the service itself. Each
 * trouble is used up by the first request that matches it, so the order of calls within a test
 * matters.
 */
import { useInfiniteQuery } from "@tanstack/react-query";
import { beforeEach, expect, test } from "vitest";
import type { Customer } from "../../../contracts/records/Customer.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { OutcomeUnknown } from "../../core/services/lostAnswers.ts";
import { joinEdit } from "../../core/services/recordChanges.ts";
import { addCustomer, BRANCH, makeName, readCustomer } from "../../testing/customerTestTools.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { callListCustomers, callUpsertCustomer } from "./customerCalls.ts";
import { useCustomerDetailsQuery } from "./useCustomerDetailsQuery.ts";
import { useCustomers } from "./useCustomers.ts";
import { saveCustomerChanges } from "./writeCustomer.ts";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Asks the service and not the page's cache. A filter on customerName is neither split into words
 * nor read as a telephone number, so this sends a single request.
 */
const listByName = async (name: string) => {
  const filters = [{ key: "customerName", operator: ":" as const, value: name }];
  return (await callListCustomers({ businessId: SALON, filters })).result;
};

/** A profile beside a list that shows the same customers. */
async function openProfile(...customers: Customer[]) {
  // The first customer is the one whose profile opens, so callers must pass at least one.
  const [{ customerId }] = customers as [Customer];
  // The key starts like those of the real tables, so changes made through `customerLists.ts` reach
  // this list as well.
  const queryKey = QUERY_KEYS.customers.table(SALON, "nofilter");
  const readList = async () => {
    // A deleted customer makes its read reject. With allSettled that one drops out of the answer,
    // and the others still arrive.
    const answers = await Promise.allSettled(customers.map((customer) => readCustomer(customer.customerId)));
    const result = answers.flatMap((answer) => (answer.status === "fulfilled" ? answer.value : []));
    return { result, pagination: {}, totalCount: result.length };
  };
  // Given as initial data that doesn't grow stale, so the list shows these rows without fetching.
  // `readList` runs once something invalidates it.
  const list = { result: customers, pagination: {}, totalCount: customers.length };
  const page = await readInBusiness(
    () => ({
      ...useCustomerDetailsQuery({ businessId: SALON, branchId: BRANCH, customerId }),
      actions: useCustomers(),
      table: useInfiniteQuery({
        queryKey,
        queryFn: readList,
        initialPageParam: 0,
        getNextPageParam: () => undefined,
        initialData: { pages: [list], pageParams: [0] },
        staleTime: Number.POSITIVE_INFINITY,
      }).data.pages[0],
    }),
    { businessId: SALON, userId: "aisyah" },
  );
  await page.pickBranch(BRANCH);
  return page;
}

test("a profile shows the row of the list at once, and a save undoes nothing that happened meanwhile", async () => {
  const attribute = { fieldType: "text" as const, label: "Shoes", value: "38" };
  const customer = await addCustomer({ note: "Old", customAttributes: { shoes: attribute, hat: "M" } });
  const page = await openProfile(customer);
  // Read without polling, because the row has to be there before the record itself arrives.
  expect(page.current.customer?.note).toBe("Old");
  expect(page.current.isLoading).toBe(false);

  // At another desk.
  const { customerId } = customer;
  // Holds the phone number and the other hat but no note, so the note stays as it is in the
  // service.
  const other = {
    customerId,
    customerPhoneNo: "+60120000123",
    customAttributes: { ...customer.customAttributes, hat: "L" },
  };
  await callUpsertCustomer({ customer: other, businessId: SALON, branchId: BRANCH, create: false });

  // Starts from the customer as first read, so hat is still "M" here while the service already has
  // "L". The edit has changed shoes from 38 to 39 and left hat alone, so the join must keep "L".
  const edited = {
    ...customer,
    note: "New",
    customAttributes: { ...customer.customAttributes, shoes: { ...attribute, value: "39" } },
  };
  // Not awaited yet, so that the new note can be looked for while the save is under way.
  const saving = page.current.updateCustomer(joinEdit<Customer>(customer, edited));
  await expect.poll(() => page.current.customer?.note).toBe("New");
  await saving;
  const expected = {
    note: "New",
    customerPhoneNo: "+60120000123",
    customAttributes: { shoes: { value: "39" }, hat: "L" },
  };
  expect(await readCustomer(customerId)).toMatchObject(expected);
  await expect.poll(() => page.current.customer).toMatchObject(expected);
  expect(page.current.table?.result[0]).toMatchObject(expected);
});

test("a refused change goes back on every screen, and says why", async () => {
  const customer = await addCustomer({ note: "Old" });
  const page = await openProfile(customer);
  // Set up after `addCustomer`, which sends a PUT to the same address and would use up the
  // refusal.
  watchCalls({ method: "PUT", address: "/customers", trouble: "refuse" });
  const saving = page.current.updateCustomer({ note: "New" });
  await expect(saving).rejects.toThrow("Not today");
  await expect.poll(() => page.current.customer?.note).toBe("Old");
  // The refusal is answered in the browser, so the service has not seen the change.
  expect((await readCustomer(customer.customerId)).note).toBe("Old");
});

test("an update whose answer is lost is found to be done", async () => {
  const customer = await addCustomer();
  const page = await openProfile(customer);
  // The request does reach the service, and then fetch throws. The save has to find out that its
  // change was stored instead of reporting a failure.
  watchCalls({ method: "PUT", address: "/customers", trouble: "lose the answer" });
  expect(await page.current.updateCustomer({ note: "New" })).toMatchObject({ note: "New" });
});

test("a customer is made once, however many answers get lost", async () => {
  const page = await openProfile(await addCustomer());
  const create = (customerName: string, note?: string) =>
    page.current.actions.setSingleCustomer({ customerId: "create", customerName, note }, true);
  // The names are random, so a search by name finds what this test made and nobody else.
  const [first, second, third] = [makeName(), makeName(), makeName()];
  const lost = { method: "PUT", address: "/customers", trouble: "lose the answer" } as const;
  const { expectTrouble } = watchCalls(lost);
  // The service has stored the customer although the answer is lost. Sending the same again would
  // make a second one, which the next line rules out.
  const made = await create(first);
  expect(await listByName(first)).toEqual([made]);

  // This time not even looking again helps, until the person presses the button once more.
  expectTrouble(lost, { method: "POST", address: "/customers", trouble: "stay away" });
  // The customer is stored, but the answer is lost and so is the search that would have found
  // them. Neither success nor failure can be told.
  await expect(create(second)).rejects.toBeInstanceOf(OutcomeUnknown);
  // A refusal in between does not make it forget.
  expectTrouble({ ...lost, trouble: "refuse" });
  await expect(create(second, "Late")).rejects.toThrow("Not today");
  // The third press has to end at the customer whom the first one made, now with the later note.
  // One row in the list proves that no second customer was made.
  const { customerId } = await create(second, "Late");
  expect(await listByName(second)).toMatchObject([{ customerId, note: "Late" }]);

  // What never arrived may be sent again.
  expectTrouble({ ...lost, trouble: "stay away" });
  // Here the request fails before it leaves, and looking again finds nobody. The plain network
  // error shows that the outcome is known.
  await expect(create(third)).rejects.toThrow("Failed to fetch");
  await create(third);
  expect(await listByName(third)).toHaveLength(1);
});

test("who could not be deleted stays, and everybody else leaves every list", async () => {
  const [kept, lost, gone] = await Promise.all([addCustomer(), addCustomer(), addCustomer()]);
  const page = await openProfile(kept, lost, gone);
  const { actions } = page.current;
  // The newest goes first, so once `gone` leads the list both additions have arrived.
  for (const customer of [kept, gone]) actions.addToRecentCustomers(customer);
  await expect.poll(() => page.current.actions.getRecentCustomers()[0]?.customerId).toBe(gone.customerId);
  // The address of a DELETE holds the customer's id, which lets each trouble hit one customer of
  // the three.
  watchCalls(
    { method: "DELETE", address: kept.customerId, trouble: "refuse" },
    { method: "DELETE", address: lost.customerId, trouble: "lose the answer" },
  );

  const ids = [kept, lost, gone].map(({ customerId }) => customerId);
  // One refusal rejects the whole call, though the other two are deleted. The one whose answer was
  // lost counts as gone too.
  await expect(page.current.actions.deleteCustomer(ids)).rejects.toThrow("Not today");
  await expect.poll(() => page.current.table).toMatchObject({ result: [kept], totalCount: 1 });
  const recent = page.current.actions.getRecentCustomers().map(({ customerId }) => customerId);
  expect(recent).toContain(kept.customerId);
  expect(recent).not.toContain(gone.customerId);
  // Deletes `kept`, whose profile is open. The refusal was used up above, so this time it goes
  // through.
  await page.current.deleteCustomer({});
  await expect.poll(() => page.current.table?.result).toEqual([]);
  // The query turns the service's "not found" into null, and the profile reports it as
  // `isNotFound`.
  expect(await page.current.refetch()).toMatchObject({ data: null });
  await expect.poll(() => page.current.isNotFound).toBe(true);
});

test("contacts that a member may not see are not sent", async () => {
  const { customerId } = await addCustomer({ customerPhoneNo: "+60120000999" });
  const { sent } = watchCalls();
  const writer = { businessId: SALON, branchId: BRANCH, hidesContacts: true };
  await saveCustomerChanges(writer, customerId, { note: "New", customerPhoneNo: "*******0999" });
  // Both the masked and the real number end in 0999, so this catches either of them in a request.
  expect(sent.map(({ body }) => body).join()).not.toContain("0999");
  expect(await readCustomer(customerId)).toMatchObject({ note: "New", customerPhoneNo: "+60120000999" });
});

test("the list of recent customers holds twenty, each with what a list needs", async () => {
  const page = await readInBusiness(useCustomers, { businessId: SALON });
  // Waits for the list to be loaded, so that the additions below land on top of it.
  await expect.poll(() => page.current.getRecentCustomers().length).toBeGreaterThan(0);
  // With 21 additions and room for 20, c1 falls out: c21 is first and c2 last.
  for (let index = 1; index <= 21; index += 1) {
    page.current.addToRecentCustomers({ customerId: `c${index}`, customerName: "Ann", note: "Late" });
  }
  const ids = () => page.current.getRecentCustomers().map(({ customerId }) => customerId);
  await expect.poll(() => ids()[0]).toBe("c21");
  expect(ids()).toHaveLength(20);
  expect(ids().at(-1)).toBe("c2");
  // Somebody already in the list moves to the front and is not added twice, so the length stays
  // 20.
  page.current.addToRecentCustomers({ customerId: "c5" });
  await expect.poll(() => ids().slice(0, 2)).toEqual(["c5", "c21"]);
  expect(ids()).toHaveLength(20);
  // The note given above is missing here, because the list keeps these five fields and no more.
  const fields = ["customerEmail", "customerId", "customerName", "customerPhoneNo", "lastUpdatedAt"];
  expect(Object.keys(page.current.getRecentCustomers()[0] ?? {}).toSorted()).toEqual(fields);
  // Nobody asks the service about a customer who is in the list.
  const { sent } = watchCalls();
  expect(await page.current.getSingleCustomer("c7")).toMatchObject({ customerName: "Ann" });
  expect(sent).toEqual([]);
});
