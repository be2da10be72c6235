import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { PaymentsOverviewPage } from "./PaymentsOverviewPage.tsx";

test("a stylist sees his latest payments, without figures and commission", async () => {
  await page.viewport(5200, 1200);
  await clearDevice();
  await signIn("hafiz");
  const permission = { permissions: { payment_self: 1, reporting_self: 1 } } as const;
  const { getByRole, getByText } = await drawInSalon(<PaymentsOverviewPage />, { permission });
  await expect.element(getByText("Contains redemption")).toBeVisible();
  await expect.poll(() => getByRole("cell", { name: /Hafiz/ }).elements().length).toBeGreaterThan(0);
  const [, ...rows] = getByRole("row").elements();
  expect(rows.filter(({ textContent }) => !textContent.includes("Hafiz"))).toEqual([]);
  expect(rows.length).toBeLessThanOrEqual(15);
  expect([getByText("Net sales today").query(), getByText("Total commission").query()]).toEqual([null, null]);
});
