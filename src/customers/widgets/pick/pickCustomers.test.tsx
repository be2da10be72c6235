/*
 * Tests the dialogs that create and select a customer in a real browser, with calls that can be
 * made to fail on purpose. Each test makes its own customers with random names or numbers, so that
 * counting the records by phone number is not upset by other tests. The order of steps matters
 * around the staged troubles, which have to be set up just before the call they are meant for.
 */
import { useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { addCustomer, makeName } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callFindCustomersByPhoneNo } from "../../records/customerCalls.ts";
import { CreateCustomerModal } from "./CreateCustomerModal.tsx";
import { SelectCustomerModal } from "./SelectCustomerModal.tsx";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

/** Malaysian mobile numbers that nobody else has. */
const makePhoneNo = () => `+6011${String(Math.random()).slice(2, 10)}`;

/**
 * Draws a small host that owns the open state, as a page would, with a button that opens the
 * dialog again. The spy is called before the dialog closes, so its calls tell how many customers
 * were handed over.
 */
async function openCreate() {
  const onCustomerCreated = vi.fn();
  function Till() {
    const [isOpen, setOpen] = useState(true);
    return (
      <>
        <button type="button" onClick={() => setOpen(true)}>
          Next customer
        </button>
        <CreateCustomerModal
          isOpen={isOpen}
          setOpen={setOpen}
          onCustomerCreated={(customer) => {
            onCustomerCreated(customer);
            setOpen(false);
          }}
        />
      </>
    );
  }
  const screen = await drawInSalon(<Till />);
  return { ...screen, onCustomerCreated, create: screen.getByRole("button", { name: "Create" }) };
}

test("a number that somebody has offers that customer, and does not keep a relative from being saved", async () => {
  const customerPhoneNo = makePhoneNo();
  const mother = await addCustomer({ customerPhoneNo });
  const { getByLabelText, getByRole, getByText, create, onCustomerCreated } = await openCreate();
  const number = getByRole("textbox", { name: "Phone Number" });
  // Leaves out the first three characters: "+601112345678" is typed as "1112345678".
  await number.fill(customerPhoneNo.slice(3));
  await getByRole("button", { name: `Choose ${mother.customerName}` }).click();
  expect(onCustomerCreated).toHaveBeenLastCalledWith(
    expect.objectContaining({ customerId: mother.customerId }),
  );

  await getByText("Next customer").click();
  // Opened again, the form has to start blank, with nothing left of the number typed before.
  await expect.element(number).toHaveValue("");
  await getByLabelText("Name").fill(makeName());
  await number.fill(customerPhoneNo.slice(3));
  await expect.element(getByText(/Customer phone number already exists/)).toBeVisible();
  await create.click();
  // The first call handed over the mother, who was chosen and not made; the second brings the new
  // customer.
  await expect.poll(() => onCustomerCreated).toHaveBeenCalledTimes(2);
  // The mother and the relative, both under one number.
  expect(await callFindCustomersByPhoneNo({ businessId: SALON, customerPhoneNo })).toHaveLength(2);
});

test("a new customer whose answer is lost is made once, and nothing that was typed is typed twice", async () => {
  const customerPhoneNo = makePhoneNo();
  const { getByLabelText, getByRole, getByText, create, onCustomerCreated } = await openCreate();
  await create.click();
  await expect.element(getByText("Customer name cannot be empty")).toBeVisible();
  await getByLabelText("Name").fill(makeName());
  const { sent, expectTrouble } = watchCalls();
  await getByRole("textbox", { name: "Phone Number" }).fill(customerPhoneNo.slice(3));
  // The form asks by itself who has that number. What gets lost is the question after the save.
  await expect.poll(() => sent.some(({ address }) => address.includes("/customersByPhoneNo"))).toBe(true);
  // With the answer to the save lost and the question after it failing as well, the form cannot
  // tell whether the customer exists.
  expectTrouble(
    { method: "PUT", address: "/customers", trouble: "lose the answer" },
    { method: "POST", address: "/customersByPhoneNo", trouble: "stay away" },
  );
  await create.click();
  await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
  // Submits again from the keyboard. No field is filled anew, so the name and number must have
  // survived the failure.
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => onCustomerCreated).toHaveBeenCalledOnce();
  // The number comes out whole again, with the "+60" that was not typed, and the gender that
  // nobody chose has its default.
  expect(onCustomerCreated.mock.lastCall?.[0]).toMatchObject({ gender: "preferNotToSay", customerPhoneNo });
  // One record, although the form was submitted twice.
  expect(await callFindCustomersByPhoneNo({ businessId: SALON, customerPhoneNo })).toHaveLength(1);
});

