import { Route } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { Member } from "../../../contracts/records/Member.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { callGetUsers, callUpdateUser } from "../../core/session/calls/memberCalls.ts";
import { makeEmail, readCode } from "../../testing/authTestTools.ts";
import { causeFault, liftFaults, loseSave } from "../../testing/causeFault.ts";
import { drawInSession } from "../../testing/drawInSession.tsx";
import { clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { TeamMemberDetailsLayout } from "./details/TeamMemberDetailsLayout.tsx";
import { TeamMemberDetailsPage } from "./details/TeamMemberDetailsPage.tsx";
import { TeamPage } from "./list/TeamPage.tsx";
import { TeamInvitePage } from "./TeamInvitePage.tsx";

beforeEach(async () => {
  await page.viewport(1440, 1000);
  await clearDevice();
});

async function open(address: string, userId = "aisyah") {
  await signIn(userId);
  return drawInSession(
    <>
      <Route path={ROUTES.TEAM} element={<TeamPage />} />
      <Route path={ROUTES.TEAM_INVITE} element={<TeamInvitePage />} />
      <Route path={ROUTES.TEAM_DETAILS} element={<TeamMemberDetailsLayout />}>
        <Route index element={<TeamMemberDetailsPage />} />
      </Route>
    </>,
    address,
  );
}

async function addMember(data: Partial<Member>): Promise<Member> {
  await signIn("aisyah");
  return callUpdateUser(SALON, "create", { data, options: { operation: "create" } });
}

const readMember = async (id: string) => (await callGetUsers(SALON)).find(({ userId }) => userId === id);
const button = (name: string) => page.getByRole("button", { name, exact: true });
const menuItem = (name: string) => page.getByRole("menuitem", { name, exact: true });
const tick = (name: string) =>
  page
    .getByRole("row", { name: new RegExp(name) })
    .getByRole("checkbox")
    .click();

async function choose(name: string) {
  await button("More").click();
  await menuItem(name).click();
}

test("a branch admin sees her own branches, also in the file, and can change and invite nobody", async () => {
  const { getByText, getByRole } = await open("/team", "weiling");
  await expect.element(getByText("(9)")).toBeVisible();
  const files = vi.spyOn(URL, "createObjectURL");
  await tick("Hafiz");
  await choose("Download all");
  await expect.poll(() => files.mock.calls.length).toBe(1);
  const rows = (await new Response(files.mock.calls[0]?.[0] as Blob).text()).trim().split("\n").slice(1);
  expect(rows).toHaveLength(11);
  expect(getByText("All", { exact: true }).query()).toBeNull();
  expect(button("Invite new member").query()).toBeNull();
  await getByText("Gurney, Penang").click();
  await expect.element(getByText("(6)")).toBeVisible();
  await getByRole("link", { name: /Chong Ming/ }).click();
  await expect.element(getByText(/look at this but not change it/)).toBeVisible();
  await expect.element(button("Organisation admin")).toBeDisabled();
  expect(
    button("Save")
      .elements()
      .map((save) => save.matches(":disabled")),
  ).toEqual([true, true]);
  await button("More").click();
  await expect.element(menuItem("Revoke account")).toBeDisabled();
  await expect.element(menuItem("Edit team member")).toBeDisabled();
});

test("who may only look at the team finds no invitation form", async () => {
  const { getByText } = await open("/team/invite", "weiling");
  await expect.element(getByText(/have access to this page/)).toBeVisible();
});

test("the ticked members go, wherever they stand by then, and a refused one can be tried again", async () => {
  const first = await addMember({ userFirstName: "Zed One", accAccess: true, userEmail: makeEmail() });
  const second = await addMember({ userFirstName: "Zed Two" });
  const third = await addMember({ userFirstName: "Zed Three" });
  const { getByText, getByRole, press } = await open("/team");
  await getByRole("searchbox").fill("zed");
  await expect.element(getByText(/^\(3 \//)).toBeVisible();
  await tick("Zed One");
  await choose("Delete");
  await press("Remove Access");
  await expect.element(getByText("Team member Remove Access successfully")).toBeVisible();
  await tick("Zed Three");

  await causeFault({
    path: third.userId,
    kind: "refuse",
    status: 409,
    body: { message: "Not today" },
    times: 1,
  });
  await choose("Delete");
  await press("Delete");
  await expect.element(getByText("Not today")).toBeVisible();
  await expect.element(getByText("Are you sure you want to delete team member(s) Zed Three?")).toBeVisible();
  await press("Delete");
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  const left = await Promise.all([first, second, third].map(({ userId }) => readMember(userId)));
  expect(left).toEqual([undefined, second, undefined]);
});

test("the only admin can be neither deleted, demoted nor revoked", async () => {
  const { toasts } = await open("/team/details/aisyah");
  await expect.element(button("Organisation admin")).toBeDisabled();
  await button("More").click();
  await expect.element(menuItem("Delete team member")).toBeDisabled();
  await menuItem("Revoke account").click();
  await expect.poll(() => toasts).toEqual(["danger: Team member Revoke account failed"]);
});

test("each card saves its own edits, and leaves those of other cards and other people", async () => {
  const { userId } = await addMember({
    userFirstName: "Yan",
    branches: [{ branchId: "bangsar", branchName: "Bangsar" }],
  });
  const { getByRole, toasts } = await open(`/team/details/${userId}`);
  const save = (name: string) => getByRole("region", { name }).getByRole("button", { name: "Save" }).click();
  const right = (name: string) => getByRole("checkbox", { name });
  await right("All bookings - Write").click();
  await expect.element(right("All bookings - Read")).toBeChecked();
  const elsewhere: Partial<Member> = {
    userLastName: "Ong",
    permissions: { booking_self: 1, pos: true },
    branches: [{ branchId: "bangsar", branchName: "Bangsar" }, { branchId: "terminal" }],
  };
  await callUpdateUser(SALON, userId, { data: elsewhere, options: { operation: "update" } });

  await getByRole("region", { name: "Branch access" }).getByText("Bangsar").first().click();
  await getByRole("option", { name: "Gurney, Penang" }).click();
  await save("Branch access");
  await expect.element(right("Access to Orvella Checkout (POS) - Enabled")).toBeChecked();
  await expect.element(right("All bookings - Write")).toBeChecked();
  await causeFault({ method: "PUT", path: userId, kind: "cut", times: 1 });
  await save("Organisation access");
  await expect.poll(() => toasts.at(-1)).toBe("success: Organisation access updated successfully");
  expect(await readMember(userId)).toMatchObject({
    userLastName: "Ong",
    permissions: { booking_all: 2, pos: true },
    branches: [{ branchId: "terminal" }, { branchId: "gurney", branchName: "Gurney, Penang" }],
  });
});

test("a branch that was added by a save whose answer is lost can be taken out again", async () => {
  const branches = [{ branchId: "bangsar", branchName: "Bangsar" }];
  const { userId } = await addMember({ userFirstName: "Vee", branches });
  const { getByRole, getByText, press, toasts } = await open(`/team/details/${userId}`);
  const save = () =>
    getByRole("region", { name: "Branch access" }).getByRole("button", { name: "Save" }).click();
  await press("Add row");
  await getByRole("row").last().getByRole("button").nth(1).click();
  await getByRole("option", { name: "Gurney, Penang" }).click();
  await loseSave("/users");
  await save();
  await expect.element(getByText(/may or may not have been saved/)).toBeVisible();
  await getByRole("row").last().getByRole("button", { name: "Delete" }).click();
  await liftFaults();
  expect(await readMember(userId)).toMatchObject({ branches: [{}, { branchId: "gurney" }] });
  await save();
  await expect.poll(() => toasts.at(-1)).toBe("success: Branch access updated successfully");
  expect((await readMember(userId))?.branches).toMatchObject(branches);
});

test("half a phone number erases nothing, and a refused grant keeps the address that was typed", async () => {
  const { userId } = await addMember({ userFirstName: "Xia", userPhoneNo: "+60123456789" });
  const { getByRole, getByText, press, toasts } = await open(`/team/details/${userId}`);
  await choose("Edit team member");
  await getByRole("textbox", { name: "Phone Number" }).fill("12");
  await press("Save");
  await expect.element(getByText("This is not a complete phone number.")).toBeVisible();
  await press("Cancel");

  const userEmail = makeEmail();
  await choose("Grant account");
  await getByRole("textbox", { name: "Email" }).fill(userEmail);
  await causeFault({ path: userId, kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 });
  await press("Grant account");
  await expect.element(getByText("Not today")).toBeVisible();
  await causeFault({ path: userId, kind: "cut", times: 1 });
  await press("Grant account");
  await press("Show code");
  await expect.element(getByText(await readCode(userEmail))).toBeVisible();
  expect(toasts).toEqual(["success: Team member Grant account successfully"]);
  expect(await readMember(userId)).toMatchObject({ userEmail, userPhoneNo: "+60123456789" });
});

test("an invitation says why it was refused, and makes one member when its answer is lost", async () => {
  const { getByRole, getByText, press, toasts } = await open("/team/invite");
  await getByRole("textbox", { name: "First name" }).fill("Wen");
  await getByText("With account access").click();
  await press("Send");
  await expect.element(getByText("Email cannot be empty").last()).toBeVisible();
  const email = getByRole("textbox", { name: "Email" });
  await email.fill("Hafiz@orvella.example");
  await expect.element(getByText(/A colleague already has/).last()).toBeVisible();
  expect(toasts).toEqual([]);
  await email.fill(makeEmail());
  await causeFault({ path: "/users/create", kind: "refuse", status: 409, body: { message: "No" }, times: 1 });
  await press("Send");
  await expect.element(getByText("No", { exact: true })).toBeVisible();
  // Nobody has said of which branch.
  await press("Add row");
  await causeFault({ path: "/users/create", kind: "cut", times: 1 });
  await press("Send");
  await expect.element(getByText("Invitation details")).toBeVisible();
  expect((await callGetUsers(SALON)).filter(({ userFirstName }) => userFirstName === "Wen")).toMatchObject([
    { state: "invited", branches: [{ accessLevel: "member", serviceTeam: true }] },
  ]);
});

test("an unknown member says so", async () => {
  const { getByText } = await open("/team/details/nobody");
  await expect.element(getByText("Team member not found")).toBeVisible();
});
