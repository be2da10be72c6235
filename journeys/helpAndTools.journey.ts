// While the platform refuses, delays and drops answers, every screen of help and tools tells the truth.
import { describe } from "vitest";
import type { Fault } from "../platform/faults.ts";
import { expect, journey } from "./journey.ts";

/**
 * The path is left out because each trouble is tried on several paths. The name completes the
 * title of the journey in place of %s.
 */
const TROUBLES: [name: string, fault: Omit<Fault, "path">][] = [
  ["refuses every read", { kind: "refuse", status: 500 }],
  ["drops every answer", { kind: "drop" }],
];

describe("the stylist", () => {
  journey.override("visit", { as: "stylist" });

  // With "for", the row of the table comes as the first argument and the fixtures as the second,
  // so the title is built per trouble.
  journey.for(TROUBLES)(
    "reads no empty help while the platform %s",
    async ([, fault], { page, dashboard }) => {
      const { faults } = dashboard.platform;
      const retry = page.getByRole("button", { name: "Try again" });
      const places = [
        {
          address: "/helps",
          path: "/help/collections",
          found: "Customers and bookings →",
          empty: "No results",
        },
        {
          address: "/helps/collections/customers-en",
          path: "/help/collections/",
          found: "How do I tag a customer?",
          empty: "No content found",
        },
        {
          address: "/helps/articles/tag-a-customer/en",
          path: "/help/articles/",
          found: "Was this helpful?",
          empty: "No content found",
        },
      ];
      for (const { address, path, found, empty } of places) {
        // The fault has to be in place before the page loads, because it is the first read that
        // must fail.
        faults.add({ ...fault, path });
        await page.goto(address);
        await expect(retry).toBeVisible();
        // Checked after the button has appeared. Earlier, the absence of the text would mean
        // nothing, as the page might still be loading.
        await expect(page.getByText(empty)).toHaveCount(0);
        // Lifted before the click, so that the second attempt finds a platform that answers.
        faults.lift();
        await retry.click();
        await expect(page.getByText(found).first()).toBeVisible();
        await expect(retry).toHaveCount(0);
      }

      // The counterpart to the loop: no fault is active, the article really does not exist, and
      // now the words about missing content are right.
      await page.goto("/helps/articles/no-such-article/en");
      await expect(page.getByText("No content found")).toBeVisible();
      await page.getByRole("button", { name: "Back to home" }).click();
      await expect(page).toHaveURL("/helps");
      await expect(page.getByText("How can we help you today?")).toBeVisible();

      // One and a half seconds leave time to see the progress and to type the next question while
      // the first is still open.
      faults.add({ path: "/help/ai/chat", kind: "delay", milliseconds: 1500, times: 1 });
      await page.keyboard.press("Control+j");
      const box = page.getByRole("dialog").getByRole("textbox");
      await box.fill("How do I tag a customer?");
      await box.press("Enter");
      await expect(page.getByRole("progressbar", { name: "Loading" })).toBeVisible();
      await box.fill("And then?");
      await expect(page.getByRole("log")).toContainText("Open the customer.");
      // The arrival of the answer must not empty the box, where a new question has been begun.
      await expect(box).toHaveValue("And then?");
    },
  );
});
