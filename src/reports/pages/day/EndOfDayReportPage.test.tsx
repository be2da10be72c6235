/*
 * Checks when the end-of-day report reads its payments again: after it was closed for a while, and
 * after midnight with different rights. The tests draw the page inside Visits, count the calls for
 * payments, and move the clock forward with letPass.
 */
import { useState } from "react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { EndOfDayReportPage } from "./EndOfDayReportPage.tsx";

const HOUR = 3_600_000;

const button = (name: string) => page.getByRole("button", { name, exact: true });
const readHighlights = () => document.querySelector("[data-item-id=SalesHighlights]")?.textContent ?? "";

/**
 * The button takes the report away and brings it back while everything around it stays mounted, as
 * when a member leaves the page and returns.
 */
function Visits() {
  const [isOpen, setOpen] = useState(true);
  return (
    <div style={{ height: "100vh" }}>
      <button type="button" onClick={() => setOpen(!isOpen)}>
        Come or go
      </button>
      {isOpen && <EndOfDayReportPage />}
    </div>
  );
}

/** Opens the report, and tells how often its payments were asked for. */
async function openReport(permission: Partial<EvaluatedPermission>) {
  // Watching starts before the page is drawn, so the first reading is counted too. The returned
  // function counts afresh at each call, which lets expect.poll wait for a later reading.
  const { sent } = watchCalls();
  await drawInSalon(<Visits />, { permission });
  await expect.poll(readHighlights).toMatch(/RM \d/);
  return () => sent.filter(({ address }) => address.endsWith("/payments")).length;
}

/**
 * Only Date is faked. Timers keep running, so polling and waiting in the tests still work.
 */
function letPass(milliseconds: number) {
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + milliseconds });
  onTestFinished(() => void vi.useRealTimers());
  // As after a sleep of the device.
  document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
}

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("opened again after two minutes, the report is read anew", async () => {
  const countReadings = await openReport({ permissions: { report_daily_view: true } });
  await button("Come or go").click();
  await button("Come or go").click();
  // Closed and opened at once, the report makes do with what it has read. Only the visit after 121
  // seconds asks a second time.
  expect(countReadings()).toBe(1);
  await button("Come or go").click();
  letPass(121_000);
  await button("Come or go").click();
  await expect.poll(countReadings).toBe(2);
});

test.each([false, true])(
  "after midnight the day stays for whoever may see today alone (branch administrator: %s)",
  async (isBranchAdmin) => {
    // The right to one's own payments alone does not open other days, so the report must keep the
    // figures it has. Being branch administrator makes no difference to that.
    const permissions = { report_daily_view: true, payment_self: 1 } as const;
    const countReadings = await openReport({ isBranchAdmin, permissions });
    const takings = readHighlights();
    letPass(24 * HOUR);
    await expect.element(page.getByText("This day is over")).toBeVisible();
    await expect.element(button("Reload")).toBeDisabled();
    // One reading and unchanged takings: the new day has not replaced the old figures, and they
    // can still be printed.
    expect([countReadings(), readHighlights()]).toEqual([1, takings]);
    await button("More").click();
    await expect.element(page.getByRole("menuitem", { name: "Print report" })).toBeEnabled();
  },
);

test("whoever may see other days goes on reading the day after midnight", async () => {
  // With the right to payments the passing of midnight leads to a second reading by itself, and
  // Reload stays usable for a third.
  const countReadings = await openReport({ permissions: { report_daily_view: true, payment: 1 } });
  letPass(24 * HOUR);
  await expect.poll(countReadings).toBe(2);
  await button("Reload").click();
  await expect.poll(countReadings).toBe(3);
  expect(page.getByText("This day is over").query()).toBeNull();
});
