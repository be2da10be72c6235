/*
 * Runs the hooks behind a customer's profile against the test service: payments, bookings and the
 * business's own fields. Each test signs in on a cleared device, renders hooks inside a business
 * and polls their current result, because readings arrive later. Some steps bypass the hooks or
 * make a call fail, to see whether the hooks keep up.
 */
import { beforeEach, expect, test } from "vitest";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import { BRANCH } from "../../testing/customerTestTools.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { callPutCustomerAttributeConfig } from "./attributeCalls.ts";
import { readAttributeEntry } from "./attributeValues.ts";
import { useCustomerAttributeConfig } from "./useCustomerAttributeConfig.ts";
import { useCustomerBookings } from "./useCustomerBookings.ts";
import { useCustomerPayments } from "./useCustomerPayments.ts";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

test("a profile lists what the customer has booked and paid in the branch, the newest first", async () => {
  const place = { businessId: SALON, branchId: BRANCH, customerId: "customer-1" };
  const { sent } = watchCalls();
  // Both results are spread into one object, so names that the two hooks share come from the
  // bookings. Only payments, bookings and nowhere are looked at.
  const page = await readInBusiness(
    () => ({
      ...useCustomerPayments(place),
      nowhere: useCustomerPayments({ ...place, branchId: undefined }),
      ...useCustomerBookings(place),
    }),
    { businessId: SALON },
  );
  await expect.poll(() => page.current.bookings.length).toBeGreaterThan(0);
  await expect.poll(() => page.current.payments.length).toBeGreaterThan(0);
  const { payments, bookings, nowhere } = page.current;
  expect(nowhere.payments).toEqual([]);
  // One request for payments and one for bookings. The third hook has no branch and must not send
  // anything.
  expect(sent).toHaveLength(2);
  for (const payment of payments) {
    expect(payment).toMatchObject({ customerId: "customer-1", branchId: BRANCH });
  }
  expect(bookings.every(({ customerIds }) => customerIds?.includes("customer-1"))).toBe(true);
  // A payment without a time counts as 0 and so belongs at the end. The comparison uses a sorted
  // copy, which leaves the order under test alone.
  const times = payments.map(({ createdAt = 0 }) => createdAt);
  expect(times).toEqual(times.toSorted((one, other) => other - one));
});

test("the business's own fields are changed as a whole, and a refusal says why", async () => {
  const page = await readInBusiness(() => useCustomerAttributeConfig(SALON), { businessId: SALON });
  await expect.poll(() => page.current.attributes.length).toBeGreaterThan(5);
  const before = page.current.attributes;
  const attribute: CustomAttributeDefinition = { attributeId: "shoes", label: "Shoes", fieldType: "number" };
  // The list is replaced as a whole, so the fields from before have to be sent along with the new
  // one.
  await page.current.updateConfig({ attributes: [...before, attribute] });
  await expect.poll(() => page.current.attributes.at(-1)).toEqual(attribute);
  // The refusal meets the first deletion only. Its text must come through to the caller, and the
  // second try then brings back the list from before.
  watchCalls({ method: "DELETE", address: "/customer-attributes/shoes", trouble: "refuse" });
  await expect(page.current.deleteAttribute("shoes")).rejects.toThrow("Not today");
  await page.current.deleteAttribute("shoes");
  await expect.poll(() => page.current.attributes).toEqual(before);
});

test("a field that another desk has made is there when the window comes back", async () => {
  const page = await readInBusiness(() => useCustomerAttributeConfig(SALON), { businessId: SALON });
  await expect.poll(() => page.current.attributes.length).toBeGreaterThan(5);
  const pacemaker: CustomAttributeDefinition = {
    attributeId: "pacemaker",
    label: "Pacemaker",
    fieldType: "text",
  };
  // Written past the hook, as another desk would do it, so the page knows nothing of the new field
  // yet.
  await callPutCustomerAttributeConfig(SALON, [...page.current.attributes, pacemaker]);
  // Stands for the window becoming visible again. The new field can only turn up if this leads to
  // another reading.
  window.dispatchEvent(new Event("visibilitychange"));
  await expect.poll(() => page.current.attributes.at(-1)).toEqual(pacemaker);
});

// A bare 38 and a wrapped 38 have to read the same, so that callers need not know how old a record
// is.
test.each([
  ["a bare value", 38, 38],
  ["a value with its type", { fieldType: "number", label: "Size", value: 38 } as const, 38],
  ["nothing", undefined, undefined],
])("%s of a record is read as its value", (_name, entry, value) => {
  expect(readAttributeEntry(entry)).toMatchObject({ value });
});
