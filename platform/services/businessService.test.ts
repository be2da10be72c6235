/*
 * Runs the business service through typed clients, each opened for a demo role, and checks both
 * the answers and what later calls find. One platform serves the whole file, so members,
 * permissions and settings changed by one test are what the next one starts from, and the tests
 * need the order they are written in. Hafiz, for instance, is made an admin by the first test and
 * has to be demoted before the last-admin test can work. A few steps go straight to the store, to
 * set up a state or clear one.
 */
import { afterAll, expect, test } from "vitest";
import { PERMISSION_KEY } from "../../contracts/permissions.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { PosSettings } from "../../contracts/records/PosSettings.ts";
import type { BusinessService, MemberChange } from "../../contracts/services/BusinessService.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { issueOverrideToken } from "../overrideTokens.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { DEMO_BUSINESS_ID as businessId } from "../seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";

const platform = createPlatform();
afterAll(() => platform.close());

const as = (role: DemoRole) => openClient<BusinessService>(platform, "business", role);

/**
 * Sends one member change and boils the answer down to its status and user. A refused call has no
 * data, so `user` is undefined then and a test can look at either without a check. New members are
 * addressed by the user id "create" together with the operation "create".
 */
async function write(
  role: DemoRole,
  userId: string,
  operation: MemberChange["options"]["operation"],
  data = {},
) {
  const { data: answer, response } = await as(role).PUT("/business/{businessId}/users/{userId}", {
    params: { path: { businessId, userId } },
    body: { data, options: { operation } },
  });
  return { status: response.status, user: answer?.user };
}

test("people change their own profile, but not their rights", async () => {
  // One harmless field and three that touch rights, so that each save below shows which of them
  // get through.
  const wish: Partial<Member> = {
    userFirstName: "Hafizuddin",
    orgAccessLevel: "admin",
    permissions: { payment: 3 },
    _internalRole: "FULL",
  };
  // Asking for a higher access level has the whole save refused, the new first name included.
  expect((await write("stylist", "hafiz", "update", wish)).status).toBe(403);
  // With the access level back at "member" the same save passes, but the permission and the
  // internal role are dropped silently rather than refused. The caller has to look at the returned
  // user to see what was kept.
  const { user } = await write("stylist", "hafiz", "update", { ...wish, orgAccessLevel: "member" });
  expect(user).toMatchObject({ userFirstName: "Hafizuddin", orgAccessLevel: "member" });
  expect(user?.permissions?.payment).toBeUndefined();
  expect(user?._internalRole).toBeUndefined();
  expect((await write("stylist", "weiling", "update", { userFirstName: "X" })).status).toBe(403);
  expect((await write("owner", "hafiz", "update", wish)).user).toMatchObject({
    orgAccessLevel: "admin",
    permissions: { payment: 3 },
  });
  // Not even the owner can set this field through the service, though the same save gives the
  // access level and the permission.
  expect((await write("owner", "hafiz", "update", wish)).user?._internalRole).toBeUndefined();
});

test("an invitation needs an e-mail of its own, and only an admin makes an admin", async () => {
  expect((await write("owner", "create", "create", { accAccess: true })).status).toBe(400);
  // The capital H matters: an address that differs from a taken one only in case still has to
  // count as taken.
  const taken = { userEmail: "Hafiz@orvella.example" };
  expect((await write("owner", "create", "create", { ...taken, accAccess: true })).status).toBe(409);
  expect((await write("owner", "jennifer", "grant_account", taken)).status).toBe(409);
  // An address of blanks counts as none, hence 400 as for the missing one and not 409.
  expect((await write("owner", "jennifer", "grant_account", { userEmail: " " })).status).toBe(400);
  // The receptionist signs in as jiahui. She gets full rights over members first, so that the two
  // refusals below come from the admin level that is asked for; the same creation with "member"
  // then passes.
  await write("owner", "jiahui", "update", { permissions: { pos: true, members: 3 } });
  expect((await write("receptionist", "create", "create", { orgAccessLevel: "admin" })).status).toBe(403);
  expect((await write("receptionist", "linh", "update", { orgAccessLevel: "admin" })).status).toBe(403);
  expect((await write("receptionist", "create", "create", { orgAccessLevel: "member" })).status).toBe(200);
});

