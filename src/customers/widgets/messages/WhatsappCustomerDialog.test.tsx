/*
 * Drives the dialog in a real browser, from an empty message to the clipboard and the WhatsApp
 * link. The first test follows one message through a refused call, a template, typing, copying and
 * sending, so its steps build on each other. The second checks which phone number the dialog
 * starts with.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { addCustomer, changeCustomer } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { WhatsappCustomerDialog } from "./WhatsappCustomerDialog.tsx";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("a template becomes a message, which WhatsApp and the clipboard get in WhatsApp's own marks", async () => {
  // Has to stand before the dialog is drawn, so that a call made while drawing is met as well.
  watchCalls({ method: "POST", address: "/manualTemplate", trouble: "refuse" });
  // The "<" in the name shows whether the text leaves the editor as plain signs and not as "&lt;".
  const customer = { customerId: "1", customerName: "Ann <3", rewardPts: 12 };
  const screen = await drawInSalon(<WhatsappCustomerDialog isOpen setOpen={vi.fn()} customer={customer} />);
  const { getByRole, getByText } = screen;
  await getByRole("button", { name: "Try again" }).click();
  // Without exact, a name also matches as part of a longer one.
  const nameButton = (name: string) => getByRole("button", { name, exact: true });
  const [copy, send] = [nameButton("Copy"), nameButton("WhatsApp")];
  await expect.element(copy).toBeDisabled();
  await expect.element(send).toBeDisabled();

  await getByRole("button", { name: /Message template/ }).click();
  await getByRole("option", { name: /We miss you/ }).click();
  await expect.element(getByText("Ann <3")).toBeVisible();
  await getByRole("textbox", { name: "Message" }).click();
  // Control and End move the caret behind the last word, wherever the click has put it.
  await userEvent.keyboard("{Control>}{End}{/Control} Bye!");
  const text =
    "Hi *Ann <3*, it has been a while! Come and see us at Bangsar: your reward points (12) are still waiting. Bye!";

  // The first press of the copy button fails and later ones succeed, so one test sees both toasts.
  const write = vi
    .spyOn(navigator.clipboard, "writeText")
    .mockRejectedValueOnce(new Error())
    .mockResolvedValue();
  await copy.click();
  await expect.element(getByText(/Could not copy/)).toBeVisible();
  await copy.click();
  await expect.element(getByText("Message copied")).toBeVisible();
  expect(write).toHaveBeenLastCalledWith(text);

  // Keeps the browser from opening a tab.
  const openTab = vi.spyOn(window, "open").mockReturnValue(null);
  await getByRole("textbox", { name: "Phone Number" }).fill("123456789");
  await send.click();
  // The number is typed without its country code, and +60 comes before it in the link. Encoding
  // turns a blank into %20 but leaves the asterisks as they are.
  const address = `https://wa.me/+60123456789?text=${encodeURIComponent(text)}`;
  expect(openTab).toHaveBeenCalledWith(address, "_blank", "noopener,noreferrer");
});

test("a number that was corrected at another desk is written to", async () => {
  // The dialog gets the record with the old number, while the changed one has to come from the
  // stored customer.
  const customer = await addCustomer({ customerPhoneNo: "+60123456789" });
  await changeCustomer({ ...customer, customerPhoneNo: "+60198765432" });
  await drawInSalon(<WhatsappCustomerDialog isOpen setOpen={vi.fn()} customer={customer} />);
  const number = page.getByRole("textbox", { name: "Phone Number" });
  await expect.element(number).toHaveValue("198765432");
});
