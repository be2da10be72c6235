/*
 * Runs useMembers and the list helpers through vitest, most tests with a session signed in as
 * "aisyah" and the salon as business. The first test feeds plain records to the pure helpers,
 * while the others read the hook inside a business and watch its result change. Writes reach the
 * hook's list some time after they are called, so list contents are polled, and failures are
 * staged by replacing the answer to chosen requests before the call that meets them.
 */
import { beforeEach, expect, test } from "vitest";
import type { Member } from "../../../contracts/records/Member.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { readInBusiness } from "../../testing/readInBusiness.tsx";
import { answerInstead, clearDevice, SALON, signIn } from "../../testing/sessionTestTools.tsx";
import { listBookableMembers, toMemberOptions } from "./memberLists.ts";
import { useMembers } from "./useMembers.ts";

// The device is cleared before the sign-in, as the other order would put the fresh session at risk
// of being cleared too.
beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Waits for the first read to finish, so that a test which looks up a member straight away doesn't
 * find an unloaded list.
 */
async function openTeam() {
  const page = await readInBusiness(useMembers, { businessId: SALON, userId: "aisyah" });
  await expect.poll(() => page.current.optionStatus).toBe("finished");
  return page;
}

/**
 * The empty userId makes inviteUser treat the record as a new one, and the random e-mail keeps two
 * members made here from sharing an address.
 */
const makeMember = (userFirstName: string): Member => ({
  userId: "",
  businessId: SALON,
  userEmail: `${crypto.randomUUID()}@salon.example`,
  userFirstName,
});

test("pickers name members by what they have of a name, and branches list whom customers can book", () => {
  const work = (branchId: string, serviceTeam: boolean) => ({ branchId, serviceTeam });
  const members: Member[] = [
    { ...makeMember("zoe"), userId: "1", branches: [work("b1", true), work("b2", false)] },
    { ...makeMember(""), userId: "2", userLastName: "Ng", branches: [work("b1", true)] },
    { ...makeMember("Ali"), userId: "3", userLastName: "bin Abu", branches: [work("b2", true)] },
    { ...makeMember("Bo"), userId: "4" },
  ];
  // The member without a first name is listed by the last name alone, so "Ng" stands between "Bo"
  // and "zoe".
  expect(toMemberOptions(members, "en").map(({ label }) => label)).toEqual([
    "Ali bin Abu",
    "Bo",
    "Ng",
    "zoe",
  ]);
  const listBookable = (branchId?: string) =>
    listBookableMembers(members, branchId, "en").map(({ userId }) => userId);
  // In b1 both Ng and zoe serve customers, and Ng sorts first, which gives 2 before 1. In b2 zoe
  // is no part of the service team, so Ali alone is left. Without a branch id no branch matches,
  // and the list is empty.
  expect([listBookable("b1"), listBookable("b2"), listBookable()]).toEqual([["2", "1"], ["3"], []]);
});

test("invited and changed members come last in the list, deleted ones leave it", async () => {
  const page = await openTeam();
  const last = () => page.current.members?.at(-1);
  const one = await page.current.inviteUser({ ...makeMember("One"), accAccess: true });
  const two = await page.current.inviteUser(makeMember("Two"));
  expect(one).toMatchObject({ userFirstName: "One", state: "invited" });
  await expect.poll(last).toEqual(two);
  // Revoking takes the path of changeAccount, and the saved member moves behind "Two", which was
  // last until then.
  await page.current.updateSingleUser(one, "revoke_account");
  await expect.poll(last).toMatchObject({ userId: one.userId, accAccess: false });
  // Unknown ids are left out of the result instead of leaving a gap in it.
  expect(page.current.getMembersByIds(["none", two.userId])).toEqual([two]);

  const refusals = answerInstead(one.userId, async () => new Response(null, { status: 500 }));
  await expect(page.current.deleteUsers([one.userId])).rejects.toMatchObject({ status: 500 });
  expect(page.current.getMemberById(one.userId)).not.toBeNull();
  // One refusal rejects the whole call, yet the other member is deleted and leaves the list.
  await expect(page.current.deleteUsers([one.userId, two.userId])).rejects.toThrow();
  await expect.poll(() => page.current.getMemberById(two.userId)).toBeNull();
  expect(page.current.getMemberById(one.userId)).not.toBeNull();
  // One request for each of the two deleteUsers calls: a refused deletion isn't sent again.
  expect(refusals).toHaveBeenCalledTimes(2);
});

test("whoever changes their own record gets a session with it", async () => {
  const page = await openTeam();
  const session = QUERY_KEYS.session.data("somebody", null);
  // An entry must exist before it can be marked as outdated. Its user and content don't matter,
  // since renewing goes by the key that all sessions share.
  page.queryClient.setQueryData(session, {});
  const isOutdated = () => page.queryClient.getQueryState(session)?.isInvalidated;
  const change = async (userId: string) => {
    const member = page.current.getMemberById(userId);
    if (member) await page.current.updateSingleUser(member);
  };
  await change("linh");
  expect(isOutdated()).toBe(false);
  // The signed-in person is "aisyah", so this write, unlike the one to "linh", invalidates the
  // session.
  await change("aisyah");
  expect(isOutdated()).toBe(true);
});

test("a refused list is no empty one", async () => {
  answerInstead("/users", async () => new Response(null, { status: 503 }));
  const page = await readInBusiness(useMembers, { businessId: SALON });
  // The list stays undefined after a failure, so a screen can tell "could not be read" from "has
  // no members".
  await expect.poll(() => page.current.optionStatus).toBe("error");
  expect(page.current.members).toBeUndefined();
});

test("without a business nothing is read or written", async () => {
  const { current } = await readInBusiness(useMembers, {});
  expect(current.members).toBeUndefined();
  // The writes reject instead of throwing at the call, so callers need a single way of handling
  // failures.
  await expect(current.updateSingleUser(makeMember("A"))).rejects.toThrow("for member update");
  await expect(current.inviteUser(makeMember("A"))).rejects.toThrow("for member invite");
  await expect(current.deleteUsers(["a"])).rejects.toThrow("for member deletion");
});