test("who may edit members neither gains nor hands out more than they hold", async () => {
  // What the receptionist holds during this test. The tries on her own record differ from it by
  // one right more, by a restriction lifted, or by rights left out. `customers_contacts_hide`
  // takes something away, so setting it to false is a gain.
  const permissions = { pos: true, members: 3, booking_all: 2, customers: 2, customers_contacts_hide: true };
  await write("owner", "jiahui", "update", { permissions });
  // Gives the receptionist an admin whose account she must not be able to revoke. The end of the
  // test takes the level away again.
  await write("owner", "meifong", "update", { orgAccessLevel: "admin" });
  // Leaves kavitha without an account, so that granting one to her can be tried, first with the
  // receptionist's own other address and at the end without any.
  await write("owner", "kavitha", "revoke_account");
  const own = { userEmail: "her.other@salon.example" };
  const row = (branchId: string, accessLevel: string) => ({ branches: [{ branchId, accessLevel }] });
  // Each row holds the member, the operation, the data and the expected status. The rows that
  // succeed stand last because they change the store: were kavitha granted her account earlier,
  // the refusals about her would test another state.
  const tries: [string, MemberChange["options"]["operation"], object, number][] = [
    ["jiahui", "update", { permissions: { ...permissions, payment: 1 } }, 403],
    ["jiahui", "update", { permissions: { ...permissions, customers_contacts_hide: false } }, 403],
    // Customers also show at the till, and after the next save.
    ["jiahui", "update", { permissions: { pos: true, members: 3, booking_all: 2 } }, 403],
    ["jiahui", "update", { permissions: { members: 3 } }, 403],
    ["create", "create", { permissions: { pos: true } }, 403],
    ["jiahui", "update", row("bangsar", "admin"), 403],
    ["linh", "update", row("terminal", "member"), 403],
    ["linh", "update", { permissions: { booking_all: 3 } }, 403],
    ["create", "create", { permissions: { commissions: { view_comms_value: true } } }, 403],
    ["create", "create", row("gurney", "admin"), 403],
    // Nor by taking somebody's place.
    ["meifong", "revoke_account", {}, 403],
    ["kavitha", "grant_account", own, 403],
    ["kavitha", "update", own, 403],
    ["dharshini", "grant_account", own, 403],
    ["dharshini", "update", own, 409],
    ["kavitha", "update", { accAccess: true }, 409],
    ["linh", "delete", {}, 403],
    // What she holds herself, what the member holds already, and less.
    ["linh", "update", { permissions: { pos: true, booking_self: 2, payment_self: 1 } }, 200],
    ["create", "create", { ...own, accAccess: true, ...row("gurney", "member") }, 200],
    ["kavitha", "grant_account", {}, 200],
  ];
  // One at a time, since each row is judged against the records as the rows before it left them.
  for (const [userId, operation, data, status] of tries) {
    const answer = await write("receptionist", userId, operation, data);
    // The message names the row, as the loop would otherwise report two bare numbers.
    expect(answer.status, `${operation} ${userId} ${JSON.stringify(data)}`).toBe(status);
  }
  // Created without any data, a member gets exactly these two rights; `toEqual` would fail on a
  // further one.
  const { user } = await write("receptionist", "create", "create");
  expect(user?.permissions).toEqual({ booking_self: 1, customers_contacts_hide: true });
  // Another admin left behind could keep aisyah from being the last one in the test further down.
  await write("owner", "meifong", "update", { orgAccessLevel: "member" });
});

