/*
 * Tests both edit dialogs in a browser, mostly against stored customers that a second person
 * changes in the meantime. A typical test adds a customer, opens the dialog through `openDialog`,
 * types, changes the record behind the dialog's back and saves. It then reads the record again to
 * see what was really stored. Refused, delayed and unanswered saves are brought about by
 * `causeFault`, `watchCalls` or a mocked `updateCustomer`.
 */
import { useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { resolveChanges } from "../../../core/services/recordChanges.ts";
import { causeFault } from "../../../testing/causeFault.ts";
import { addCustomer, BRANCH, changeCustomer, readCustomer } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { OWNER } from "../../../testing/navigationTestTools.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { useCustomerDetailsQuery } from "../../records/useCustomerDetailsQuery.ts";
import type { CustomerDialogProps } from "./CustomerEditDialog.tsx";
import { EditAddressDialog } from "./EditAddressDialog.tsx";
import { EditCustomerDialog } from "./EditCustomerDialog.tsx";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

/** A profile that has nothing but its dialog and a button that reads the record again. */
async function openDialog(
  Dialog: (props: CustomerDialogProps) => React.ReactNode,
  { customerId }: Customer,
  permission?: Partial<EvaluatedPermission>,
) {
  // Keeps `isOpen` in state as a real page would, so a dialog that closes itself gives way to the
  // text "Closed", for which the tests wait after a save.
  function Profile() {
    const [isOpen, setOpen] = useState(true);
    const profile = useCustomerDetailsQuery({ businessId: SALON, branchId: BRANCH, customerId });
    // Hands the query's refetch out of the component, so that a test can have the record read
    // again at a moment of its choice.
    read = profile.refetch;
    if (!profile.customer) return null;
    return isOpen ? (
      <Dialog isOpen setOpen={setOpen} customer={profile.customer} updateCustomer={profile.updateCustomer} />
    ) : (
      "Closed"
    );
  }
  // Declared after `Profile` but before it is drawn. `Profile` assigns it while rendering, which
  // would throw if this line had not run yet.
  let read: () => unknown = () => {};
  const screen = await drawInSalon(<Profile />, { permission });
  // `Profile` draws nothing until the customer has been read. Without this wait a test could look
  // for fields that are not there yet.
  await expect.element(screen.getByRole("button", { name: "Save" })).toBeVisible();
  return { ...screen, readAgain: async () => void (await read()) };
}

// Covers three cases at once: fields that only the other desk changed, a field that both changed,
// and a change that the form never got to see.
test("what another desk changes shows in the fields that nobody touched, and only edited ones are saved", async () => {
  const kept = { fieldType: "text", label: "Recommended by" } as const;
  const customer = await addCustomer({
    customerEmail: "old@mail.example",
    note: "Old",
    customAttributes: { "recommended-by": "Google", instagram: { ...kept, value: "https://a.example" } },
  });
  const { customerId } = customer;
  const { getByLabelText, getByRole, getByText, readAgain } = await openDialog(EditCustomerDialog, customer);
  await getByLabelText(/Remarks/).fill("Mine");
  await getByLabelText(/Recommended by/).fill("Her sister");
  await changeCustomer({
    customerId,
    customerEmail: "new@mail.example",
    note: "Theirs",
    customAttributes: { "recommended-by": "Google", instagram: { ...kept, value: "https://b.example" } },
  });
  // From here on the form knows the second version of the record. Untouched fields must follow it,
  // while the remarks keep what was typed.
  await readAgain();
  await expect.element(getByLabelText(/Email/)).toHaveValue("new@mail.example");
  await expect.element(getByLabelText(/Instagram/)).toHaveValue("https://b.example");
  await expect.element(getByLabelText(/Remarks/)).toHaveValue("Mine");

  // And once more, after the form has shown it.
  await changeCustomer({ customerId, reference: "N1" });
  // The reference was written after the last reading, so the form still has none. It survives only
  // because a save leaves out the fields that nobody edited here.
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  // Both sides replaced the remark "Old", so both texts are kept, the stored one first and the
  // typed one on a line of its own. The attribute `recommended-by` was stored as a bare text and
  // gains its type and label with the edit.
  expect(await readCustomer(customerId)).toMatchObject({
    customerEmail: "new@mail.example",
    note: "Theirs\nMine",
    reference: "N1",
    customAttributes: {
      "recommended-by": { fieldType: "text", label: "Recommended by", value: "Her sister" },
      instagram: { value: "https://b.example" },
    },
  });
});

test("what two people fill in on one form is all there, in the record and in its response", async () => {
  const customer = await addCustomer({});
  const { customerId } = customer;
  const { getByLabelText, getByRole, getByText } = await openDialog(EditCustomerDialog, customer);
  // The other person's draft has a name and no allergies, while the dialog fills in allergies
  // alone. Whatever is missing afterwards shows whose part was lost.
  const fillElsewhere = (name: string) => {
    const annotations = [{ fieldId: "name", type: "text", content: name }];
    const consent = {
      fieldType: "smartForm",
      label: "Consent",
      value: { status: "draft", annotations },
    } as const;
    return changeCustomer({ customerId, customAttributes: { consent } });
  };
  const { sent } = watchCalls();
  // Takes the newest call, as a response is sent more than once in this test. Before the first one
  // the body falls back to an empty object, and the result is undefined.
  const readResponse = () => {
    const response = sent.findLast(({ address }) => address.endsWith("/formResponses"));
    return JSON.parse(response?.body ?? "{}").fieldValues;
  };
  const done = getByRole("button", { name: "Done" });
  // The other person's change falls between the typing and Done, so Done meets a record that is
  // newer than the one this form was opened with.
  const fillIn = async (allergies: string, elsewhere: string) => {
    await getByRole("button", { name: /Fill form|View form/ }).click();
    await getByLabelText("Allergies").last().fill(allergies);
    await fillElsewhere(elsewhere);
    await done.click();
    await expect.element(done).not.toBeInTheDocument();
  };
  await fillIn("Latex", "Ann");
  // The name comes from the other person's draft and the allergies from this dialog, so the two
  // were joined before the response was sent.
  expect(readResponse()).toMatchObject([{ value: "Ann" }, { value: "Latex" }]);
  // Refuses one sending of the response, the one that the second `fillIn` brings about. The final
  // Save has to make up for it.
  await causeFault({ method: "PUT", path: "/formResponses", kind: "refuse", status: 503, times: 1 });
  await fillIn("Latex, nuts", "Ann Tan");
  // Changes the name once more after Done, so that Save cannot simply send what Done had put
  // together.
  await fillElsewhere("Anna Tan");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  // Polled, because the dialog closes without waiting for `storeForms`. The record may get its
  // `responseId` only after "Closed" shows.
  await expect
    .poll(async () => (await readCustomer(customerId)).customAttributes?.consent)
    .toMatchObject({
      value: {
        responseId: `${customerId}-consent`,
        annotations: [{ content: "Anna Tan" }, { content: "Latex, nuts" }],
      },
    });
  // The response must end up with the same two values as the record: the latest name and the
  // latest allergies.
  expect(readResponse()).toMatchObject([{ value: "Anna Tan" }, { value: "Latex, nuts" }]);
});

// Uses a mocked `updateCustomer`, since the point is what the dialog asks for after a save whose
// outcome it cannot know.
test("what a save may have stored is put back although the dialog still knows the old value alone", async () => {
  const customer = await addCustomer({ reference: "N1" });
  const updateCustomer = vi.fn<CustomerDialogProps["updateCustomer"]>(async () => customer);
  // `isOpen` stays true and `setOpen` only records its calls, so the dialog remains on screen and
  // its wish to close can be read from the mock.
  const dialog = { isOpen: true, setOpen: vi.fn(), customer, updateCustomer };
  const { getByLabelText, getByRole, getByText } = await drawInSalon(<EditCustomerDialog {...dialog} />);
  // Holds for the first call alone; the second one resolves with the customer.
  updateCustomer.mockRejectedValueOnce(new Error("No answer"));
  await getByLabelText(/Reference/).fill("N2");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("No answer")).toBeVisible();
  // N1 is what the dialog was given, so nothing counts as edited now. The save still has to go
  // out, because N2 may have been stored by the first try.
  await getByLabelText(/Reference/).fill("N1");
  await getByRole("button", { name: "Save" }).click();
  await expect.poll(() => dialog.setOpen.mock.calls).toEqual([[false]]);
  expect(updateCustomer).toHaveBeenCalledTimes(2);
  // Resolves the last request against a record that did take N2. The outcome is a change back to
  // N1, though the dialog itself never saw N2 in the record.
  expect(
    resolveChanges<Customer>(updateCustomer.mock.lastCall?.[0] ?? {}, { ...customer, reference: "N2" }),
  ).toEqual({ reference: "N1" });
});

