/*
 * Runs the upload page in a real browser against simulated answers. The first test walks through a
 * whole appointment import, with refused calls, a cancelled review and a change of branch; the
 * others cover the choice of branch and the combinations that cannot be imported. Each test starts
 * from a cleared device and a fresh sign-in.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { button, openSettings } from "../../../testing/openSettings.tsx";
import { answerInstead, clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { ImportUploadPage } from "./ImportUploadPage.tsx";

beforeEach(async () => {
  // A wide viewport gives the tests the same desktop layout on every run.
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

const open = (address: string) =>
  openSettings(`/tools/upload/${address}`, { [ROUTES.TOOLS_DATA_MIGRATION_UPLOAD]: ImportUploadPage });

const choose = (content: string) =>
  userEvent.upload(
    document.querySelector<HTMLInputElement>("input[type=file]") ?? document.body,
    new File([content], "visits.csv", { type: "text/csv" }),
  );

/**
 * One good row and one with an unknown service, so validation reports 1 of 2. The bad one is
 * called row 3 because the heading line counts as row 1.
 */
const VISIT = `Client,Service,Scheduled date,Duration (mins)
Melissa Petersen,Balayage,2024-02-29 10:00,30
Melissa Petersen,Moon bath,2024-02-29 11:00,30`;

test("appointments go to the branch that is chosen on the page, whatever the header says by then", async () => {
  // Refuses the request for branches, to show that a failed load offers another try and is not
  // mistaken for having no branch.
  const { sent, expectTrouble } = watchCalls({ method: "GET", address: "/branches", trouble: "refuse" });
  const { listToasts, getContext } = await open("fresha/appointments");
  await expect.element(page.getByText("Not today")).toBeVisible();
  expect(page.getByText("No Branch Found").query()).toBeNull();
  await button("Try again").click();
  await expect.element(page.getByText("Appointments will be imported to: Bangsar")).toBeVisible();

  await choose(VISIT);
  await button("Import Appointments").click();
  await expect.element(page.getByText("1 of 2 rows are valid and ready to import")).toBeVisible();
  // Cancelling must keep the chosen file, so the same import can be started again without picking
  // it anew.
  await button("Cancel").click();
  await expect.element(page.getByText("visits.csv")).toBeVisible();
  await button("Import Appointments").click();
  await expect.element(page.getByText('Row 3: There is no service called "Moon bath"')).toBeVisible();
  await page.getByRole("button", { name: /Target branch/ }).click();
  await page.getByRole("option", { name: /Gurney/ }).click();
  await expect.element(page.getByText(/will be imported to: Gurney/)).toBeVisible();
  // Switches the header's branch after Gurney was chosen on the page; the start call checked at
  // the end must still carry "gurney", not "klia".
  getContext().appStore.setState({ currBranch: { branchId: "klia", name: "KLIA" } });
  // The status is asked for again, for the import goes on.
  expectTrouble({ method: "GET", address: "/status", trouble: "refuse" });
  await button("Confirm Import (1 rows)").click();
  await expect.element(page.getByText("1 Rows Skipped")).toBeVisible();
  // Appointments have no list page to link to.
  expect(page.getByRole("link", { name: /^Go to/ }).query()).toBeNull();
  // The exact list also proves that neither refused call left a toast behind.
  expect(listToasts()).toEqual(["Success"]);
  const start = sent.find(({ address }) => address.endsWith("/migration/start"));
  // If no start call was sent, the empty object makes the comparison fail with a readable
  // difference instead of a parsing error.
  expect(JSON.parse(start?.body ?? "{}")).toMatchObject({ competitor: "fresha", branchId: "gurney" });
});

test("with one branch there is nothing to choose, and without any nothing to import", async () => {
  // The handler reads this variable on each request, so assigning an empty list later and
  // invalidating the query changes what the open page sees. The branch has no name, and the page
  // shows its id instead.
  let branches = [{ branchId: "only" }];
  answerInstead("/branches", async () => Response.json(branches));
  const { queryClient } = await open("fresha/appointments");
  await expect.element(page.getByText("Appointments will be imported to: only")).toBeVisible();
  expect(page.getByRole("button", { name: /Target branch/ }).query()).toBeNull();
  branches = [];
  await queryClient.invalidateQueries({ queryKey: ["branches"] });
  await expect.element(page.getByText("No Branch Found")).toBeVisible();
});

test.each(["aoikumo/services", "generic/horoscopes", "nowhere/customers"])(
  "%s cannot be imported yet, and the page says so",
  async (address) => {
    await open(address);
    await expect.element(page.getByText("Coming Soon")).toBeVisible();
    // Besides the notice there must be no file input, so that nothing can be uploaded for these
    // addresses.
    expect(document.querySelector("input[type=file]")).toBeNull();
  },
);
