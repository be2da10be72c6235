/*
 * Runs DailyTipBanner in a browser against a tip planted in localStorage and a clock set by hand.
 * drawTip prepares both and draws the banner for a signed-in owner; the tests then close the
 * banner or press its action.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { Tip } from "../../../contracts/records/Broadcast.ts";
import { AuthContext, type AuthContextValue } from "../../core/auth/AuthContext.ts";
import { drawMenu, OWNER } from "../../testing/navigationTestTools.tsx";
import { DailyTipBanner } from "./DailyTipBanner.tsx";

// A dismissed day or a cached tip left behind by one test would decide what the next one sees.
beforeEach(() => localStorage.clear());

const banner = page.getByRole("status", { name: "Daily tip" });

function drawTip(tip: Tip, moment = "2026-06-10T23:59Z") {
  // The clock has to be set first, since `cachedAt` is taken from it and should look fresh to the
  // banner.
  vi.setSystemTime(Date.parse(moment));
  const cachedAt = Math.floor(Date.now() / 1000);
  localStorage.setItem("orvella-tips-cache", JSON.stringify({ tips: [tip], cachedAt }));
  return drawMenu(
    <AuthContext value={{ isAuthenticated: true } as AuthContextValue}>
      <DailyTipBanner />
    </AuthContext>,
    OWNER,
  );
}

test("a closed tip comes back with the next day in UTC", async () => {
  // Not a number, so it becomes NaN, which equals no day: the banner must still appear.
  localStorage.setItem("orvella-tip-help-dismissed-day", "abc");
  const first = await drawTip({ content: { en: "Smile" } });
  await expect.element(banner).toHaveTextContent("Daily tipSmile");
  await page.getByRole("button", { name: "Dismiss" }).click();
  await expect.element(banner).not.toBeInTheDocument();
  await first.unmount();
  const second = await drawTip({ content: { en: "Smile" } });
  await expect.element(banner).not.toBeInTheDocument();
  await second.unmount();
  // One minute after the default moment, yet another UTC day: 20615 instead of 20614 since the
  // epoch.
  await drawTip({ content: { en: "Smile" } }, "2026-06-11T00:00Z");
  await expect.element(banner).toBeVisible();
});

test.each([
  ["/catalogues/services", "/catalogues/services", undefined],
  ["HTTPS://www.orvella.example/tips", undefined, "https://www.orvella.example/tips"],
  ["javascript:alert(1)", undefined, undefined],
  [undefined, undefined, undefined],
])("a tip that leads to %s opens the page %s or the tab %s", async (ctaUrl, inside, outside) => {
  // Replaced so that no real tab opens and the address can be read from the call.
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  const tip: Tip = { title: { en: "Try it" }, ctaLabel: { en: "Go" }, ...(ctaUrl && { ctaUrl }) };
  const { visits } = await drawTip(tip);
  await expect.element(banner).toBeVisible();
  const action = page.getByRole("button", { name: "Go" });
  if (inside ?? outside) await action.click();
  else expect(action.query()).toBeNull();
  // The last page visited and the first address opened; both stay undefined where the tip has no
  // usable link.
  await expect.poll(() => [visits.at(-1), open.mock.calls[0]?.[0]]).toEqual([inside, outside]);
});
