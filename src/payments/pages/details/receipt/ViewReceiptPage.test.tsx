import { Route, Routes } from "react-router";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../../../core/addresses/recordLinks.ts";
import { causeFault, liftFaults } from "../../../../testing/causeFault.ts";
import { BRANCH } from "../../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../../testing/drawInSalon.tsx";
import { OWNER } from "../../../../testing/navigationTestTools.tsx";
import { clearDevice, SALON, signIn } from "../../../../testing/sessionTestTools.tsx";
import { PaymentDetailsLayout } from "../PaymentDetailsLayout.tsx";
import { ViewReceiptPage } from "./ViewReceiptPage.tsx";

const GURNEY = { branchId: "gurney", name: "Gurney" };
const button = (name: string) => page.getByRole("button", { name, exact: true });

beforeEach(async () => {
  await page.viewport(1440, 1000);
  await clearDevice();
  await signIn("aisyah");
});

test("a receipt names its own branch, hides contacts, and leaves the screen only with the business's settings", async () => {
  await causeFault({ path: "/s/POS", kind: "refuse", status: 503, body: { message: "Not now" } });
  const { appStore } = await drawInSalon(
    <div style={{ height: 1000 }}>
      <Routes>
        <Route path={ROUTES.PAYMENTS_DETAILS} element={<PaymentDetailsLayout />}>
          <Route path="viewReceipt" element={<ViewReceiptPage />} />
        </Route>
      </Routes>
    </div>,
    {
      address: `${buildPaymentDetailsLink({ id: `${SALON}|P-0012` })}/viewReceipt`,
      branches: [GURNEY, { branchId: BRANCH, name: "Bangsar" }],
      permission: { ...OWNER, permissions: { ...OWNER.permissions, customers_contacts_hide: true } },
    },
  );
  appStore.setState({ currBranch: GURNEY });
  const shown = page.getByRole("group", { name: "Document" });
  await expect.element(page.getByText("Not now")).toBeVisible();
  await expect.element(shown.getByText("Bangsar")).toBeVisible();
  expect(shown.element().textContent).not.toMatch(/Gurney|meiling@/);
  await expect.element(button("Print PDF")).toBeDisabled();
  await liftFaults();
  await button("Try again").click();
  await expect.element(button("Print PDF")).toBeEnabled();
  await expect.element(shown.getByText(/^Terima kasih!/)).toBeInTheDocument();

  await button("More").click();
  await page.getByRole("menuitem", { name: "Email" }).click();
  await expect.element(page.getByRole("dialog").getByRole("textbox")).toHaveValue("");
});
