/*
 * Takes a user from a filtered list of quotations to one record whose first read is refused. Both
 * pages hang under the same routes, so a click on a row really changes the address. The filters
 * are put into local storage before drawing, so the list starts out narrowed without any use of
 * the filter controls.
 */
import { Route, Routes } from "react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { QuotationDetailsPage } from "./QuotationDetailsPage.tsx";
import { QuotationsPage } from "./QuotationsPage.tsx";

test("quotations are narrowed by text and date, and one that cannot be read says so", async () => {
  await page.viewport(1440, 900);
  await signIn("aisyah");
  const tokens = [
    { propertyKey: "quotationId", operator: ":", value: "Q-011" },
    { propertyKey: "createdAt", operator: ">=", value: "2020-01-01" },
  ];
  const state = { ec_filterQuery: { operation: "and", tokens } };
  localStorage.setItem("tessaro-table-tessaro-catalogues-quotations", JSON.stringify({ version: 1, state }));
  const { sent } = watchCalls();
  const { getByRole, getByText } = await drawInSalon(
    <div style={{ display: "grid", height: 800 }}>
      <Routes>
        <Route path={ROUTES.QUOTATIONS} element={<QuotationsPage />} />
        <Route path={ROUTES.QUOTATIONS_DETAILS} element={<QuotationDetailsPage />} />
      </Routes>
    </div>,
    { address: ROUTES.QUOTATIONS },
  );
  await expect.poll(() => getByRole("link", { name: /^Q-0/ }).elements().length).toBe(10);
  // Midnight at eight hours ahead of UTC, turned from milliseconds into seconds: 1577808000, which
  // is 16:00 UTC on the day before.
  const start = Date.parse("2020-01-01T00:00+08:00") / 1000;
  // The latest request is the one that counts. Arrays are matched by length and order, so there
  // must be exactly three filters, dates before text; the value of the second date filter is left
  // open. Without a request the empty body fails to parse, and the test with it.
  expect(
    JSON.parse(sent.findLast(({ address }) => address.endsWith("/quotations"))?.body ?? ""),
  ).toMatchObject({
    branchId: "bangsar",
    fromDateTime: start,
    filters: [
      { key: "createdAt", value: start },
      { key: "createdAt" },
      { key: "quotationId", value: "Q-011" },
    ],
  });
  await expect.element(getByRole("button", { name: "Create quotation" })).toBeDisabled();

  // The fault has to be in place before the click, or the first read would succeed. It is lifted
  // before the retry, so the amount at the end shows that the second read brought the record.
  await causeFault({ path: "Q-0115", kind: "refuse" });
  await getByRole("link", { name: "Q-0115" }).click();
  await expect.element(getByText("Refused on request")).toBeVisible();
  await liftFaults();
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByText(/^RM \d+\.\d\d$/)).toBeVisible();
});
