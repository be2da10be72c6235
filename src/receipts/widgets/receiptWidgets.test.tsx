/*
 * Tests the drawn receipts, the viewer's second copy and the mail dialog in a real browser.
 * Receipts come from fixtures and are compared by the text a user would see, while the dialog is
 * led through injected network faults. Its steps build on one another: the count of mails runs on
 * from the first refusal to the final success, so a step cannot be moved or dropped alone.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { causeFault, liftFaults } from "../../testing/causeFault.ts";
import { drawInSalon } from "../../testing/drawInSalon.tsx";
import { makeReceipt, makeTillReceipt, TILL_KEYS } from "../../testing/receiptTestTools.ts";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { EmailReceiptDialog } from "./EmailReceiptDialog.tsx";
import { HtmlReceipt } from "./HtmlReceipt.tsx";
import { ReceiptViewer } from "./ReceiptViewer.tsx";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

/** With the line breaks of the layout. */
function readShown(container: Element): string {
  // A selection turned into a string follows the layout, where `textContent` would run
  // neighbouring blocks together.
  getSelection()?.selectAllChildren(container);
  return String(getSelection());
}

/**
 * The same two rows are expected in every size of the next test; only their order differs.
 */
const POINTS = "Reward Points (100.00%) -RM 10.00";
const TAX = "SST (6.00%) RM 2.83";

// Rolls list the points before the tax, sheets the tax first. The sums agree either way: 47.17 +
// 2.83 - 10.00 = 40.00, and 50.00 tendered leaves 10.00 change.
test.each([
  ["55mm", `${POINTS} ${TAX}`],
  ["80mm", `${POINTS} ${TAX}`],
  ["A5", `${TAX} ${POINTS}`],
  ["A4", `${TAX} ${POINTS}`],
] as const)("%s has its order of totals, and shows a note as text", async (size, billWide) => {
  // Holds a line break and markup. The raw text must contain it unchanged, so the break has to
  // survive, and the absence of an `img` shows that the markup was not parsed.
  const note = 'a < b\n<img src="x" onerror="alert(1)">';
  const { container } = await render(
    <HtmlReceipt size={size} {...makeReceipt({ note, displayNote: true })} />,
  );
  const shown = readShown(container);
  expect(shown.replace(/\s+/g, " ")).toContain(
    `Subtotal RM 47.17 ${billWide} Total after tax RM 40.00 Rounding RM 0.00 CASH RM 40.00 Cash Tendered RM 50.00 Change RM 10.00`,
  );
  expect(shown).toContain(note);
  expect(container.querySelector("img")).toBeNull();
});

test.each(["80mm", "A4"] as const)(
  "%s shows version 2 with its points paid, and none of the till's keys",
  async (size) => {
    const { container, rerender } = await render(
      <HtmlReceipt size={size} {...makeReceipt({ version: 2 })} />,
    );
    // Here the points are a way of paying and no discount: the total stays at 47.17 + 2.83 =
    // 50.00, of which points settle 10.00 and cash 40.00.
    expect(readShown(container).replace(/\s+/g, " ")).toContain(
      `${TAX} Total after tax RM 50.00 Rounding RM 0.00 Reward points RM 10.00 CASH RM 40.00`,
    );
    await rerender(<HtmlReceipt size={size} {...makeTillReceipt()} />);
    // Found first, so that the next check cannot pass on a receipt that was never drawn.
    expect(readShown(container)).toContain("Mall voucher");
    expect(readShown(container)).not.toMatch(TILL_KEYS);
  },
);

test("contacts that the screen leaves out are still in the copy for the picture", async () => {
  const contacts = { customerEmail: "ann@x.example", customerPhoneNo: "+60170000001" };
  // The contacts are set on the payment and on the customer, so hiding them has to cover both
  // sources.
  const receipt = {
    ...makeReceipt(contacts, { showCustomerPhoneNo: true }),
    customer: { customerId: "ann", ...contacts },
  };
  const { getByRole, container } = await drawInSalon(
    <ReceiptViewer hidesContacts receipt={receipt} size="A4" setSize={() => {}} />,
  );
  const shown = getByRole("group", { name: "Document" });
  await expect.element(shown.getByText("Ann Lee")).toBeInTheDocument();
  expect(shown.element().textContent).not.toMatch(/ann@|\+60/);
  // The inert copy keeps both. They stand without a gap because `textContent` puts nothing between
  // elements.
  expect(container.querySelector("[inert]")?.textContent).toContain("ann@x.example+60170000001");
});

test("the mail dialog tells the truth about a refusal, a lost answer and a slow success", async () => {
  const [onSuccess, setOpen] = [vi.fn(), vi.fn()];
  const initialValues = { emailAddress: "ann@x", paymentId: `${SALON}|P-0012` };
  const { getByRole, getByText } = await drawInSalon(
    <EmailReceiptDialog isOpen initialValues={initialValues} setOpen={setOpen} onSuccess={onSuccess} />,
  );
  const save = getByRole("button", { name: "Save" });
  // The incomplete address is reported before anything is typed or saved.
  await expect.element(getByText("Enter an address like name@example.com")).toBeVisible();
  await expect.element(save).toBeDisabled();
  await getByRole("textbox").fill("ann@x.example");
  const { sent } = watchCalls();
  const path = "emailReceipt";
  const countMails = () => sent.filter((call) => JSON.stringify(call).includes(path)).length;

  // Refuses a single call, so that the next attempt meets the dropped answer instead.
  await causeFault({ path, kind: "refuse", status: 503, body: { message: "Mail is down" }, times: 1 });
  await save.click();
  await expect.element(getByText("Mail is down")).toBeVisible();
  await causeFault({ path, kind: "drop" });
  await save.click();
  await expect.element(getByText(/the email may have been sent/)).toBeVisible();
  // Two attempts were sent, yet neither reported success nor closed the dialog.
  expect([countMails(), onSuccess.mock.calls, setOpen.mock.calls]).toEqual([2, [], []]);

  await liftFaults();
  await causeFault({ path, kind: "delay", milliseconds: 1500 });
  // The answer takes 1.5 seconds, which leaves the second click time to send another mail if the
  // dialog let it.
  await save.dblClick();
  await expect.element(getByRole("button", { name: "Cancel" })).toBeDisabled();
  await expect.poll(() => setOpen.mock.calls).toEqual([[false]]);
  expect(onSuccess.mock.calls).toEqual([[{ ...initialValues, emailAddress: "ann@x.example" }]]);
  // One refused, one dropped and one delayed: the double click added a single mail.
  expect(countMails()).toBe(3);
});
