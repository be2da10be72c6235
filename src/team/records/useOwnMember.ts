import { useQueryClient } from "@tanstack/react-query";
import i18next from "i18next";
import { MEMBER_OPERATION } from "../../../contracts/members.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { SessionRecord } from "../../../contracts/services/AccountService.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { callGetUsers, callUpdateUser } from "../../core/session/calls/memberCalls.ts";

/** The signed-in person's own record, and its writes. The shell shows what they answer at once. */
export function useOwnMember() {
  const queryClient = useQueryClient();
  const { currUser } = useAppContext();
  const { businessId = "", userId = "" } = currUser ?? {};

  async function put(operation: MEMBER_OPERATION, data: Partial<Member>): Promise<Member> {
    if (!businessId || !userId) throw new Error("Missing businessId or userId for user update");
    return callUpdateUser(businessId, userId, { data, options: { operation } });
  }

  async function read(): Promise<Member> {
    const own = (await callGetUsers(businessId)).find((member) => member.userId === userId);
    if (own) return own;
    throw new Error(i18next.t("RecordNotFoundDesc"));
  }

  function keep(user: Member): Member {
    const { session, members } = QUERY_KEYS;
    queryClient.setQueriesData<SessionRecord>({ queryKey: session.all }, (known) =>
      known?.user?.userId === user.userId ? { ...known, user } : known,
    );
    for (const queryKey of [session.all, members.list(businessId)]) {
      void queryClient.invalidateQueries({ queryKey });
    }
    return user;
  }

  return {
    member: currUser,
    /** For the steps of a change of e-mail. */
    send: (operation: MEMBER_OPERATION, data: Partial<Member> = {}) => put(operation, data).then(keep),
    /** Lays the edited fields over a fresh record: the session's copy may hold rights that have changed since. */
    edit: (changes: Changes<Member>) =>
      saveChanges<Member>({ read, write: (record) => put(MEMBER_OPERATION.update, record), changes }).then(
        keep,
      ),
  };
}
