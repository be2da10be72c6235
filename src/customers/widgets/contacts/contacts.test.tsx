/*
 * Runs the import dialog from the phone's address book to the stored customers, with the shell's
 * contacts plugin replaced by a pretended one. Each test sets the shared `phone` object through
 * openImport, works the dialog as a person would, and then compares the toasts and the customers
 * listed under the family name of that run.
 */
import { useState } from "react";
import { afterAll, beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { addCustomer, makeName } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { pretendPhoneShell } from "../../../testing/pretendPhoneShell.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callListCustomers } from "../../records/customerCalls.ts";
import { DeviceContactsImportDialog } from "./DeviceContactsImportDialog.tsx";

/** What the phone holds, and whether it may be read. */
const phone = { contacts: [] as object[], isAllowed: true };

/**
 * The handlers read `phone` at each call, so a test can change the contacts or the permission
 * after the shell is in place.
 */
const shell = pretendPhoneShell({
  plugins: {
    Contacts: {
      // "limited" stands for the allowed case, so these tests also show that access to some
      // contacts is enough.
      requestPermissions: () => ({ contacts: phone.isAllowed ? "limited" : "denied" }),
      getContacts: () => ({ contacts: phone.contacts }),
    },
  },
});
afterAll(shell.leave);

beforeEach(async () => {
  await page.viewport(390, 844);
  await clearDevice();
  await signIn("aisyah");
});

/** The contacts are all called by the same family name. */
async function openImport(count: number, firstNumber = 1000) {
  const family = makeName();
  // Numbers count up from firstNumber: with 1000, the first contact has "012-345 1000" and the
  // 60th "012-345 1059".
  phone.contacts = Array.from({ length: count }, (_, place) => ({
    // Some phones give no ids.
    name: { display: `${family} ${place + 1}` },
    phones: [{ number: `012-345 ${firstNumber + place}` }],
    birthday: { day: 7, month: 11 },
  }));
  // One more contact without a name, which must not be listed or counted.
  phone.contacts.push({ phones: [{ number: "999" }] });
  // Holds the open state outside the dialog, so that a test can close it and open it again.
  function Opener() {
    const [isOpen, setOpen] = useState(true);
    return (
      <>
        <button type="button" onClick={() => setOpen(true)}>
          Import
        </button>
        <DeviceContactsImportDialog isOpen={isOpen} setOpen={setOpen} />
      </>
    );
  }
  const screen = await drawInSalon(<Opener />);
  const readToasts = () => screen.appStore.getState().globalToasts.map(({ color, title }) => [color, title]);
  // Filtering by the family name keeps customers from elsewhere out of the count.
  const listImported = async () => {
    const filters = [{ key: "customerName", operator: ":" as const, value: family }];
    return callListCustomers({ businessId: SALON, filters, pagination: { pageSize: 100 } });
  };
  return { ...screen, family, readToasts, listImported };
}

test("contacts come in by the 25, each once, and a refused batch is told", async () => {
  const { family, getByRole, getByText, readToasts, listImported } = await openImport(60);
  const uploads = "/customers/bulkupload";
  // The first upload loses its answer and the second is refused; the third has no trouble planned
  // and goes through.
  const { sent } = watchCalls(
    { method: "POST", address: uploads, trouble: "lose the answer" },
    { method: "POST", address: uploads, trouble: "refuse" },
  );
  await getByRole("checkbox", { name: "Select all" }).click();
  // The search leaves one row, yet the count below must stay at 60: what is hidden remains
  // selected.
  await getByRole("searchbox").fill(`${family} 60`.toLowerCase());
  await expect.element(getByText("60 items selected")).toBeVisible();
  await getByRole("button", { name: "Import Selected (60)" }).click();
  // 25 from the batch whose answer was lost, found again among the customers, and 10 from the last
  // one make 35; the refused 25 are missing.
  await expect.poll(readToasts).toEqual([["warning", "Imported 35/60 contacts"]]);
  const batches = sent.filter(({ address }) => address.includes(uploads)).map(({ body }) => JSON.parse(body));
  // Exactly three requests: neither the lost batch nor the refused one is sent twice.
  expect(batches.map(({ customers }) => customers.length)).toEqual([25, 25, 10]);
  const imported = await listImported();
  expect(imported.totalCount).toBe(35);
  // The birthday has no year on the phone, so only month and day are compared.
  expect(imported.result.find(({ customerName }) => customerName === `${family} 1`)).toMatchObject({
    customerPhoneNo: "+60123451000",
    birthdayMonthDay: "11-07",
    gender: "preferNotToSay",
  });
});

test("a contact whose number a customer has makes no double, and the toast tells", async () => {
  // The same number as the second contact below, "012-345 2001", in its international form.
  await addCustomer({ customerPhoneNo: "+60123452001" });
  const { getByRole, appStore, listImported } = await openImport(4, 2000);
  await getByRole("checkbox", { name: "Select all" }).click();
  await getByRole("button", { name: "Import Selected (4)" }).click();
  await expect
    .poll(() => appStore.getState().globalToasts)
    .toMatchObject([
      {
        color: "success",
        title: "Successfully imported 3 items",
        children: "1 already among your customers.",
      },
    ]);
  // Four contacts less the one whose number was taken.
  expect((await listImported()).totalCount).toBe(3);
});

test("whoever allows it later is asked again, and sees only contacts with a name", async () => {
  phone.isAllowed = false;
  const { getByRole, getByText } = await openImport(2);
  await expect.element(getByText(/Contacts permission denied/)).toBeVisible();
  await getByRole("button", { name: "Cancel" }).click();
  // The object is shared by the tests, so this also restores the permission for what runs later.
  phone.isAllowed = true;
  await getByText("Import", { exact: true }).click();
  await expect.element(getByRole("checkbox").nth(2)).toBeVisible();
  // Two named contacts and "Select all" make three; the contact without a name would be a fourth.
  expect(getByRole("checkbox").elements()).toHaveLength(3);
});