// Typing goes on during a save here, which is the case that `hasNewEdits` in `onSaved` is for.
test("the dialog stays open with what is typed while it is being saved", async () => {
  const customer = await addCustomer({});
  const { getByLabelText, getByRole, getByText } = await openDialog(EditCustomerDialog, customer);
  // Holds the first save back for half a second, long enough for the remark to be typed before the
  // answer arrives.
  await causeFault({ method: "PUT", path: "/customers", kind: "delay", milliseconds: 500, times: 1 });
  await getByLabelText(/Reference/).fill("N1");
  await userEvent.keyboard("{Enter}");
  await getByLabelText(/Remarks/).fill("Patch test failed.");
  // Shows that the first save went through with the reference alone, sent by pressing Enter in the
  // field.
  await expect.poll(async () => (await readCustomer(customer.customerId)).reference).toBe("N1");
  // The dialog is still there after that save, as the remark counts as a new edit. A second Save
  // stores it and closes the dialog.
  await expect.element(getByRole("button", { name: "Cancel" })).toBeEnabled();
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  expect(await readCustomer(customer.customerId)).toMatchObject({ note: "Patch test failed." });
});

// Both people start from the same customer and add to the same two fields, the remarks and a list
// of choices.
test("what two people add about one customer is all there", async () => {
  const allergies = (...value: string[]) => ({
    allergies: { fieldType: "multiSelect", label: "Allergies", value } as const,
  });
  // A list of choices closes when the dialog scrolls, so all of it is in view.
  await page.viewport(1440, 2000);
  const customer = await addCustomer({ note: "Regular", customAttributes: allergies("Nuts") });
  const { getByLabelText, getByRole, getByText } = await openDialog(EditCustomerDialog, customer);
  await getByLabelText(/Remarks/).fill("Regular. Comes by car");
  // A click on the chosen value opens the list, from which Latex is then added to Nuts.
  await getByText("Nuts").first().click();
  await getByRole("option", { name: "Latex" }).click();
  await userEvent.keyboard("{Escape}");
  // The other person has added Fragrance, a remark and an address, and the dialog does not read
  // the record again before it saves.
  await changeCustomer({
    customerId: customer.customerId,
    note: "Regular. Patch test failed.",
    addresses: [{ id: "home", name: "Home" }],
    customAttributes: allergies("Nuts", "Fragrance"),
  });
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  // The remarks both began with "Regular", so only the added "Comes by car" goes below the stored
  // text. Of the choices, Latex and Fragrance were each added by one side, and Nuts, which both
  // have, appears once. The address stays because the form did not edit it.
  expect(await readCustomer(customer.customerId)).toMatchObject({
    note: "Regular. Patch test failed.\nComes by car",
    addresses: [{ id: "home" }],
    customAttributes: { allergies: { value: ["Latex", "Nuts", "Fragrance"] } },
  });
});

