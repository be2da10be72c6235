/*
 * Draws the article page in a real browser at a real address and goes through one visit: enlarge
 * the picture, close it, vote. It checks both what the reader sees and what is sent to the
 * service, because the thanks appear without waiting for the call and so do not prove that a vote
 * went out.
 */
import { Route, Routes } from "react-router";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { drawInSalon } from "../../testing/drawInSalon.tsx";
import { clearDevice } from "../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../testing/watchCalls.ts";
import { HelpArticlePage } from "./HelpArticlePage.tsx";

beforeEach(clearDevice);

test("an article takes one vote a visit, and shows its picture in full", async () => {
  const { sent } = watchCalls();
  // The route pattern is what turns the address into parameters, here the slug "manage-bookings"
  // and the locale "en".
  await drawInSalon(
    <Routes>
      <Route path="/helps/articles/:slug/:locale" element={<HelpArticlePage />} />
    </Routes>,
    { address: "/helps/articles/manage-bookings/en" },
  );
  await page.getByRole("button", { name: "The calendar of one month" }).click();
  await expect.element(page.getByRole("dialog").getByRole("img", { name: "Preview" })).toBeVisible();
  await page.getByRole("button", { name: "Close" }).click();

  // Without exact, the name would match as a part and regardless of case, so "Not helpful" would
  // be found as well and the locator would be ambiguous.
  const helpful = page.getByRole("button", { name: "Helpful", exact: true });
  await helpful.click();
  await expect.element(page.getByText("Thanks for the feedback.")).toBeVisible();
  await expect.element(helpful).toBeDisabled();
  await expect.element(page.getByRole("button", { name: "Not helpful" })).toBeDisabled();
  // A function, so that each poll below filters and parses the calls recorded up to that moment.
  const votes = () =>
    sent.filter(({ address }) => address.endsWith("/feedback")).map(({ body }) => JSON.parse(body));
  // Polled because the click does not wait for the call. Comparing the whole list also fails if a
  // second vote has been sent.
  await expect.poll(votes).toEqual([{ feedbackType: "thumbs_up" }]);
});
