/*
 * Calls the saving hook against a pretended contacts plugin and checks both what reaches the phone
 * and which toasts come back. The same customer is saved twice, first with success and then with a
 * plugin that fails, so the order of the steps matters.
 */
import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { pretendPhoneShell } from "../../../testing/pretendPhoneShell.ts";
import { readInBusiness } from "../../../testing/readInBusiness.tsx";
import { clearDevice } from "../../../testing/sessionTestTools.tsx";
import { useSaveToDeviceContacts } from "./useSaveToDeviceContacts.ts";

const createContact = vi.fn();
const shell = pretendPhoneShell({
  plugins: { Contacts: { requestPermissions: () => ({ contacts: "granted" }), createContact } },
});
afterAll(shell.leave);
beforeEach(clearDevice);

test("a customer goes into the phone's contacts with the birthday that the profile shows, or a word says no", async () => {
  const onAddNotifications = vi.fn();
  // The birthday is midnight at +08:00, which is still 4 March in UTC; expecting day 5 below
  // proves that the time zone is applied. The empty email must leave no emails entry.
  const customer = {
    customerId: "1",
    customerName: "Ann Lee",
    customerPhoneNo: "+60123",
    customerEmail: "",
    birthday: Date.parse("1990-03-05T00:00:00+08:00") / 1000,
  };
  const business = { businessId: "b", name: "Seri Melati" };
  const page = await readInBusiness(
    () => useSaveToDeviceContacts({ customer, business, onAddNotifications }),
    {},
  );
  await page.current();
  // Has to stand before the second save, which would make it two calls.
  expect(createContact).toHaveBeenCalledExactlyOnceWith({
    contact: {
      name: { given: "Ann", family: "Lee" },
      phones: [{ type: "mobile", number: "+60123" }],
      birthday: { day: 5, month: 3, year: 1990 },
      organization: { company: "Seri Melati" },
    },
  });
  // Fails the next call only.
  createContact.mockRejectedValueOnce(new Error("The disk is full"));
  await page.current();
  // One toast for each save, in order: the plugin's error turns into a red toast and is not thrown
  // at the caller.
  expect(onAddNotifications.mock.calls.map(([{ color }]) => color)).toEqual(["success", "danger"]);
});
