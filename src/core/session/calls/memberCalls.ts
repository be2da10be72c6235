/*
 * Reads the members of a business, and saves or deletes one of them. Saving and deleting share
 * putMember, since the service takes both as a PUT to the member's address and tells them apart by
 * the operation in the body. What an empty answer means is left to the callers: an error after a
 * save, nothing after a deletion.
 */
import { MEMBER_OPERATION } from "../../../../contracts/members.ts";
import type { Member } from "../../../../contracts/records/Member.ts";
import type { MemberChange } from "../../../../contracts/services/BusinessService.ts";
import { getAuthHeaders } from "../../identity/getAuthHeaders.ts";
import { businessApi } from "../../services/serviceClients.ts";
import { MissingAnswer, takeAnswer, takeBody } from "../../services/takeAnswer.ts";

export async function callGetUsers(businessId: string): Promise<Member[]> {
  return takeBody(
    businessApi.GET("/business/{businessId}/users", {
      params: { path: { businessId } },
      headers: await getAuthHeaders(),
    }),
  );
}

/** A new member goes to the id "create", with the operation of that name. */
export async function callUpdateUser(
  businessId: string,
  userId: string,
  change: MemberChange,
): Promise<Member> {
  const { user } = await putMember(businessId, userId, change);
  // The caller is promised a member, so an answer without one is a failure, even though the
  // service has not refused the change.
  if (user === undefined)
    throw new MissingAnswer("The business service has not answered with the saved member");
  return user;
}

export async function callDeleteUser(businessId: string, userId: string): Promise<void> {
  // The answer is dropped: a deletion counts as done unless putMember throws.
  await putMember(businessId, userId, {
    options: { operation: MEMBER_OPERATION.delete },
    data: { businessId, userId },
  });
}

async function putMember(businessId: string, userId: string, change: MemberChange) {
  const answer = await takeAnswer(
    businessApi.PUT("/business/{businessId}/users/{userId}", {
      params: { path: { businessId, userId } },
      body: change,
      headers: await getAuthHeaders(),
    }),
  );
  // An empty answer becomes an empty object, so that callUpdateUser can look for the user in it
  // without a check of its own.
  return answer ?? {};
}