// Goes through a refusal and a second try in the same open dialog, with no typing in between.
test("a refused change says why and leaves the dialog as it was typed; the next try saves it", async () => {
  const customer = await addCustomer();
  const { getByLabelText, getByRole, getByText } = await openDialog(EditCustomerDialog, customer);
  // Refuses a single PUT, so the second press of Save below gets through.
  watchCalls({ method: "PUT", address: "/customers", trouble: "refuse" });
  await getByLabelText(/Remarks/).fill("Comes with her mother");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Not today")).toBeVisible();
  await expect.element(getByLabelText(/Remarks/)).toHaveValue("Comes with her mother");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  expect(await readCustomer(customer.customerId)).toMatchObject({ note: "Comes with her mother" });
});

// An incomplete number is an error, whereas an empty one is a valid way to remove it.
test("a number that is cut short is not saved, and one that is taken out is", async () => {
  const customer = await addCustomer({ customerPhoneNo: "+60123456789" });
  const { getByRole, getByText } = await openDialog(EditCustomerDialog, customer);
  const number = getByRole("textbox", { name: "Phone Number" });
  // The text box holds the number without its country code: +60123456789 in the record shows as
  // 123456789.
  await expect.element(number).toHaveValue("123456789");
  await number.fill("1234");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("This is not a complete phone number.")).toBeVisible();
  // The rule stopped the form before anything was sent, so the old number is still in the record.
  expect(await readCustomer(customer.customerId)).toMatchObject({ customerPhoneNo: "+60123456789" });
  await number.fill("");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  // The removed number is stored as null, the value that `CustomerPhoneField` gives as `emptied`.
  expect((await readCustomer(customer.customerId)).customerPhoneNo).toBeNull();
});

// Checks the union in `createEditSchema`, which accepts either a valid e-mail or exactly the text
// that the record held on opening.
test("an e-mail that was mistyped before keeps nothing else from being saved, and is an error once it is edited", async () => {
  const customer = await addCustomer({ customerEmail: "not an email" });
  const { getByLabelText, getByRole, getByText } = await openDialog(EditCustomerDialog, customer);
  // This is neither an e-mail nor the stored text, so both halves of the union turn it down and
  // the remark is held back with it.
  await getByLabelText(/Email/).fill("still none");
  await getByLabelText(/Remarks/).fill("Tall");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Invalid email")).toBeVisible();
  // Back to the stored text, which passes as a literal although it is no e-mail.
  await getByLabelText(/Email/).fill("not an email");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  expect(await readCustomer(customer.customerId)).toMatchObject({
    customerEmail: "not an email",
    note: "Tall",
  });
});