test("a dialog that is opened anew after a lost answer makes a relative, but not the same customer again", async () => {
  const customerPhoneNo = makePhoneNo();
  const [ann, bob] = [makeName(), makeName()];
  const { getByLabelText, getByRole, getByText, create, onCustomerCreated } = await openCreate();
  const { sent, expectTrouble } = watchCalls();
  async function type(name: string) {
    await getByLabelText("Name").fill(name);
    await getByRole("textbox", { name: "Phone Number" }).fill(customerPhoneNo.slice(3));
  }
  await type(ann);
  // Waits until the form's own question has been sent, or that one would meet the trouble that is
  // staged next.
  await expect.poll(() => sent.some(({ address }) => address.includes("/customersByPhoneNo"))).toBe(true);
  expectTrouble(
    { method: "PUT", address: "/customers", trouble: "lose the answer" },
    { method: "POST", address: "/customersByPhoneNo", trouble: "stay away" },
  );
  await create.click();
  await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
  await getByRole("button", { name: "Close" }).click();
  // Bob shares the number but not the name, so he has to be made. Ann was already saved when the
  // answer got lost, so she has to be handed over without a second record.
  for (const name of [bob, ann]) {
    await getByText("Next customer").click();
    await type(name);
    await create.click();
    // The names differ, so the last call shows which round has finished.
    await expect.poll(() => onCustomerCreated.mock.lastCall?.[0].customerName).toBe(name);
  }
  const found = await callFindCustomersByPhoneNo({ businessId: SALON, customerPhoneNo });
  // Sorted on both sides, as the order of the answer does not matter here. A second Ann would make
  // three names and fail.
  expect(found.map(({ customerName }) => customerName).toSorted()).toEqual([ann, bob].toSorted());
});

test("a search that fails says so in place of “nobody”, and the keyboard leads from its box to a customer", async () => {
  const onCustomerSelected = vi.fn();
  const setOpen = vi.fn();
  const customer = await addCustomer();
  const { getByRole, getByText } = await drawInSalon(
    <SelectCustomerModal
      isOpen
      setOpen={setOpen}
      onCustomerSelected={onCustomerSelected}
      onCustomerCreateClicked={() => {}}
    />,
  );
  await expect.element(getByText("Recent customers")).toBeVisible();
  // Staged only after the recent customers are on screen, so that the refusal falls on the search
  // that follows.
  watchCalls({ method: "POST", address: "/customers", trouble: "refuse" });
  await expect.element(getByRole("searchbox")).toHaveFocus();
  // In one go: a pause between two keys would send a search of its own, and that one would be refused.
  await getByRole("searchbox").fill(customer.customerName ?? "");
  await expect.element(getByText("Not today")).toBeVisible();
  // A refused search has found out nothing, so it must not claim that there is nobody.
  expect(getByText(/No customer found/).query()).toBeNull();
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByText(customer.customerName ?? "")).toBeVisible();
  await getByRole("searchbox").click();
  // The click brings the focus back from the retry button to the box, where the arrow key starts
  // its way to the row.
  await userEvent.keyboard("{ArrowDown}{Enter}");
  expect(onCustomerSelected).toHaveBeenCalledWith(
    expect.objectContaining({ customerId: customer.customerId }),
  );
  // The isOpen given here never changes, so the request to close is what can be checked.
  expect(setOpen).toHaveBeenCalledWith(false);
});
