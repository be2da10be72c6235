// The short form of `npm run addresses`, which also opens them as others, in other languages and without any records.
import { expect } from "vitest";
import { DEMO_BUSINESS_ID } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { findFaults } from "../tools/addresses/findFaults.ts";
import { listAddresses } from "../tools/addresses/listAddresses.ts";
import { openAddresses } from "../tools/addresses/openAddresses.ts";
import { journey } from "./journey.ts";

/** For 170 pages, beside everything else that a busy machine does. */
const PATIENCE = 300_000;

journey(
  "every address opens a whole page on the owner's phone",
  { timeout: PATIENCE },
  async ({ browser, dashboard }) => {
    // The addresses come from the records in the store, so they follow the demo business as it is
    // seeded. Those marked as unknown are left out below.
    const addresses = listAddresses(dashboard.platform.store, DEMO_BUSINESS_ID);
    const complaints = await openAddresses({
      browser,
      server: dashboard.address,
      visit: { as: "owner", width: 390 },
      addresses: addresses.filter(({ isUnknown }) => !isUnknown),
      sideBySide: 4,
      look: findFaults,
    });
    // Compares sentences rather than a count, so a failure lists each address with its complaint.
    expect(complaints.map(({ address, text }) => `${address.path} ${text}`)).toEqual([]);
  },
);

// Tries `findFaults` on pages with known faults, since a search that finds nothing would let the
// journey above pass.
journey("a blank, too wide or half-written page is noticed", async ({ browser }) => {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.setContent("<nav>Home</nav><main></main>");
  // The words in the menu do not count: a page is blank when its main part is empty.
  expect(await findFaults(page)).toEqual(["is blank"]);
  await page.setContent(`<main>
    <div style="width: 500px">Sales</div><p>RM NaN</p><input aria-label="SaveChanges" value="Invalid Date">
  </main>`);
  // The order of the complaints is part of the check. The 500 px block overflows the 390 px page,
  // and both the value and the label of a field are read, not just running text.
  expect(await findFaults(page)).toEqual([
    expect.stringContaining('scrolls sideways because of <div class="null"> "Sales"'),
    'says "RM NaN"',
    'says "Invalid Date"',
    'shows the text key "SaveChanges"',
  ]);
  await page.close();
});