test("a birthday typed the wrong way round is refused, and one that was stored so keeps nothing else from being saved", async () => {
  // Months count from 0, so this is 31 August 2990, 16:00 UTC. Eight hours ahead of UTC that is
  // midnight on 1 September, the date typed further down. Dividing by 1000 gives the seconds that
  // the record holds.
  const birthday = Date.UTC(2990, 7, 31, 16) / 1000;
  const customer = await addCustomer({ birthday });
  const { getByLabelText, getByRole, getByText } = await openDialog(EditCustomerDialog, customer);
  const save = () => getByRole("button", { name: "Save" }).click();
  await getByRole("spinbutton", { name: /^year, Birthday/ }).click();
  // The field starts with the year, so a date that starts with the day puts 31 there, far beyond
  // the 130 years that the rule allows.
  await userEvent.keyboard("31/12/1990");
  await getByLabelText(/Remarks/).fill("Tall");
  await save();
  await expect.element(getByText(/in the future or more than 130 years ago/)).toBeVisible();
  await getByRole("spinbutton", { name: /^year, Birthday/ }).click();
  // Types the stored date again, year first. It lies in the future and breaks the rule, but equals
  // the literal that `createEditSchema` lets through.
  await userEvent.keyboard("29900901");
  await save();
  await expect.element(getByText("Closed")).toBeVisible();
  expect(await readCustomer(customer.customerId)).toMatchObject({ birthday, note: "Tall" });
});

// Looks at the screen, at the request and at the record, since a masked value that was sent back
// would overwrite the real contact.
test("who may not see contacts neither sees nor sends them", async () => {
  const contacts = { customerPhoneNo: "+60123456789", customerEmail: "meiling@mail.example" };
  const customer = await addCustomer(contacts);
  const { getByRole, getByText, getByLabelText } = await openDialog(EditCustomerDialog, customer, {
    ...OWNER,
    permissions: { ...OWNER.permissions, customers_contacts_hide: true },
  });
  // The mask replaces the first three letters, so "meiling" shows as "***ling".
  await expect.element(getByLabelText("Email")).toHaveValue("***ling@mail.example");
  await expect.element(getByLabelText("Phone Number")).toBeDisabled();
  const { sent } = watchCalls();
  await getByLabelText(/Remarks/).fill("Window seat");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  // Reads aside, the first PUT is the save of the remark.
  const [written] = sent.filter(({ method }) => method === "PUT");
  expect(written?.body).toContain("Window seat");
  // Neither contact was edited, so the e-mail is not in the request and the record keeps both as
  // they were.
  expect(written?.body).not.toContain("meiling");
  expect(await readCustomer(customer.customerId)).toMatchObject({ ...contacts, note: "Window seat" });
});

// Removing an entry from a list must outlast both a new reading of the record and a failed save.
test("addresses that were taken out stay out while the record is read again, and a refusal brings none back", async () => {
  // The id opens the street line as well, which tells the two addresses apart: "1 Jalan Telawi"
  // and "2 Jalan Telawi".
  const at = (id: string) => ({ id, name: "address", address: { address1: `${id} Jalan Telawi` } });
  const customer = await addCustomer({ note: "Before", addresses: [at("1"), at("2")] });
  const { getByRole, getByText, readAgain } = await openDialog(EditAddressDialog, customer);
  const addresses = getByRole("textbox", { name: "Address" });
  await getByRole("button", { name: "Remove" }).first().click();
  // Only the remark changes elsewhere. The record that is read next still has both addresses, and
  // the removed one must not come back from it.
  await changeCustomer({ customerId: customer.customerId, note: "Meanwhile" });
  await readAgain();
  watchCalls({ method: "PUT", address: "/customers", trouble: "refuse" });
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Not today")).toBeVisible();
  // One text box is left after the refusal, so the removal is still part of the form and goes out
  // with the next try.
  await expect.poll(() => addresses.elements().length).toBe(1);
  await userEvent.fill(addresses, "22 Jalan Telawi");
  await getByRole("button", { name: "Save" }).click();
  await expect.element(getByText("Closed")).toBeVisible();
  // The remaining address keeps its id 2 with the new street, and the remark from elsewhere is
  // untouched.
  expect(await readCustomer(customer.customerId)).toMatchObject({
    note: "Meanwhile",
    addresses: [{ id: "2", address: { address1: "22 Jalan Telawi" } }],
  });
});
