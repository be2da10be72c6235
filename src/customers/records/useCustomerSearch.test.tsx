/*
 * Types into the search hook inside a signed-in business and checks when it asks the service, what
 * it shows meanwhile and whom it finds. The first tests cover the delay, the return to the recent
 * customers and a failed search. The later ones add customers and look for them by differently
 * written numbers and names.
 */
import { useState } from "react";
import { flushSync } from "react-dom";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { addCustomer, makeName } from "../../testing/customerTestTools.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { useCustomerSearch } from "./useCustomerSearch.ts";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

// Also puts the clock right when a test fails halfway, or the next one would start with timers
// that stand still.
afterEach(() => void vi.useRealTimers());

/**
 * The typed text is state inside the rendered hook, so `type` causes a render as a real field
 * would. Waiting for the first customers makes sure that the recent list is loaded before a test
 * goes on.
 */
async function openSearch() {
  const page = await readInBusiness(
    () => {
      const [text, type] = useState("");
      return { type, ...useCustomerSearch(text) };
    },
    { businessId: SALON, userId: "aisyah" },
  );
  await expect.poll(() => page.current.customers.length).toBeGreaterThan(0);
  return page;
}

test("whatever is typed asks once, 300 ms after the last key, and no text asks for nothing", async () => {
  const customer = await addCustomer({ customerPhoneNo: "+60120000888" });
  const page = await openSearch();
  const recent = page.current.recentCustomers;
  expect(page.current).toMatchObject({ showRecentCustomers: true, customers: recent, isLoading: false });
  // Watching starts after the page has loaded, so `sent` counts only what the typing causes.
  const { sent } = watchCalls();
  const name = customer.customerName ?? "";
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Each text arrives 299 ms after the one before and starts the delay again: 897 ms pass in all
  // without a search. The blank at the end of the last text must not matter.
  for (const typed of [name.slice(0, 1), name.slice(0, 9), `${name} `]) {
    // flushSync renders at once, so the new delay is running before the clock is moved and
    // `page.current` is up to date for the check.
    flushSync(() => page.current.type(typed));
    flushSync(() => vi.advanceTimersByTime(299));
    expect(page.current).toMatchObject({ showRecentCustomers: true, isLoading: true });
  }
  // The 300th millisecond after the last key.
  flushSync(() => vi.advanceTimersByTime(1));
  expect(page.current.showRecentCustomers).toBe(false);
  vi.useRealTimers();
  await expect
    .poll(() => page.current.customerOptions.map(({ value }) => value))
    .toEqual([customer.customerId]);
  expect(page.current.customerOptions).toMatchObject([{ label: name, description: "+60120000888" }]);
  expect(sent).toHaveLength(1);
  // Blanks alone count as no text: the recent customers come back and the number of calls stays at
  // one.
  page.current.type("  ");
  await expect.poll(() => page.current.customers).toEqual(recent);
  expect(sent).toHaveLength(1);
});

test("a failed search has not found out that there is nobody", async () => {
  const page = await openSearch();
  watchCalls({ method: "POST", address: "/customers", trouble: "refuse" });
  page.current.type(makeName());
  await expect.poll(() => page.current.isError).toBe(true);
  expect(page.current).toMatchObject({ isEmpty: false, customers: [], error: { message: "Not today" } });
  // Only now has a search been answered, so only now may isEmpty say that there is nobody.
  void page.current.retry();
  await expect.poll(() => page.current.isEmpty).toBe(true);
  expect(page.current.isError).toBe(false);
});

// Each row holds the stored number and what is typed. The second contains invisible direction
// marks and a non-breaking hyphen, the third has a leading 0 in place of the country code 62, and
// the last is stored without a country code.
test.each([
  ["+60120004062", "012-000 4062"],
  ["+60120004063", "\u{202a}+60 12\u{2011}000 4063\u{202c}"],
  ["+62812345", "0812-345 "],
  ["012-000 4064", "012-000 4064"],
])("whoever has the number %s is found by %j", async (customerPhoneNo, typed) => {
  const customer = await addCustomer({ customerPhoneNo });
  const page = await openSearch();
  page.current.type(typed);
  await expect.poll(() => page.current.showRecentCustomers).toBe(false);
  await expect
    .poll(() => page.current.customers.map(({ customerId }) => customerId))
    .toEqual([customer.customerId]);
});

test("a name is found as people say it, and a number stays whole", async () => {
  const names = ["Nur Aina binti Mansoor", "Lim Li Yingg", "Yingg Li Mei"];
  await Promise.all(names.map((customerName) => addCustomer({ customerName })));
  await addCustomer({ customerPhoneNo: "+60127777012" });
  const page = await openSearch();
  // Both 7777 and 01 occur in +60127777012, yet "7777 01" finds nobody: the words of a name may be
  // looked for one by one, the parts of a number may not.
  for (const [typed, found] of [
    ["mansoor aina", ["Nur Aina binti Mansoor"]],
    ["li yingg lim", ["Lim Li Yingg"]],
    // Who is found as it was typed stays the only one.
    ["yingg li", ["Yingg Li Mei"]],
    ["7777 01", []],
  ] as const) {
    // A running search can show an empty list too, so the names count only together with isLoading
    // being false.
    page.current.type(typed);
    await expect
      .poll(() => [page.current.isLoading, page.current.customers.map(({ customerName }) => customerName)])
      .toEqual([false, found]);
  }
});
