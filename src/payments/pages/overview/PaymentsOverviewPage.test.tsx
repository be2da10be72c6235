/*
 * Draws the payments overview in a real browser, once for a user whose rights reach her own
 * payments and once with the network off. Both tests clear the device and sign in before they
 * write or draw anything. They then wait for something that must appear before they check what
 * must not.
 */
import { onlineManager } from "@tanstack/react-query";
import { expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { causeFault } from "../../../testing/causeFault.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { listKnownDay } from "../../../testing/listKnownDay.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { sendPayment } from "../../records/paymentWrites.ts";
import { PaymentsOverviewPage } from "./PaymentsOverviewPage.tsx";

test("a branch administrator with a right on her own payments sees the latest 15 of them, without figures and commission", async () => {
  await page.viewport(5200, 1200);
  await clearDevice();
  await signIn("aisyah");
  const { atMidnight: sale } = listKnownDay(nowInSeconds(), { businessId: SALON, branchId: "bangsar" });
  // Sixteen payments for aisyah are one more than the table may show, so a count of 15 proves the
  // cut. The single one for hafiz would betray a list that is not narrowed to her own.
  for (const userId of [...Array<string>(16).fill("aisyah"), "hafiz"]) {
    await sendPayment({ ...sale, paymentId: "create", memberIds: [userId], note: `By ${userId}` }, "CREATE");
  }
  const permission = { isBranchAdmin: true, permissions: { payment_self: 1, reporting_self: 1 } } as const;
  const { getByText } = await drawInSalon(<PaymentsOverviewPage />, { permission });
  await expect.poll(() => getByText("By aisyah").elements()).toHaveLength(15);
  await expect.element(getByText("Contains redemption")).toBeVisible();
  // These texts are looked up once, without waiting, so the check has to follow the waits above. A
  // failure lists the texts that were found.
  const hidden = ["By hafiz", "Net sales today", "Total commission"];
  expect(hidden.filter((text) => getByText(text).query())).toEqual([]);
});

test("without a network it says so, and shows no month without sales", async () => {
  await clearDevice();
  await signIn("aisyah");
  await causeFault({ method: "POST", path: "/payments", kind: "drop" });
  onlineManager.setOnline(false);
  // The online manager is shared by the whole module, so it is set back even when an expectation
  // fails; otherwise later tests would start offline.
  onTestFinished(() => onlineManager.setOnline(true));
  const { getByText } = await drawInSalon(<PaymentsOverviewPage />);
  await expect.element(getByText(/We could not reach Orvella/)).toBeVisible();
  expect(getByText("Net sales today").query()).toBeNull();
});