test("no right is gained by writing it in another form than the contract's", async () => {
  // Nadia, who signs in as the closer, may edit members and gets nothing else here, so any other
  // right she manages to write for herself is a gain.
  const permissions = { members: 3 };
  await write("owner", "nadia", "update", { permissions });
  // Going through the contract's own keys means that a permission added there is tried here
  // without a change to this test.
  for (const right of Object.keys(PERMISSION_KEY)) {
    if (right === "members") continue;
    for (const value of [
      "yes",
      "0",
      "3",
      1,
      9,
      {},
      [],
      { view_comms_value: 1 },
      { view_comms_value: true },
    ]) {
      const wish = { permissions: { ...permissions, [right]: value } };
      const { status } = await write("closer", "nadia", "update", wish);
      // Both answers are fine because the form depends on the right. `{ view_comms_value: true }`
      // is how commissions are written, so there it is well formed but more than she holds, while
      // for a plain switch such as `pos` it is malformed.
      expect([400, 403], `${right}: ${JSON.stringify(value)}`).toContain(status);
    }
  }
  expect((await write("closer", "create", "create", { permissions: { pos: "yes" } })).status).toBe(400);
});

test("the last admin with an account stays, whoever else is only invited", async () => {
  // Undoes the first test, which made hafiz an admin. Dharshini then becomes one without having an
  // account, so she must not count as somebody who could take over from aisyah.
  await write("owner", "hafiz", "update", { orgAccessLevel: "member" });
  await write("owner", "dharshini", "update", { orgAccessLevel: "admin" });
  // The four ways for an admin to go: deletion, loss of the account, a lower level and access
  // switched off. The awaits run one after the other, so each finds her still in place only if the
  // one before was refused.
  const tries = [
    await write("owner", "aisyah", "delete"),
    await write("owner", "aisyah", "revoke_account"),
    await write("owner", "aisyah", "update", { orgAccessLevel: "member" }),
    await write("owner", "aisyah", "update", { accAccess: false }),
  ];
  expect(tries.map(({ status }) => status)).toEqual([409, 409, 409, 409]);
});

test("a member is invited, loses the account and is deleted", async () => {
  const { user } = await write("owner", "create", "create", {
    userEmail: "new@salon.example",
    accAccess: true,
  });
  expect(user).toMatchObject({ state: "invited", invitationCode: expect.any(String) });
  expect(platform.outbox.list("new@salon.example")).toHaveLength(1);
  // The service chose the id, so it has to be taken from the answer; the default is there for the
  // type.
  const { userId = "" } = user ?? {};
  expect((await write("owner", userId, "revoke_account")).user).toMatchObject({ accAccess: false });
  expect((await write("branchAdmin", userId, "delete")).status).toBe(403);
  // A deletion answers without a user, and the update after it gets 404 because it does not bring
  // the record back.
  expect(await write("owner", userId, "delete")).toEqual({ status: 200, user: undefined });
  expect((await write("owner", userId, "update")).status).toBe(404);

  // As after a change of e-mail that has only reached the identity provider.
  const members = shelfOf(platform.store, "members");
  // Written straight to the shelf, past the service, so that only the address in the record
  // changes and the account keeps the former one.
  members.put(businessId, "priya", {
    ...found(members.get(businessId, "priya")),
    userEmail: "old@salon.example",
  });
  // The account has to be closed even though the record no longer holds its address.
  await write("owner", "priya", "revoke_account");
  // Her place going to somebody else does not let her in again.
  await write("owner", "priya", "grant_account", { userEmail: "successor@salon.example" });
  // The cashier's client is priya's former account. Her user id has a member with access again,
  // but under another address, so reading the business must still be refused.
  const { response } = await as("cashier").GET("/business/{businessId}", {
    params: { path: { businessId } },
  });
  expect(response.status).toBe(403);
});

test("branches are changed by their administrators, added and removed by the organisation's", async () => {
  // The same call edits and creates: an id that the business has is an edit, and any other, such
  // as "create", asks for a new branch.
  const save = (role: DemoRole, branchId: string) =>
    as(role).PUT("/business/{businessId}/branches", {
      params: { path: { businessId } },
      body: { branchId, name: "New name" },
    });
  expect((await save("branchAdmin", "bangsar")).data).toMatchObject({ branchId: "bangsar", businessId });
  expect((await save("branchAdmin", "gurney")).response.status).toBe(403);
  expect((await save("branchAdmin", "create")).response.status).toBe(403);
  const { data } = await save("owner", "create");
  const path = { businessId, branchId: data?.branchId ?? "" };
  // The service gives new branches an id of its own, which the deletions below need.
  expect(path.branchId).not.toBe("create");
  const remove = (role: DemoRole) =>
    as(role).DELETE("/business/{businessId}/branches/{branchId}", { params: { path } });
  // The refused deletion comes first, as the branch is gone after the other.
  expect((await remove("branchAdmin")).response.status).toBe(403);
  expect((await remove("owner")).response.status).toBe(204);
});

