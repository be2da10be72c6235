/*
 * Drives the branch list, the create and details pages and the bookings page in a browser, with
 * real clicks and typing. Most checks come in pairs: what the page shows, and what callGetBranch
 * or callGetBranches reads back afterwards. Tests make their own branches with addBranch, beside
 * those the business already has, and use watchCalls to break chosen calls on the way. A
 * colleague's write is played by calling callSaveBranch directly while a page is open.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { callGetBranch, callGetBranches, callSaveBranch } from "../../../core/session/calls/branchCalls.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { SettingsBookingsPage } from "../bookings/SettingsBookingsPage.tsx";
import { BranchCreatePage, BranchDetailsPage } from "./BranchDetailsPage.tsx";
import { SettingsBranchesPage } from "./SettingsBranchesPage.tsx";

// Signing in comes after the device is cleared, so each test begins with a session of its own and
// nothing kept from the test before.
beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * One map holds all four routes because a test may move from the bookings page to the details page
 * and back within the same opened router.
 */
const PAGES = {
  [ROUTES.SETTINGS_BRANCH]: SettingsBranchesPage,
  [ROUTES.SETTINGS_BRANCH_CREATE]: BranchCreatePage,
  [ROUTES.SETTINGS_BRANCH_DETAILS]: BranchDetailsPage,
  [ROUTES.SETTINGS_BOOKINGS]: SettingsBookingsPage,
};
/**
 * A locator looks for its element when it is used, not when it is made, so it can stand here
 * before a page is drawn and serve several pages.
 */
const phone = page.getByRole("textbox", { name: /phone/i });
const slots = textbox("Number of slots");
const read = (branchId: string) => callGetBranch({ businessId: SALON, branchId });
const listNames = async () => (await callGetBranches({ businessId: SALON })).map(({ name }) => name);
/**
 * The id "create" asks for a new branch, and the answer carries the real id. `more` is spread last
 * and not merged deeply: a caller that passes contacts replaces the whole object and has to repeat
 * the phone number.
 */
const addBranch = (name: string, more?: Partial<Branch>) =>
  callSaveBranch(SALON, { branchId: "create", name, contacts: { phoneNo: "+60123456789" }, ...more });

test("a new branch is made once, although neither its answer nor the look after it arrives", async () => {
  const { router, save, getContext } = await openSettings(ROUTES.SETTINGS_BRANCH_CREATE, PAGES);
  // Saving the untouched form first brings out the required message. From then on a bad value,
  // such as the phone number "12", disables Save until it is corrected.
  await button("Save").click();
  await expect.element(textbox("Branch name")).toHaveAccessibleDescription(/Branch name is required/);
  await textbox("Branch name").fill("Ipoh");
  await phone.fill("12");
  await expect.element(button("Save")).toBeDisabled();
  await phone.fill("0123456789");
  await page.getByLabelText("Tuesday").click();

  // The first save is sent but its answer is lost, and the read that could show whether the branch
  // exists fails too. The page is left not knowing, and must not make a second branch on the next
  // try.
  watchCalls(
    { method: "PUT", address: "/branches", trouble: "lose the answer" },
    { method: "GET", address: "/branches", trouble: "stay away" },
  );
  await button("Save").click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  // Renaming between the tries makes a double visible: a second creation would leave both "Ipoh"
  // and "Ipoh Parade", while one branch written twice leaves just the later name.
  await textbox("Branch name").fill("Ipoh Parade");
  await save("Branch details saved");
  expect((await listNames()).filter((name) => name.startsWith("Ipoh"))).toEqual(["Ipoh Parade"]);
  await expect.element(page.getByText("You are viewing branch settings for Ipoh Parade")).toBeVisible();
  // The new branch is expected last in the shared context. Key 2 is Tuesday, the day clicked
  // above, which gets 09:00 to 18:00 without any hours being typed.
  const made = getContext().branches?.at(-1);
  expect(made?.weeklyOpeningHours?.[2]).toEqual({
    active: true,
    slots: [{ start: "09:00:00", end: "18:00:00" }],
  });
  // After the save the address is that of the details page with the new id, so a further save
  // concerns the existing branch.
  expect(router.state.location.pathname).toBe(`/settings/branch/details/${made?.branchId}`);
});

