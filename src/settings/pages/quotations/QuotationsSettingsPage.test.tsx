/*
 * Tests the quotation settings in a browser: reading and saving, loss of the network, the change
 * of branch, and addresses that may not be opened. The tests prepare records by direct calls and
 * compare the stored result with what the page shows. `watchCalls` records what is sent and can
 * refuse a call. Two notions of branch run through them: the one the page shows and the shell's
 * current one, which can differ.
 */
import { onlineManager } from "@tanstack/react-query";
import { beforeEach, expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { getBusinessSetting, updateBusinessSetting } from "../../records/businessSettingCalls.ts";
import { QuotationsSettingsPage } from "./QuotationsSettingsPage.tsx";

beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

const open = (branchId: string) =>
  openSettings(`/settings/quotations/${branchId}`, { [ROUTES.SETTINGS_QUOTATIONS]: QuotationsSettingsPage });
const at = (branchId: string) => ({ businessId: SALON, branchId, settingId: "QUOTATION" }) as const;
const note = textbox("Default notes");
/**
 * Other buttons can have a name that ends in "Branch"; the last one is the banner's.
 */
const branchSelect = page.getByRole("button", { name: /Branch$/ }).last();

test("nothing can be saved after a failed read, and a save keeps what others have written since", async () => {
  await updateBusinessSetting({ ...at("terminal"), input: { defaultNote: "Stored" } });
  // The refusal is used up by the time of "Try again", so nothing has to be lifted before it.
  const calls = watchCalls({ method: "GET", address: "/s/QUOTATION", trouble: "refuse" });
  const { save, listToasts } = await open("terminal");
  await expect.element(button("Try again")).toBeVisible();
  await expect.element(button("Save")).not.toBeInTheDocument();
  await button("Try again").click();
  await expect.element(note).toHaveValue("Stored");

  await note.fill("Valid for 14 days");
  // Written while the form is open and still holds the older record. The save must send only the
  // edited note, or it would wipe out these terms.
  await updateBusinessSetting({ ...at("terminal"), input: { defaultTermsConditions: "Theirs" } });
  calls.expectTrouble({ method: "PUT", address: "/s/QUOTATION", trouble: "refuse" });
  await button("Save").click();
  await expect.element(page.getByText("Not today")).toBeVisible();
  // A refused save must not be announced as a success. The typed note stays in the form, so the
  // next save needs no new input.
  expect(listToasts()).toEqual([]);

  await save("Quotations settings saved");
  expect(await getBusinessSetting(at("terminal"))).toMatchObject({
    defaultNote: "Valid for 14 days",
    defaultTermsConditions: "Theirs",
  });
  // A disabled "Cancel" shows that the form counts as unedited after the save.
  await expect.element(button("Cancel")).toBeDisabled();
});

test("without a network the page says so, and opens when the network is back", async () => {
  const { router } = await open("bangsar");
  await expect.element(note).toBeVisible();
  // Registered before the network is switched off, so that a failing test restores it too: the
  // online manager is shared by the tests of this file.
  onTestFinished(() => onlineManager.setOnline(true));
  onlineManager.setOnline(false);
  // A branch not opened before in this test, so its settings have to be fetched.
  await router.navigate("/settings/quotations/gurney");
  await expect.element(page.getByText(/could not reach Orvella/)).toBeVisible();
  onlineManager.setOnline(true);
  // Nothing is clicked; the page has to resume by itself.
  await expect.element(page.getByText(/branch settings for Gurney/)).toBeVisible();
});

test("the banner leads to another branch only while nothing is edited; the shell's branch is followed in any case", async () => {
  await updateBusinessSetting({ ...at("gurney"), input: { defaultNote: "Of Gurney" } });
  const { router, getState, getContext } = await open("bangsar");
  await branchSelect.click();
  await page.getByRole("option", { name: "Gurney, Penang" }).click();
  await expect.element(note).toHaveValue("Of Gurney");
  // Choosing in the banner changes the page's branch and leaves the shell's alone.
  expect(getState().currBranch?.branchId).toBe("bangsar");

  await note.fill("Unsaved");
  await expect.element(branchSelect).toBeDisabled();
  // The shell's change goes through although the banner's button is disabled by the unsaved note.
  getState().onUpdateCurrBranch(getContext().branches?.[2] ?? null);
  await expect.element(page.getByText("You are viewing branch settings for Transit Spa, KLIA")).toBeVisible();
  expect(router.state).toMatchObject({
    historyAction: "REPLACE",
    location: { pathname: "/settings/quotations/terminal" },
  });
  // The unsaved text belonged to the former branch and must not carry over to this one.
  await expect.element(note).not.toHaveValue("Unsaved");
});

// The first address is a route pattern whose parameter was never filled in.
test.for([
  ["aisyah", ":branchId", "Branch not found"],
  ["aisyah", "closed-long-ago", "Branch not found"],
  ["hafiz", "bangsar", "You don't have access to this page."],
] as const)("%s at %s is told so, and nothing is asked of the services", async ([userId, branchId, told]) => {
  await clearDevice();
  await signIn(userId);
  // Watching begins after the sign-in and before the page opens, so a request for the settings
  // could not be missed.
  const { sent } = watchCalls();
  await open(branchId);
  await expect.element(page.getByText(told, { exact: false })).toBeVisible();
  expect(sent.filter(({ address }) => address.includes("QUOTATION"))).toEqual([]);
});