test.each<[DemoRole, string, string, number]>([
  ["owner", businessId, "POS", 200],
  ["closer", businessId, "POS", 403],
  ["cashier", `${businessId}|bangsar`, "POS", 403],
  ["branchAdmin", businessId, "BOOKING", 403],
  ["branchAdmin", businessId, "COMMISSIONS", 200],
  ["cashier", businessId, "COMMISSIONS", 403],
  ["branchAdmin", `${businessId}|bangsar`, "QUOTATION", 200],
  ["branchAdmin", `${businessId}|gurney`, "QUOTATION", 403],
])("%s saves the settings %s %s: %i", async (role, id, settingId, status) => {
  const path = { params: { path: { id, settingId } } };
  // The rows share one store, so the note of an earlier row would still be there. Once cleared,
  // the first read answers 204 and a note found at the end can only come from this row's save.
  platform.store.shelf("settings").clear(id);
  expect((await as("stylist").GET("/b/{id}/s/{settingId}", path)).response.status).toBe(204);
  const body = { businessId, settingId, note: "first" };
  expect((await as(role).PUT("/b/{id}/s/{settingId}", { ...path, body })).response.status).toBe(status);
  const { data } = await as("stylist").GET("/b/{id}/s/{settingId}", path);
  // Checks the store as well as the status: a refused save must leave nothing behind.
  expect(data?.note).toBe(status === 200 ? "first" : undefined);
});

test("from the till, the platform takes the switch for notes alone", async () => {
  const path = { params: { path: { id: businessId, settingId: "POS" } } };
  const save = async (role: DemoRole, fields: PosSettings) => {
    const body = { businessId, settingId: "POS", ...fields };
    return (await as(role).PUT("/b/{id}/s/{settingId}", { ...path, body })).data;
  };
  // The full document that the two saves below must leave alone, with a tax rate of 8 and notes
  // switched on.
  const stored = await save("owner", { defaultTaxRate: 8, showNote: true, thankYouMessage: "See you" });
  const wish: PosSettings = { defaultTaxRate: 0, showNote: false, customPaymentMethods: [] };
  // The tax rate of 0 and the empty payment methods are ignored without an error, and only
  // `showNote` goes from true to false.
  expect(await save("receptionist", wish)).toEqual({ ...stored, showNote: false });
  // Sent without the switch, the save keeps the stored false and the rate of 8.
  expect(await save("branchAdmin", { defaultTaxRate: 0 })).toEqual({ ...stored, showNote: false });
});

test("a token opens a business to the maker's staff as it was issued, and to nobody else", async () => {
  const now = Math.floor(Date.now() / 1000);
  // The token is JSON in base64, and its fields are what the call takes as its body.
  const token = JSON.parse(atob(issueOverrideToken(platform.store, businessId, now)));
  // Lays the changes over an issued token, so that each case differs from a valid one in a single
  // field. A refused caller gets no data and therefore undefined, as opposed to "invalid".
  const validate = async (role: DemoRole, changes = {}) => {
    const { data } = await as(role).POST("/b/{businessId}/validateBusinessOverride", {
      params: { path: { businessId } },
      body: { ...token, ...changes },
    });
    return data?.status;
  };
  expect(await validate("staff")).toBe("valid");
  // Even one second more makes the token invalid, so the expiry cannot be moved once it is issued.
  expect(await validate("staff", { expiredAt: token.expiredAt + 1 })).toBe("invalid");
  expect(await validate("staff", { tokenId: "made up" })).toBe("invalid");
  expect(await validate("owner")).toBeUndefined();
});
