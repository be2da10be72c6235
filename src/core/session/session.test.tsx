/*
 * Runs the whole dashboard against the test services and checks what the session makes of their
 * answers: business, branch, rights and the copy on the device. Most tests sign somebody in, start
 * the page, wait with toHave for a business and branch, and only then swap single answers through
 * answerInstead or causeFault. The order matters, as a fault set earlier would hit the first load
 * instead of the step under test. Reads go through page.context and page.state again after each
 * step, because both change as the page is drawn.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { invite, makeEmail, openSession, PASSWORD } from "../../testing/authTestTools.ts";
import { causeFault } from "../../testing/causeFault.ts";
import {
  answerInstead,
  clearDevice,
  SALON,
  signIn,
  startDashboard,
} from "../../testing/sessionTestTools.tsx";
import { QUERY_KEYS } from "../cache/QUERY_KEYS.ts";
import { createDefaultOverrideForm } from "../permissions/BusinessOverrideForm.ts";
import { businessApi } from "../services/serviceClients.ts";
import { SERVER_COPY_KEY } from "../storage/SERVER_COPY_KEY.ts";

beforeEach(clearDevice);

/**
 * A refusal is an answer with a status, while disconnect gives no answer at all. The two take
 * different paths through the error handling.
 */
const refuse = async () => Response.json({ message: "No" }, { status: 500 });
const disconnect = () => Promise.reject(new TypeError("Failed to fetch"));

test("the branch chosen before a restart is chosen after it, with its rights, also when the services fail", async () => {
  await signIn("weiling");
  const first = await startDashboard();
  await first.toHave(SALON, "bangsar");
  expect(first.state.evaluatedPermission.isBranchAdmin).toBe(true);
  await first.pickBranch("gurney");
  // The same person is administrator of one branch and not of the other, so the rights must be
  // worked out anew with each choice of branch.
  expect(first.state.evaluatedPermission.isBranchAdmin).toBe(false);
  const { business } = first.context;
  expect(first.timeZone).toBe(business?.timeZone);

  const answers = answerInstead("/initial", refuse);
  await first.act(() => first.context.refreshInitial());
  expect(answers).toHaveBeenCalledOnce();
  // A failed refresh must not cost the session that is already there, nor show as an error.
  expect(first.context).toMatchObject({ business, isError: false });
  // The copy is written with a delay. The page may not be closed before it is there, as the start
  // without a connection lives on it.
  await expect.poll(() => localStorage.getItem(SERVER_COPY_KEY), { timeout: 5000 }).toContain(SALON);
  await first.unmount();
  vi.restoreAllMocks();

  answerInstead("/", disconnect);
  const offline = await startDashboard();
  await offline.toHave(SALON, "gurney");
  expect(offline.context).toMatchObject({ business, isLoading: false, isError: false });
  await offline.unmount();
  vi.restoreAllMocks();

  // Without the copy the business has to come from the services again, and the choice of branch
  // must have been kept apart from it.
  localStorage.removeItem(SERVER_COPY_KEY);
  const fresh = await startDashboard();
  await fresh.toHave(SALON, "gurney");
  expect(fresh.state.evaluatedPermission).toMatchObject({
    isBranchAdmin: false,
    permissions: { members: 1 },
  });
});

test("readers are drawn again only when something has changed for them", async () => {
  await signIn("priya");
  const page = await startDashboard();
  await page.toHave(SALON, "bangsar");
  const settled = page.context;
  // Neither step below may add a drawing: the refresh brings equal data, and the unread count is
  // not part of what these readers use.
  const drawings = page.draw.mock.calls.length;
  await page.act(() => page.context.refreshInitial());
  await page.act(() => page.state.incrementUnreadCount());
  expect(page.draw.mock.calls.length).toBe(drawings);
  await page.rerender();
  // Compares identity, not content: a new but equal object would make each reader of the context
  // draw again.
  expect(page.context).toBe(settled);
});

test("whoever has lost the account learns it with the next refused call, and the session is not read for each", async () => {
  await signIn("weiling");
  const page = await startDashboard();
  await page.toHave(SALON, "bangsar");
  await causeFault({ path: "/business/any", kind: "refuse", status: 403 });
  // An empty record is a valid answer for somebody without a business, so the page must give up
  // the business and not report an error.
  const sessions = answerInstead("/initial", async () => Response.json({ result: [{}] }));
  const callInVain = () =>
    businessApi.GET("/business/{businessId}", { params: { path: { businessId: "any" } } });
  // Two refusals at the same moment, and a third after the session has been read. All three
  // together may cause one read.
  await page.act(async () => void (await Promise.all([callInVain(), callInVain()])));
  await expect.poll(() => page.state.evaluatedBusinessState?.withMerchant).toBe(false);
  await page.act(callInVain);
  expect(sessions).toHaveBeenCalledOnce();
});