test("the details and the booking rules each save what was edited, beside what a colleague has changed", async () => {
  const slots9To6 = [{ start: "09:00:00", end: "18:00:00" }];
  const { branchId } = await addBranch("Melaka", {
    contacts: { phoneNo: "+60123456789", addressUrl: "https://maps.example/melaka" },
    weeklyOpeningHours: { 1: { active: true, slots: slots9To6 }, 3: { active: true, slots: slots9To6 } },
    bypassWarningOption: "alwaysProceed",
  });
  const { router, save } = await openSettings(`/settings/bookings/${branchId}`, PAGES);
  // addBranch put this option on the branch itself, not inside schedulingSettings. The page has to
  // read it from there, and the later bookings save is expected to write it into
  // schedulingSettings beside the slots.
  await expect.element(page.getByRole("radio", { name: "Always proceed" })).toBeChecked();

  await router.navigate(`/settings/branch/details/${branchId}`);
  // Editing waits until the form takes input. The disabled Cancel then shows that loading alone
  // does not count as an edit.
  await expect.element(phone).toBeEnabled();
  await expect.element(button("Cancel")).toBeDisabled();
  await phone.fill("0198765432");
  await textbox("Navigation link").fill("");
  await page.getByLabelText("Tuesday").click();
  await button(/^Wednesday 9:00/).click();
  await page.getByRole("spinbutton", { name: "hour, Start time" }).click();
  await userEvent.keyboard("10");
  // The colleague writes after this page has loaded and been edited, but before it saves. They add
  // a city and close Monday and Wednesday, so Wednesday is changed on both sides and Monday on
  // theirs alone.
  const theirs = await read(branchId);
  await callSaveBranch(SALON, {
    ...theirs,
    contacts: { ...theirs.contacts, address: { city: "Ayer Keroh" } },
    weeklyOpeningHours: { 1: { active: false, slots: slots9To6 }, 3: { active: false, slots: [] } },
  });
  await save("Branch details saved");

  await router.navigate(`/settings/bookings/${branchId}`);
  await slots.fill("4");
  await save("Bookings saved");
  // The merge goes by field and by weekday. The typed phone number and the colleague's city both
  // stay, and the emptied navigation link is gone. Monday stays closed as the colleague left it,
  // Tuesday is new, and Wednesday follows this page, open from 10:00.
  expect(await read(branchId)).toEqual({
    ...theirs,
    contacts: { phoneNo: "+60198765432", address: { city: "Ayer Keroh" } },
    weeklyOpeningHours: {
      1: { active: false, slots: slots9To6 },
      2: { active: true, slots: slots9To6 },
      3: { active: true, slots: [{ start: "10:00:00", end: "18:00" }] },
    },
    schedulingSettings: { slots: 4, bypassWarningOption: "alwaysProceed" },
  });

  // An emptied number is stored as null, not left out and not kept at 4.
  await slots.fill("");
  await save("Bookings saved");
  expect((await read(branchId)).schedulingSettings?.slots).toBeNull();
});

test("a weekday that is switched on and off again leaves a branch without opening hours always open", async () => {
  const [klang, kajang] = [await addBranch("Klang"), await addBranch("Kajang")];
  const { router, save } = await openSettings(`/settings/branch/details/${klang.branchId}`, PAGES);
  const press = (weekday: string) => page.getByLabelText(weekday).click();
  // Two presses bring Monday back to where it began. The new name gives the form something to
  // save, and the save must not write opening hours along with it.
  await press("Monday");
  await press("Monday");
  await textbox("Branch name").fill("Klang Town");
  await save("Branch details saved");
  expect(await read(klang.branchId)).not.toHaveProperty("weeklyOpeningHours");

  await router.navigate(`/settings/branch/details/${kajang.branchId}`);
  // Both branches use the same page, so the test waits for Kajang's name. Without that, the press
  // could land on Klang's form.
  await expect.element(textbox("Branch name")).toHaveValue("Kajang");
  await press("Monday");
  await save("Branch details saved");
  // Monday was stored as open and is now switched off, so it stays as a closed day with no slots.
  // Tuesday goes on and off between two saves and leaves no entry.
  for (const weekday of ["Monday", "Tuesday", "Tuesday"]) await press(weekday);
  await save("Branch details saved");
  const closed = { 1: { active: false, slots: [] } };
  expect((await read(kajang.branchId)).weeklyOpeningHours).toEqual(closed);
});

test("a precision that is too long shows in its closed section, and does not count with custom slots", async () => {
  // PT6H is an ISO 8601 duration of six hours, one more than the page accepts. It is stored by a
  // direct call, so the page meets it as existing data.
  const { branchId } = await addBranch("Kuantan", { schedulingSettings: { slotResolution: "PT6H" } });
  const { save } = await openSettings(`/settings/bookings/${branchId}`, PAGES);
  await button("Save").click();
  await expect.element(page.getByText("Time slot precision must be 5 hours or less")).toBeVisible();
  // With custom slots chosen the precision no longer blocks, and the same stored PT6H lets the
  // save through.
  await page.getByText("Custom slots").click();
  await expect.element(page.getByText("Custom slot settings")).toBeVisible();
  await save("Bookings saved");
});

test("one branch has to stay, and after a partial failure the second try takes what is left", async () => {
  const [, refused] = [await addBranch("Muar"), await addBranch("Kluang")];
  await openSettings(ROUTES.SETTINGS_BRANCH, PAGES);
  const tick = (name: string) => page.getByRole("checkbox", { name: `Select ${name}` }).click();
  await expect.element(button("Delete")).toBeDisabled();
  const names = await listNames();
  // With every branch ticked none would stay, so Delete is disabled just as it is with none
  // ticked.
  for (const name of names.toReversed()) await tick(name);
  await expect.element(button("Delete")).toBeDisabled();
  // A second click unticks, which leaves Muar and Kluang selected and the other branches to stay.
  for (const name of names.filter((name) => !["Muar", "Kluang"].includes(name))) await tick(name);

  // Muar's deletion goes through while Kluang's is refused. The dialog stays open with the reason
  // and now asks about Kluang alone, so the second try does not repeat Muar.
  const calls = watchCalls({ method: "DELETE", address: refused.branchId, trouble: "refuse" });
  await button("Delete").click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("button", { name: "Delete" }).click();
  await expect.element(dialog.getByText("Not today")).toBeVisible();
  await expect.element(dialog.getByText(/delete branches Kluang\?/)).toBeVisible();
  // This time the deletion's answer is lost. The dialog must still close, and the list must show
  // that both are gone.
  calls.expectTrouble({ method: "DELETE", address: refused.branchId, trouble: "lose the answer" });
  await dialog.getByRole("button", { name: "Delete" }).click();
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.element(page.getByText(/Muar|Kluang/)).not.toBeInTheDocument();
  expect(await listNames()).toHaveLength(names.length - 2);
});
