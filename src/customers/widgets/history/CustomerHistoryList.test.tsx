/*
 * Checks in a browser page that the history list draws more entries as its end is scrolled into
 * view, and how it names the actor of an entry.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { CustomerHistoryList } from "./CustomerHistoryList.tsx";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("a history of years is drawn as far as somebody has scrolled, and names who did it", async () => {
  // The remainder of the place picks the actor, so the first three entries cover a known member,
  // an unknown one and none at all.
  const actors = ["priya", "gone", undefined];
  const items = Array.from({ length: 120 }, (_, place) => ({
    action: "delete-package",
    ...(actors[place % 3] && { updatedBy: actors[place % 3] }),
  }));
  const { getByRole } = await drawInSalon(<CustomerHistoryList items={items} />);
  const entries = getByRole("listitem");
  await expect.element(entries.nth(0)).toMatchTextContent(/^Priya Nair/);
  await expect.element(entries.nth(1)).toMatchTextContent(/^Some member/);
  await expect.element(entries.nth(2)).toMatchTextContent(/^System/);
  expect(entries.elements().length).toBeLessThan(120);
  await expect
    .poll(() => {
      // Every poll scrolls to the last entry drawn so far, until all 120 are there.
      entries.elements().at(-1)?.scrollIntoView();
      return entries.elements().length;
    })
    .toBe(120);
});