test("a person without a business is asked about once, and has no rights", async () => {
  await signIn();
  // Set before the page starts, or its first request would not be counted.
  const fetch = vi.spyOn(window, "fetch");
  const page = await startDashboard();
  await expect.poll(() => page.context.isLoading).toBe(false);
  expect(page.context).toMatchObject({ business: null, isError: false });
  expect(page.state).toMatchObject({
    evaluatedBusinessState: { withMerchant: false },
    evaluatedPermission: { permissions: null },
  });
  // Calls of the service clients arrive as Request objects. Calls with a plain address are left
  // out.
  const isSession = ([input]: Parameters<typeof window.fetch>) =>
    input instanceof Request && input.url.endsWith("/initial");
  expect(fetch.mock.calls.filter(isSession)).toHaveLength(1);
});

test("the maker's staff enter a business with a token, also after a restart, until it expires", async () => {
  await signIn("farah", "orvella");
  const first = await startDashboard();
  await first.toHave("orvella", "office");
  const overwriteToken = await (await fetch(`/platform/override?businessId=${SALON}`)).text();
  const form = { ...createDefaultOverrideForm(), isMerchantOverwritting: true, overwriteToken };
  // Names the right business and a far expiry but was put together here, so only a check of the
  // token by the service can tell it from the real one.
  const forged = { ...form, overwriteToken: btoa(`{"businessId":"${SALON}","expiredAt":9999999999}`) };
  await first.act(() => first.state.onSubmitBusinessOverride(forged));
  expect(first.state.appWideErrors).toBe("Invalid Business Override Token");
  await first.act(() => first.state.onSubmitBusinessOverride(form));
  await first.toHave(SALON, "bangsar");
  await first.pickBranch("terminal");
  // The override has to survive a restart, yet the token itself may not lie readable in
  // localStorage.
  expect(JSON.stringify({ ...localStorage })).not.toContain(overwriteToken);
  await first.unmount();

  const second = await startDashboard();
  await second.toHave(SALON, "terminal");
  const view = {
    ...form,
    overwriteToken: "",
    overwritingPerspective: "user" as const,
    overwritingMemberId: "hafiz",
  };
  await second.act(() => second.state.onSubmitBusinessOverride(view));
  // The staff member now sees the business as one of its members does, so the administrator's
  // rights have to go.
  await expect.poll(() => second.state.evaluatedPermission.isOrgAdmin).toBe(false);
  // The expiry counts in seconds, so the milliseconds of Date.now() are divided first. This one
  // lies a second ahead.
  const soon = Date.now() / 1000 + 1;
  await second.act(() => second.state.onUpdateBusinessModalForm({ overwriteTokenExpiry: soon }));
  // Nothing is clicked between the new expiry and this check: the page has to go back to the own
  // business by itself.
  await expect.poll(() => second.context.business?.businessId).toBe("orvella");
  expect(second.state).toMatchObject({
    currBranch: { branchId: "office" },
    overwriteModalForm: { overwritingMerchantId: null },
    evaluatedPermission: { isOrgAdmin: true },
  });
});

test("an override on the device of somebody who is not staff asks for nothing of the other business", async () => {
  await signIn("priya");
  const page = await startDashboard();
  await page.toHave(SALON, "bangsar");
  await page.act(() =>
    page.state.onUpdateBusinessModalForm({
      isMerchantOverwritting: true,
      overwritingMerchantId: "orvella",
      overwriteTokenExpiry: 9e9,
      overwritingPerspective: "user",
      overwritingMemberId: "farah",
    }),
  );
  const members = page.queryClient.getQueryState(QUERY_KEYS.members.list("orvella"));
  // Pending without a fetch under way means that the query is known but has not been sent, which
  // is how a disabled query looks.
  expect(members).toMatchObject({ status: "pending", fetchStatus: "idle" });
});

test("what is saved of a branch reaches every screen at once, and a refused save changes nothing", async () => {
  await signIn("aisyah");
  const page = await startDashboard();
  await page.toHave(SALON, "bangsar");
  // The fallback is there for the type. After toHave a branch is chosen.
  const branch = page.state.currBranch ?? { branchId: "", name: "" };
  // The picture is refused but the rest of the branch is not, so the save must go through without
  // the picture.
  answerInstead("/assets", refuse);
  const branchImage = new File(["picture"], "branch.png");
  // A random address, so that a value left by an earlier run cannot pass for the one saved here.
  const website = `https://${crypto.randomUUID()}.example`;
  await page.act(() => page.context.updateBranch({ ...branch, website, branchImage }));
  expect(page.state.currBranch).toEqual({ ...branch, website });
  const bookingSettings = QUERY_KEYS.branches.bookingSettings(SALON, "bangsar");
  // The settings of the branch have a cache entry of their own, which has to follow the save as
  // well.
  expect(page.queryClient.getQueryData(bookingSettings)).toEqual({ ...branch, website });

  answerInstead("/branches", refuse);
  const save = page.context.updateBranch({ ...branch, website: "" });
  await expect(save).rejects.toMatchObject({ name: "ServiceRefusal" });
  // The emptied website was refused, so the one saved before must still be shown.
  expect(page.state.currBranch?.website).toBe(website);
});

test("a save that is answered with nothing fails, and what it may have changed is read again", async () => {
  await signIn("aisyah");
  const page = await startDashboard();
  await page.toHave(SALON, "bangsar");
  const list = QUERY_KEYS.branches.list(SALON);
  // Puts an entry into the cache, as there would otherwise be nothing that could be marked as out
  // of date.
  page.queryClient.setQueryData(list, []);
  answerInstead("/branches", async () => new Response(null, { status: 204 }));
  const save = page.context.updateBranch({ branchId: "create", name: "Ipoh" });
  await expect(save).rejects.toMatchObject({ name: "MissingAnswer" });
  // The service may have created the branch although it said nothing, so the list can no longer be
  // relied on.
  expect(page.queryClient.getQueryState(list)?.isInvalidated).toBe(true);
});

test("whoever changes their own record sees it in the team's list, too", async () => {
  await signIn("aisyah");
  const page = await startDashboard();
  await page.toHave(SALON, "bangsar");
  const list = QUERY_KEYS.members.list(SALON);
  page.queryClient.setQueryData(list, []);
  const { currUser, updateUser } = page.context;
  // The record is handed back unchanged: the call alone must be enough to have the team's list
  // read again.
  if (currUser) updateUser(currUser);
  await expect.poll(() => page.queryClient.getQueryState(list)?.isInvalidated).toBe(true);
});

test("an invited person who has gone on on another device has joined, under the name that she typed", async () => {
  const email = makeEmail();
  const { businessId, userId } = await invite(email);
  const attributes = { "custom:businessId": businessId, "custom:userId": userId, given_name: "Mei" };
  // Puts the tokens of an opened session on the device, so the page starts signed in while the
  // member record still says invited. The session query then joins the business and loads a second
  // time.
  Object.assign(localStorage, await openSession({ email, password: PASSWORD, attributes }));
  const page = await startDashboard();
  const joined = { userId, state: "active", userFirstName: "Mei" };
  await expect.poll(() => page.context.currUser).toMatchObject(joined);
  // A second load shows that the joining was saved by the service and did not just change the
  // page.
  await page.act(() => page.context.refreshInitial());
  expect(page.context.currUser).toMatchObject(joined);
});

test("a session that was ended on another device ends here, and leaves no business behind", async () => {
  await signIn("hafiz");
  const page = await startDashboard();
  await page.toHave(SALON, "bangsar");
  // Cognito's GlobalSignOut revokes the tokens of the person on all devices, while this device
  // still holds its own and believes in them.
  const target = { "X-Amz-Target": "AWSCognitoIdentityProviderService.GlobalSignOut" };
  const AccessToken = Object.entries(localStorage).find(([key]) => key.endsWith(".accessToken"))?.[1];
  await fetch("/identity", { method: "POST", headers: target, body: JSON.stringify({ AccessToken }) });
  // The page notices nothing until it asks again, so the refresh is what brings the end to light.
  await page.act(() => page.context.refreshInitial());
  await expect.poll(() => page.auth.isAuthenticated).toBe(false);
  // Polled, because the stored copy is cleaned up some time after the sign-out.
  await expect.poll(() => JSON.stringify({ ...localStorage })).not.toContain(SALON);
  expect(page.context).toMatchObject({ business: null, currUser: undefined });
});
